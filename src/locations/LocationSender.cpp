/*
 * Sends queued location moves, one run at a time; what is asked for meanwhile waits in errands. A
 * run reads its due moves once, takes batches with one move an item, supersedes older moves of
 * those items and then makes the request. Answers are keyed by the move's number: a null text
 * means taken, any other text is a refusal, and a missing entry is unknown and holds the item
 * back. A batch that fails as a whole is repeated move by move. What goes wrong is carried from
 * one request to the next and decides whether the run goes on.
 */
#include "locations/LocationSender.h"

#include "core/Constants.h"
#include "core/pages/Messages.h"
#include "core/text/Utils.h"
#include "database/BOBackGroundTaskLogger.h"
#include "device/Crashes.h"
#include "device/Notices.h"
#include "locations/BOLocationTransaction.h"
#include "server/clients/EnquiryClient.h"
#include "server/clients/ItemLocationClient.h"
#include "server/clients/RadidarClient.h"
#include "server/TimeLimit.h"

#include <QScopeGuard>

namespace
{
/// What was asked for while a run was at work.
struct Errand {
    LocationSender::Moves moves;
    QString backEnd;
};
// This queue and the flag below have no lock. They rely on send() being called on one thread,
// where nothing else gets in between two co_awaits.
std::deque<Errand> errands;
bool isSending = false;

wire::ItemLocationTransaction itemOf(const LocationTransaction &move)
{
    wire::ItemLocationTransaction item;
    item.ItemNumber = move.ItemNumber;
    item.Room = move.Room;
    item.Row = move.Row;
    item.Column = move.Column;
    item.Height = move.Height;
    item.AppUserID = move.AppUserID;
    item.AppUser = move.AppUser;
    item.LocationRoomID = move.LocationRoomID;
    item.LocationRowID = move.LocationRowID;
    item.LocationDateTime = move.LocationDateTime;
    item.CreatedDate = move.CreatedDate;
    item.DeviceName = move.DeviceName;
    item.MaterialGroupID = move.MaterialGroupID > 0 ? move.MaterialGroupID : -1;
    item.SuccessfullyProcessed = item.BinSuccessfullyProcessed = "";
    // Comes back in the answer, and is what ask() matches the verdict to the move by.
    item.LocationTransactionID = move.LocationTransactionId;
    item.SiteCode = move.SiteCode;
    return item;
}

wire::RadidarBinLocation binOf(const LocationTransaction &move)
{
    wire::RadidarBinLocation bin;
    bin.LocationTransactionID = move.LocationTransactionId;
    bin.BinNumber = move.ItemNumber;
    bin.Room = move.Room;
    bin.Row = move.Row;
    bin.Col = QString::number(move.Column);
    bin.Hei = move.Height;
    bin.AppUsername = move.AppUser;
    bin.TransactionDateTime = move.LocationDateTime.toString("dd/MM/yyyy HH:mm:ss");
    bin.ErrorMessage = "";
    return bin;
}

bool givesWay(const LocationTransaction &move)
{
    return move.IsRefused || move.RetryAttempts >= LocationSender::Patience;
}

/// Those that failed least first, the oldest before others; but none before an earlier one of its own item, unless that
/// one gives way and is left out.
std::list<LocationTransaction> inOrder(const QList<LocationTransaction> &moves)
{
    // Later entries overwrite earlier ones, so the list has to come oldest first for this to hold
    // the newest move of each item.
    QHash<QString, int> latest;
    for (const LocationTransaction &move : moves)
        latest[move.ItemNumber] = move.LocationTransactionId;
    QHash<QString, int> attempts;
    std::list<LocationTransaction> due;
    for (const LocationTransaction &move : moves) {
        // If an item has move 7 with five failed attempts and move 9 with none, 7 is left out and
        // 9 is due. Were 7 the newest, it would stay in, however often it had failed.
        if (givesWay(move) && move.LocationTransactionId != latest[move.ItemNumber])
            continue;
        // All moves of an item share the highest count among its due ones, so the stable sort
        // below can't swap them. With A1 failed three times and B2 and A3 never, the order becomes
        // B2, A1, A3.
        attempts[move.ItemNumber] = std::max(attempts[move.ItemNumber], move.RetryAttempts);
        due.push_back(move);
    }
    due.sort([&](const auto &a, const auto &b) { return attempts[a.ItemNumber] < attempts[b.ItemNumber]; });
    return due;
}

void countFailure(const LocationTransaction &move, const QString &reason, bool isRefusal)
{
    // The OR keeps a refusal for good: a later failure of another kind adds an attempt but doesn't
    // clear the mark.
    Database::execute("UPDATE LocationTransaction SET RetryAttempts = RetryAttempts + 1, ProcessingError = ?, "
                      "IsRefused = IsRefused OR ? WHERE LocationTransactionId = ?",
        reason, isRefusal, move.LocationTransactionId);
}

void supersede(LocationTransaction move, const QString &why)
{
    // Marking it as processed takes the move out of what unsent() finds, while the row stays with
    // the reason added to any earlier error.
    move.SuccessfullyProcessed = true;
    move.ProcessingError = QString(move.ProcessingError + "\r\n" + why).trimmed();
    Database::update(move);
}

/// After these moves, earlier ones of their items would bring them back to where they no longer are. That is so from
/// the moment that the request leaves, whether its answer ever comes or not.
void supersedeBefore(const QList<LocationTransaction> &batch, const LocationSender::Moves &unsent)
{
    QHash<QString, int> going;
    for (const LocationTransaction &move : batch)
        going[move.ItemNumber] = move.LocationTransactionId;
    // Numbers stand for age here: with move 9 in the batch, an unsent move 7 of the same item is
    // superseded, and an unsent 12 is left alone.
    for (const LocationTransaction &move : unsent.whereIn(&LocationTransaction::ItemNumber, going.keys()).list())
        if (move.LocationTransactionId < going[move.ItemNumber])
            supersede(move, "A later location of this item was sent.");
}

/// "C1-B-9-1 since 09:48", when the server has located the pallet after this move was made.
QCoro::Task<std::optional<QString>> laterPlaceOf(LocationTransaction move, std::stop_token limit)
{
    EnquiryClient client(limit);
    client.IsInBackground = true;
    try {
        const wire::EnquiryModel now = co_await client.EnquiryAsync(move.ItemNumber);
        const QDateTime since = now.LastLocationTime.toQDateTime();
        // Only a strictly later time counts. Without a time, or when the enquiry fails, the result
        // is empty and the move goes out as usual.
        if (!IsEmpty(now.LastLocationTime) && since > move.LocationDateTime.toQDateTime())
            co_return (now.Location.isEmpty() ? "another place" : now.Location) + " since " + since.toString("HH:mm");
    } catch (const std::exception &) { // then it is sent
    }
    co_return std::nullopt;
}

void book(const QList<LocationTransaction> &sent, const QHash<int, QString> &answers)
{
    Transaction transaction;
    for (const LocationTransaction &move : sent) {
        const auto answer = answers.constFind(move.LocationTransactionId);
        // A move without an answer is left untouched in the queue, so that a later run sends it
        // again.
        if (answer == answers.cend())
            continue;
        // Null means that the server took the move, and its row has done its work. An empty text
        // that isn't null is a refusal without words, so isEmpty() would be wrong here.
        if (answer->isNull())
            Database::remove(move);
        else
            countFailure(move, *answer, true);
    }
    transaction.commit();
}

/// The operator has long read that these moves were saved, and may be on another page.
void tellRefusals(const QList<LocationTransaction> &sent, const QHash<int, QString> &answers)
{
    for (const LocationTransaction &move : sent) {
        // value() gives a null text for a missing answer too, so moves that were taken and moves
        // that weren't answered are both passed over. IsRefused is still as it was before this
        // answer, since the batch holds copies read earlier.
        const QString reason = answers.value(move.LocationTransactionId);
        if (reason.isNull() || move.IsRefused) // they have heard it before
            continue;
        Utils::ShowSnackbar(
            QString("The location of %1 was refused. %2").arg(move.ItemNumber, reason.simplified()).trimmed());
        Messages::send("LocTransRefused", QVariant::fromValue(move));
    }
}

/// The server has read the request, and says that it failed with it.
struct ResultIsFalse : Exception {
    using Exception::Exception;
};

/// Why a request failed as a whole.
struct Failure {
    enum Kind {
        /// No answer came.
        Silence,
        /// The server doesn't know the operator.
        Unauthorized,
        /// Something answered in the server's place, or it takes no requests now: no fault of the move's.
        Outage,
        /// The server fails with this move, or with all.
        Error,
        // The server turned the request down as it stands: status 400, 409 or 422.
        Refusal,
    };
    Kind kind;
    QString reason;
};

Failure::Kind kindOf(int status)
{
    if (status == 401)
        return Failure::Unauthorized;
    if (status == 400 || status == 409 || status == 422)
        return Failure::Refusal;
    // So 503 is an outage and doesn't count against the move, while 500 or 404 is an error and
    // does. A status below 400 that still ended in an exception is taken as an outage as well.
    const bool isOutage = status < 400 || status == 408 || status == 429 || (status >= 502 && status <= 504);
    return isOutage ? Failure::Outage : Failure::Error;
}

Failure failureOf(const std::exception_ptr &error)
{
    const QString unable = "Unable to send data to the web server.\r\n";
    const QString inWords = unable + "\r\n" + errorMessage(error);
    try {
        // Thrown again just to sort it by type. What none of the handlers names ends as an outage,
        // so that an unknown fault doesn't use up the attempts of a move.
        std::rethrow_exception(error);
    } catch (const ApiException &answer) {
        return {kindOf(answer.StatusCode), unable + Utils::ParseApiException(answer.StatusCode, answer.message())};
    } catch (const NetworkException &) {
        return {Failure::Silence, inWords};
    } catch (const ResultIsFalse &) {
        return {Failure::Error, inWords};
    } catch (...) {
        return {Failure::Outage, inWords};
    }
}
}

