#pragma once

#include "core/async/Async.h"
#include "server/Judge.h"

#include <stop_token>

class BaseViewModel;
class BusyMessage;

/// What the operator sees of a request.
struct Asking {
    enum Tells { FailureAndRefusal, FailureOnly, RefusalOnly, Nothing };

    /// Covers the page while the server works.
    QString busy{};
    /// Of the alert when the request fails, and when the server refuses unless there is a `refusalTitle`.
    QString title{};
    QString refusalTitle{};
    /// What a failure's alert says; "%1" stands for the error's own words.
    QString failureText = "%1";
    /// Follows the `failureText` when the request may have been done all the same.
    QString doubtText{};
    /// What the alert says of a refusal that brings no words.
    QString wordlessRefusal = "The server did not confirm this.";
    QString button = "OK";
    /// What isn't told here is the caller's to tell. A failure is recorded all the same.
    Tells tells = FailureAndRefusal;
    /// Of a look-up. Once it is set nothing is told or recorded, and there is no answer.
    std::stop_token overtaken{};
    /// Comes before the alert: takes off the screen what must not stand behind it.
    std::function<void()> beforeAlert{};
};

/// How a request has ended. True when the server has accepted it.
struct Verdict {
    enum Outcome {
        Accepted,
        /// The server has answered no.
        Refused,
        /// There is no answer that could be read.
        Failed,
        Overtaken,
    };

    Outcome outcome = Accepted;
    /// The words for a refusal or a failure.
    QString message{};
    /// Of a failure.
    std::exception_ptr error{};

    explicit operator bool() const { return outcome == Accepted; }
    /// Whether it has failed on its way back, or on the server: then it may have been done all the same.
    bool isInDoubt() const;
};

template <class T> struct Asked : Verdict {
    /// Also one that refuses. `*` and `->` throw when there is none.
    std::optional<T> answer;

    const T &operator*() const { return answer.value(); }
    const T *operator->() const { return &answer.value(); }
};

namespace ask_detail
{
std::shared_ptr<BusyMessage> cover(const QString &text);
Verdict verdictOn(const Asking &asking, const std::exception_ptr &error, const Judge::Refusal &refusal);
QCoro::Task<> tell(Verdict verdict, Asking asking, Caller caller);
}

/// Waits for the server, and never throws what the request throws. When it ends a failure is in the crash log, once,
/// and the operator has dismissed the alert about it or about a refusal.
///
///     const auto sent = co_await ask(StockCountClient().SendStockCountAsync(request),
///         {.busy = "Sending…", .title = "Stock Count"}, Judge::ByBoth);
///     if (!sent)
///         co_return;
template <class T, class Rule = decltype(Judge::ByErrorMessage)>
QCoro::Task<Asked<T>> ask(
    QCoro::Task<T> request, Asking asking, Rule rule = Judge::ByErrorMessage, Caller caller = Caller::current())
{
    std::optional<T> answer;
    std::exception_ptr error;
    try {
        const auto busy = ask_detail::cover(asking.busy);
        answer = co_await std::move(request);
    } catch (...) {
        error = std::current_exception();
    }
    if (asking.overtaken.stop_requested())
        answer.reset();
    const Verdict verdict = ask_detail::verdictOn(asking, error, answer ? rule(*answer) : Judge::Refusal());
    co_await ask_detail::tell(verdict, std::move(asking), caller);
    co_return Asked<T>{verdict, std::move(answer)};
}

/// `ask` for work without an answer, such as a download of masterdata.
QCoro::Task<Verdict> ask(QCoro::Task<> request, Asking asking, Caller caller = Caller::current());

/// Shows a refusal or a failure that `ask` hasn't told on the error page. True when the request was accepted.
bool raiseUnlessAccepted(BaseViewModel &page, const Verdict &verdict);
