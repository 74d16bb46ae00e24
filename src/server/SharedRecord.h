#pragma once

#include "core/errors/CustomException.h"
#include "core/properties/Scope.h"
#include "core/records/Json.h"
#include "server/AskOrLook.h"
#include "server/TimeLimit.h"
#include "settings/Settings.h"

#include <QJsonDocument>
#include <QJsonObject>
#include <QVariant>

/// Reads again what is about to be sent as a whole, since another device may have changed it meanwhile. Nothing when no
/// answer comes soon: that stops no save. Throws when the operator has left the question for their password, which the
/// save would only bring up again.
///
///     const auto look = [=](std::stop_token limit) { return StockClient(limit).GetCountAsync(room); };
///     if (const auto now = co_await readAgain(look))
///         m_Lines.replaceRange(joined(m_received, m_Lines.rows(), now->Lines, &CountLine::LineNumber));
template <class Look, class Rule = decltype(Judge::ByErrorMessage)>
auto readAgain(Look look, Rule rule = Judge::ByErrorMessage, Caller caller = Caller::current())
    -> QCoro::Task<std::optional<typename std::invoke_result_t<Look, std::stop_token>::value_type>>
{
    const TimeLimit limit(std::chrono::seconds(10));
    auto now = co_await ask(look(limit.token()),
        {.busy = "Looking for changes, please wait...", .tells = Asking::Nothing, .overtaken = limit.token()}, rule,
        caller);
    if (isTurnedAway(now.error) && Settings::IsUnAuthorizedLogin())
        throw CustomException(now.message);
    if (!now)
        now.answer.reset();
    co_return std::move(now.answer);
}

/// A list that several devices change and that is only sent as a whole: as it was `read`, as it stands `here`, and as
/// the server has it `now`. What was added, changed or taken off here stays so; all else is as it is now. Rows with the
/// same `key` are about the same thing.
template <class Row, class Key = std::identity>
QList<Row> joined(const QList<Row> &read, const QList<Row> &here, const QList<Row> &now, Key key = {})
{
    const auto find = [&](const QList<Row> &rows, const Row &row) {
        const auto at = std::ranges::find(rows, std::invoke(key, row), key);
        return at == rows.end() ? nullptr : &*at;
    };
    QList<Row> all;
    for (const Row &row : here) {
        const Row *before = find(read, row), *after = find(now, row);
        if (!before || !(*before == row))
            all << row;
        else if (after)
            all << *after;
    }
    for (const Row &row : now)
        if (!find(read, row) && !find(here, row))
            all << row;
    return all;
}

/// What is known of such a list when these rows were `sent` since it was `read`, and got no answer. They may have
/// arrived: what they say is no news. Of rows that can be changed, this holds for each of their `entries`.
template <class Row, class Key = std::identity, class... Entry>
QList<Row> withArrived(
    const QList<Row> &read, const QList<Row> &sent, const QList<Row> &now, Key key = {}, Entry Row::*...entries)
{
    if (sent.isEmpty())
        return read;
    const auto thoseLike = [&](const Row &row, const QList<Row> &rows) {
        QList<Row> found;
        std::ranges::copy_if(rows, std::back_inserter(found),
            [&, its = std::invoke(key, row)](const Row &other) { return std::invoke(key, other) == its; });
        return found;
    };
    QList<Row> known;
    for (Row row : now) {
        const QList<Row> before = thoseLike(row, read), tries = thoseLike(row, sent);
        if (before.isEmpty() && tries.isEmpty())
            continue;
        const QList<Row> told = QList{before.value(0)} + tries;
        const auto takeBackNews = [&](auto entry) {
            const auto timesTold = [&](const Row &same) { return std::ranges::count(told, same.*entry, entry); };
            // Another device's news. Where this one has changed it, too, neither value may pass for what was known.
            if (timesTold(row) == 0)
                row.*entry = (timesTold(told[0]) == told.size() ? told[0] : Row()).*entry;
        };
        (takeBackNews(entries), ...);
        known << row;
    }
    for (const Row &row : read)
        if (!thoseLike(row, sent).isEmpty() && thoseLike(row, now).isEmpty())
            known << row;
    return known;
}

/// The entries of a record that is sent as a whole, while other devices may do the same. Before it is sent, what they
/// have entered is shown, and what was entered here stands all the same:
///
///     SharedRecord m_count{m_work, {this, &m_truck}, [this] { return SharedRecord::membersOf(countRequest()); }};
///
///     showCount(answer);
///     m_count.noteShown();
///     …
///     if (const auto now = co_await readAgain(look))
///         m_count.join([&] { showCount(*now); }, "the count of room " + room, isCommit);
///     const auto saved = co_await ask(…);
///     m_count.noteSaved(saved);
class SharedRecord
{
public:
    /// Names of entries that are one thing, such as a truck's number and its company: what two devices have made of
    /// them is never mixed, but each may fill in what was empty. What stands here counts, unless only others
    /// have filled in the first.
    using Thing = QStringList;
    /// The entries are the writable properties of these `parts`: the page, and whatever holds entries for it.
    /// `contents` is what would be sent of them now; the operator reads its members' names.
    SharedRecord(Scope &work, QList<QObject *> parts, std::function<QJsonObject()> contents, QList<Thing> things = {});
    template <class Request> static QJsonObject membersOf(const Request &request)
    {
        return QJsonDocument::fromJson(writeJson(request)).object();
    }

    struct State {
        QVariantList entries;
        QJsonObject contents;
    };
    /// The entries as they stand.
    State state() const;

    /// All entries are as the server has them.
    void noteShown() { noteShown(state()); }
    void noteShown(State now);
    /// After a save of them. Without an answer the server may have them all the same, and then they are no news.
    void noteSaved(const Verdict &answered) { noteSaved(answered, state()); }
    /// As they were `sent`, when the operator could go on typing meanwhile.
    void noteSaved(const Verdict &answered, State sent);
    /// Whether these members of the contents, or any, have become others since.
    bool isChanged(QStringList members = {}) const;
    /// Lets `show` replace them with what the server has now, and puts back what was entered here. Throws a
    /// CustomException when the operator has to look before it is sent: where others have entered something else than
    /// was entered here, and before the end, which `isFinal`, wherever they have changed anything. The next try sends
    /// what is seen then.
    /// `show` may fill `contested` with what was entered on both sides beside the entries.
    void join(
        const std::function<void()> &show, const QString &record, bool isFinal, const QStringList &contested = {});

private:
    /// As they were `read`, as they stand `here`, and as they have just been shown.
    QVariantList joined(const QVariantList &read, const QVariantList &here) const;
    QStringList newsSince(const QJsonObject &read, const QJsonObject &here, bool isFinal) const;

    const QList<QObject *> m_parts;
    const std::function<QJsonObject()> m_contents;
    const QList<Thing> m_things;
    Scoped<State> m_read;
    Scoped<QList<State>> m_unanswered;
};