QCoro::Task<QString> LocationSender::send(Moves moves, QString backEnd)
{
    static const QStringList backEnds{"tarsel", "international", "brenmologistics", "radidar"};
    if (!backEnds.contains(backEnd))
        co_return "Invalid backend: " + backEnd;
    // The caller gets a null text, as for success, because the outcome isn't known yet. The moves
    // are handed over as a query and read when their turn comes.
    if (isSending) {
        BOBackGroundTaskLogger::SaveInfoLogMessage("Skip sending transactions- other process is sending");
        errands.push_back({moves, backEnd});
        co_return QString();
    }
    isSending = true;
    // Runs on an exception as well; were the flag left set, every later call would only queue an
    // errand. Errands remaining when the server is out of reach are dropped, but their moves are
    // still in the table.
    const auto end = qScopeGuard([] {
        isSending = false;
        errands.clear();
    });
    LocationSender sender(backEnd);
    co_await sender.sendAll(moves);
    while (!errands.empty() && !sender.isOutOfReach()) {
        const Errand next = std::move(errands.front());
        errands.pop_front();
        LocationSender other(next.backEnd);
        co_await other.sendAll(next.moves);
        // Each errand has a sender of its own, so its failures are carried back here for the loop
        // to stop at a dead server. The failure text isn't, as the answer belongs to the caller of
        // the first run.
        sender.m_inVain = other.m_inVain;
        sender.m_isSignInNeeded = other.m_isSignInNeeded;
    }
    co_return QString(sender.m_failure);
}

