/*
 * Reads a request's body as JSON.
 */
#include "packhouse/Request.h"

#include <QJsonArray>
#include <QJsonDocument>

namespace practice
{
QJsonValue Request::json() const
{
    // The brackets make a bare value a document: 12 becomes [12]. An empty or malformed body gives
    // an undefined value.
    return QJsonDocument::fromJson('[' + body + ']').array().at(0);
}
}
