#include "server/AskOrLook.h"

#include "core/errors/Exception.h"
#include "server/HttpClient.h"

Delivery deliveryOf(const std::exception_ptr &error)
{
    try {
        std::rethrow_exception(error);
    } catch (const NothingSent &) {
        return Delivery::NeverSent;
    } catch (const NetworkException &failure) {
        switch (failure.Error) {
        case QNetworkReply::ConnectionRefusedError:
        case QNetworkReply::HostNotFoundError:
            return Delivery::NeverSent;
        case QNetworkReply::OperationCanceledError: // by the operator alone: a time that is over has a code of its own
            return Delivery::GivenUp;
        default:
            return Delivery::Open;
        }
    } catch (const ApiException &failure) {
        if (isTurnedAway(error))
            return Delivery::NeverSent;
        const bool isFromGateway = failure.StatusCode == 502 || failure.StatusCode == 504;
        return isFromGateway ? Delivery::Open : Delivery::Ended;
    } catch (...) {
        return Delivery::Open;
    }
}

bool isTurnedAway(const std::exception_ptr &error)
{
    try {
        if (error)
            std::rethrow_exception(error);
    } catch (const ApiException &answer) {
        return answer.StatusCode == 401;
    } catch (...) {
    }
    return false;
}

Asking ask_detail::silently(Asking asking)
{
    asking.busy.clear();
    asking.beforeAlert = {};
    asking.tells = Asking::Nothing;
    return asking;
}

bool isWorthALook(const Verdict &verdict)
{
    if (verdict.outcome != Verdict::Failed)
        return verdict.outcome == Verdict::Refused;
    const Delivery delivery = deliveryOf(verdict.error);
    return delivery == Delivery::Open || delivery == Delivery::Ended;
}