bool LocationSender::isOutOfReach() const
{
    // With a batch size of 10 the limit is 33. A failure without an answer adds 11, so three in a
    // row end the run, while other failures add 1 each. A missing sign-in ends it at once.
    return m_isSignInNeeded || m_inVain >= 3 * (m_batchSize + 1) || BOLocationTransaction::CurrentBackEnd() != m_backEnd
        || Utils::currentSystem() != m_system;
}

LocationSender::Moves LocationSender::unsent(const Moves &moves) const
{
    return moves.where(&LocationTransaction::SuccessfullyProcessed, false)
        .where(&LocationTransaction::BackEnd, m_backEnd)
        .where(&LocationTransaction::System, m_system);
}

QCoro::Task<> LocationSender::sendAll(Moves moves)
{
    if (isOutOfReach())
        co_return;
    // Has to be done before the queue is read: unsent() asks for the system by name and would miss
    // rows that have none.
    co_await DatabaseAsync::write([backEnd = m_backEnd, system = m_system] {
        // Moves that an earlier version has left don't say where they were made.
        Database::execute(
            "UPDATE LocationTransaction SET System = ? WHERE System IS NULL AND BackEnd = ?", system, backEnd);
    });
    // Read once for the whole run, so a move that fails and stays in the table isn't picked up
    // again by the same loop.
    std::list<LocationTransaction> waiting
        = co_await inBackground([due = unsent(moves)] { return inOrder(due.list()); });
    while (!waiting.empty() && !isOutOfReach())
        co_await sendBatch(takeBatch(waiting));
}

