#pragma once

#include "server/Ask.h"

/// What is known of a request that failed.
enum class Delivery {
    /// Or turned away at the door (401).
    NeverSent,
    /// The server has answered, however badly: it does nothing more about it.
    Ended,
    /// The server may still be working on it.
    Open,
    /// The operator has stopped waiting for the server, which may still be working on it.
    GivenUp,
};
Delivery deliveryOf(const std::exception_ptr &error);
/// Whether the server has refused the operator (401), also after they were signed in again where that could be done.
bool isTurnedAway(const std::exception_ptr &error);
/// Whether it may be booked although no answer says so, and the server can be asked.
bool isWorthALook(const Verdict &verdict);

namespace ask_detail
{
/// Leaves it to the caller to cover the page and to tell.
Asking silently(Asking asking);
QCoro::Task<> alert(Verdict verdict, Asking asking);
}

/// For what must be booked once: `look` finds out what a lost answer would have said. It is asked after a refusal too,
/// since the server refuses what an earlier try has booked. What it finds counts as accepted, and nothing is told.
///
///     const auto sent = co_await askOrLook(StockCountClient().SendStockCountAsync(request),
///         {.busy = "Sending…", .title = "Stock Count"}, [this] { return isCountedByNow(); });
///
/// `look` is a coroutine that gives whether it is booked, or the answer in place of the lost one. It throws when it
/// can't tell.
template <class T, class Look, class Rule = decltype(Judge::ByErrorMessage)>
QCoro::Task<Asked<T>> askOrLook(QCoro::Task<T> request, Asking asking, Look look, Rule rule = Judge::ByErrorMessage,
    Caller caller = Caller::current())
{
    auto busy = ask_detail::cover(asking.busy);
    Asked<T> asked = co_await ask(std::move(request), ask_detail::silently(asking), rule, caller);
    if (isWorthALook(asked)) {
        try {
            if (auto found = co_await look()) {
                asked = {};
                if constexpr (!std::same_as<decltype(found), bool>)
                    asked.answer = std::move(found);
            }
        } catch (const std::exception &) { // the alert says of the lost answer that it may be done
        }
    }
    busy.reset();
    co_await ask_detail::alert(asked, std::move(asking));
    co_return asked;
}
