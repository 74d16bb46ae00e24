#pragma once

#include "support/PracticeDevice.h"

/// What reaches the server, whether it answers or not.
template <class T> QByteArray sent(Packhouse &packhouse, QCoro::Task<T> task)
{
    failure(std::move(task));
    const practice::Request request = packhouse.requests().last();
    return request.method + ' ' + request.path.toUtf8() + (request.query.isEmpty() ? "" : "?" + request.query)
        + (request.body.isEmpty() ? "" : " " + request.body);
}