/// One move an item: were two sent together and the answer lost, the repeat might book the earlier after the later.
QList<LocationTransaction> LocationSender::takeBatch(std::list<LocationTransaction> &waiting) const
{
    QList<LocationTransaction> batch;
    QSet<QString> items;
    for (auto move = waiting.begin(); move != waiting.end() && batch.size() < m_batchSize;) {
        // From A1, A2, B3 and a batch size of 2 come A1 and B3, and A2 stays in the list for a
        // later batch.
        if (items.contains(move->ItemNumber)) {
            ++move;
            continue;
        }
        // Moves of a held item leave the list without being sent, though not the table. The batch
        // can end up empty, which sendBatch allows for. The first entry is erased in any case, so
        // the loop in sendAll comes to an end.
        if (!m_held.contains(move->ItemNumber)) {
            items << move->ItemNumber;
            batch << *move;
        }
        move = waiting.erase(move);
    }
    return batch;
}

/// Who has heard that a move was refused may have left the pallet to others, and they have put it away.
QCoro::Task<QList<LocationTransaction>> LocationSender::withoutOvertaken(QList<LocationTransaction> batch) const
{
    // One limit for all enquiries of the batch together, not ten seconds for each.
    const TimeLimit limit(std::chrono::seconds(10));
    QList<LocationTransaction> due;
    for (const LocationTransaction &move : batch) {
        std::optional<QString> place;
        if (move.IsRefused && m_backEnd != "radidar")
            place = co_await laterPlaceOf(move, limit.token());
        if (!place) {
            due << move;
            continue;
        }
        const QString why = "It has stood at " + *place + '.';
        co_await DatabaseAsync::write([=] { supersede(move, why); });
        Utils::ShowSnackbar("The location of " + move.ItemNumber + " wasn't sent again. " + why);
        Messages::send("LocTransRefused", QVariant::fromValue(move));
    }
    co_return due;
}

QCoro::Task<> LocationSender::sendBatch(QList<LocationTransaction> batch)
{
    batch = co_await withoutOvertaken(batch);
    // Asked again because the enquiries took time, in which the device may have changed to another
    // system.
    if (batch.isEmpty() || isOutOfReach())
        co_return;
    // Looks through the whole queue and not just the moves of this run, since a filter such as the
    // retry limit may have left an earlier one out. It is written before the request leaves, so it
    // holds even if the answer gets lost.
    co_await DatabaseAsync::write([batch, others = unsent(Moves())] { supersedeBefore(batch, others); });
    if (co_await attempt(batch) || batch.size() == 1)
        co_return;
    // One move that the server can't digest must not keep the others here.
    for (const LocationTransaction &move : batch) {
        if (!isOutOfReach())
            co_await attempt({move});
    }
}

QCoro::Task<bool> LocationSender::attempt(QList<LocationTransaction> batch)
{
    // Kept for after the handler, because co_await isn't allowed inside a catch block.
    std::exception_ptr error;
    Answers answers;
    try {
        answers = co_await ask(batch);
    } catch (...) {
        error = std::current_exception();
    }
    if (error) {
        co_await bookFailure(batch, error);
        co_return false;
    }
    // An answer proves that the server is there, even if it refuses every move, so the count
    // starts anew.
    m_inVain = 0;
    for (const LocationTransaction &move : batch) {
        // The server may or may not have booked this one, so later moves of the item wait for
        // another run.
        if (!answers.contains(move.LocationTransactionId))
            m_held << move.ItemNumber;
    }
    co_await DatabaseAsync::write([=] { book(batch, answers); });
    tellRefusals(batch, answers);
    co_return true;
}

