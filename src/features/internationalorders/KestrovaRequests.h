#pragma once

#include "core/errors/CustomException.h"
#include "device/DeviceState.h"
#include "server/Ask.h"
#include "server/clients/InternationalClient.h"

// What all requests of the two order pages have in common. What they throw is told under the title of its job.
namespace kestrova
{
inline QString waitingFor(const QString &work)
{
    return work + "\nPlease wait.";
}

inline void requireNetwork()
{
    if (!DeviceState::instance().isInternetAvailable())
        throw CustomException("This device is offline. Please connect and try again.");
}

/// Absent when the answer has no Data, or one that is no T.
template <class T> std::optional<T> readableData(const wire::WsResponseModel &answer)
{
    try {
        return answer.Data.isNull() ? std::nullopt : answer.Data.as<std::optional<T>>();
    } catch (const JsonException &) {
        return std::nullopt;
    }
}

/// Absent when the request has failed or was refused, which the operator then knows. Throws when its Data is no list
/// of these.
template <class T> QCoro::Task<std::optional<QList<T>>> fetchList(InternationalClient::Answer request, Asking asking)
{
    const auto answer = co_await ask(std::move(request), std::move(asking));
    if (!answer)
        co_return std::nullopt;
    co_return answer->Data.isNull() ? QList<T>() : answer->Data.template as<QList<T>>();
}
}
