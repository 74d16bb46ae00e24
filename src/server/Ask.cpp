#include "server/AskOrLook.h"

#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "core/pages/BaseViewModel.h"
#include "server/BaseSwaggerClient.h"

std::shared_ptr<BusyMessage> ask_detail::cover(const QString &text)
{
    if (text.isEmpty())
        return nullptr;
    const auto busy = std::make_shared<BusyMessage>(text);
    BaseSwaggerClient::Progress = busy;
    return busy;
}

bool Verdict::isInDoubt() const
{
    return outcome == Failed && deliveryOf(error) != Delivery::NeverSent;
}

Verdict ask_detail::verdictOn(const Asking &asking, const std::exception_ptr &error, const Judge::Refusal &refusal)
{
    if (asking.overtaken.stop_requested())
        return {Verdict::Overtaken};
    if (error) {
        Verdict failed{Verdict::Failed, QString(asking.failureText).replace("%1", errorMessage(error)), error};
        if (failed.isInDoubt())
            failed.message += asking.doubtText;
        return failed;
    }
    if (refusal)
        return {Verdict::Refused, refusal->trimmed().isEmpty() ? asking.wordlessRefusal : *refusal};
    return {};
}

QCoro::Task<> ask_detail::tell(Verdict verdict, Asking asking, Caller caller)
{
    if (verdict.outcome == Verdict::Failed)
        recordFailure(verdict.error, caller);
    co_await alert(std::move(verdict), std::move(asking));
}

QCoro::Task<> ask_detail::alert(Verdict verdict, Asking asking)
{
    if (verdict || verdict.outcome == Verdict::Overtaken)
        co_return;
    const bool hasFailed = verdict.outcome == Verdict::Failed;
    if (asking.beforeAlert)
        asking.beforeAlert();
    if (asking.tells == Asking::Nothing || asking.tells == (hasFailed ? Asking::RefusalOnly : Asking::FailureOnly))
        co_return;
    const QString refusalTitle = asking.refusalTitle.isNull() ? asking.title : asking.refusalTitle;
    const QString title = hasFailed ? titleOf(verdict.error, asking.title) : refusalTitle;
    co_await Dialogs::instance().showError(verdict.message, title, asking.button);
}

static QCoro::Task<bool> withAnswer(QCoro::Task<> request)
{
    co_await std::move(request);
    co_return true;
}

QCoro::Task<Verdict> ask(QCoro::Task<> request, Asking asking, Caller caller)
{
    co_return Verdict(co_await ask(withAnswer(std::move(request)), std::move(asking), Judge::AnyAnswer, caller));
}

bool raiseUnlessAccepted(BaseViewModel &page, const Verdict &verdict)
{
    if (verdict.outcome == Verdict::Refused)
        page.RaiseOnError(verdict.message);
    else if (verdict.outcome == Verdict::Failed)
        page.RaiseOnError(verdict.error, false); // `ask` has recorded it
    return bool(verdict);
}