QCoro::Task<> LocationSender::bookFailure(QList<LocationTransaction> batch, std::exception_ptr error)
{
    const Failure failure = failureOf(error);
    m_inVain += failure.kind == Failure::Silence ? m_batchSize + 1 : 1;
    m_isSignInNeeded = failure.kind == Failure::Unauthorized;
    // Nothing is booked against the moves of a larger batch. The failure is reported here only if
    // the run stops now; otherwise the single attempts in sendBatch report their own.
    if (batch.size() > 1) {
        if (isOutOfReach())
            fail(failure.reason);
        co_return; // which of them it was shows when they go one by one
    }
    const LocationTransaction move = batch.first();
    const bool isRefusal = failure.kind == Failure::Refusal;
    // A refusal is a final answer: the item isn't held, its later moves may go out in this run,
    // and send() reports no failure for it.
    if (!isRefusal) {
        m_held << move.ItemNumber;
        fail(failure.reason);
    }
    // Only these two kinds raise the retry count. Silence and outages leave it alone, so a day
    // without a connection doesn't wear a move out.
    if (isRefusal || failure.kind == Failure::Error) {
        co_await DatabaseAsync::write([=] { countFailure(move, failure.reason, isRefusal); });
        if (isRefusal)
            tellRefusals(batch, {{move.LocationTransactionId, failure.reason}});
    } else if (failure.kind != Failure::Silence && move.ProcessingError != failure.reason) {
        // It doesn't count against the move, but the operator sees why it still waits.
        co_await Moves()
            .where(&LocationTransaction::LocationTransactionId, move.LocationTransactionId)
            .setAsync(&LocationTransaction::ProcessingError, failure.reason);
    }
}

QCoro::Task<LocationSender::Answers> LocationSender::ask(QList<LocationTransaction> batch) const
{
    const TimeLimit limit(BOLocationTransaction::AnswerTimeout);
    Answers answers;
    wire::WsResponseModel response;
    const bool isRadidar = m_backEnd == "radidar";
    if (isRadidar) {
        QList<wire::RadidarBinLocation> bins;
        for (const LocationTransaction &move : batch)
            bins << binOf(move);
        RadidarClient client;
        client.Cancellation = limit.token();
        client.IsInBackground = true;
        response = co_await client.LocateBinsAsync(bins);
    } else {
        wire::ItemLocationTransactionsModel items;
        for (const LocationTransaction &move : batch)
            items.Items << itemOf(move);
        ItemLocationClient client;
        client.Cancellation = limit.token();
        client.IsInBackground = true;
        response = co_await client.SetItemLocationTransactionAsync(items);
    }
    // Thrown before Data is read; failureOf makes an Error of it, which counts against a move that
    // was sent alone.
    if (!response.Result)
        throw ResultIsFalse(response.ErrorMessage);

    // Keeps a refusal without words apart from an acceptance, which is the null text.
    const auto text = [](const QString &words) { return words.isNull() ? QString::fromLatin1("") : words; };
    if (isRadidar) {
        // Here silence about a move means that it was taken: all are entered as accepted first,
        // and those that come back are overwritten with their error.
        for (const LocationTransaction &move : batch)
            answers.insert(move.LocationTransactionId, QString());
        // Only those that failed come back, or nothing at all.
        if (!response.Data.content().isEmpty())
            for (const auto &bin : response.Data.as<QList<wire::RadidarBinLocation>>())
                answers[bin.LocationTransactionID] = text(bin.ErrorMessage);
        co_return Answers(answers);
    }
    for (const auto &item : response.Data.as<QList<wire::ItemLocationTransaction>>()) {
        const QString &verdict = item.SuccessfullyProcessed;
        // Here silence means unknown: an item that is missing or has no verdict gets no entry, and
        // attempt() holds it. "Y" or "y" is an acceptance, and any other text is itself the reason
        // for the refusal.
        if (!verdict.isNull())
            answers.insert(item.LocationTransactionID, verdict.toUpper() == "Y" ? QString() : verdict);
    }
    co_return Answers(answers);
}

void LocationSender::fail(const QString &message)
{
    // Only the first failure of a sender is kept and logged, so a dead server doesn't fill the log
    // with one entry for each move.
    if (!m_failure.isNull())
        return;
    m_failure = message;
    BOBackGroundTaskLogger::SaveErrorLogMessage("Error sending Location transactions: " + message);
    Crashes::TrackError(Exception("SendAndProcessTransactions " + message));
}
