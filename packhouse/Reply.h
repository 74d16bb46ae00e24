/*
 * Carries an answer's status, body and headers from a handler to whoever delivers it.
 */
#pragma once

#include "packhouse/Json.h"

#include <QMap>

namespace practice
{
/// What the packhouse answers: status 200 with JSON, unless said otherwise.
struct Reply {
    // Not explicit, so that a handler can simply return a Json.
    Reply(Json json)
        : body(json.text())
    {
    }
    // Plain text by default, which the HTTP server doesn't zip.
    Reply(int status, QByteArray body = {}, QByteArray contentType = "text/plain")
        : status(status)
        , body(std::move(body))
        , contentType(std::move(contentType))
    {
    }

    int status = 200;
    QByteArray body;
    QByteArray contentType = "application/json; charset=utf-8";
    QMap<QByteArray, QByteArray> headers{};
};
}
