#include "locations/LocationSender.h"

#include "core/text/Utils.h"
#include "database/BOBackGroundTaskLogger.h"
#include "device/Crashes.h"
#include "locations/BOLocationTransaction.h"
#include "server/clients/ItemLocationClient.h"
#include "server/clients/RadidarClient.h"
#include "server/TimeLimit.h"

#include <QScopeGuard>

namespace
{
constexpr QLatin1StringView UnableToSend("Unable to send data to the web server.\r\n");

/// What was asked for while a run was at work.
struct Errand {
    LocationSender::Moves moves;
    QString backEnd;
};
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

/// Never refused moves first, the oldest before others; but none before an earlier one of its own item.
void putInOrder(QList<LocationTransaction> &moves)
{
    QHash<QString, int> attempts;
    QList<std::pair<int, LocationTransaction>> ranked;
    for (LocationTransaction &move : moves) {
        int &most = attempts[move.ItemNumber];
        most = std::max(most, move.RetryAttempts);
        ranked.emplaceBack(most, std::move(move));
    }
    std::ranges::stable_sort(ranked, {}, &std::pair<int, LocationTransaction>::first);
    moves.clear();
    for (auto &[rank, move] : ranked)
        moves.append(std::move(move));
}

void bookRefusal(const LocationTransaction &move, const QString &reason)
{
    Database::execute("UPDATE LocationTransaction SET RetryAttempts = RetryAttempts + 1, ProcessingError = ? "
                      "WHERE LocationTransactionId = ?",
        reason, move.LocationTransactionId);
}

/// Earlier moves of these items would now bring them back to where they no longer are.
void retireBefore(const QHash<QString, int> &taken, const QString &backEnd)
{
    const auto earlier = LocationSender::Moves()
                             .whereIn(&LocationTransaction::ItemNumber, taken.keys())
                             .where(&LocationTransaction::BackEnd, backEnd)
                             .where(&LocationTransaction::SuccessfullyProcessed, false);
    for (LocationTransaction &move : earlier.list()) {
        if (move.LocationTransactionId > taken[move.ItemNumber])
            continue;
        move.SuccessfullyProcessed = true;
        move.ProcessingError = (move.ProcessingError + "\r\nA later location of this item was sent.").trimmed();
        Database::update(move);
    }
}

void book(const QList<LocationTransaction> &sent, const QHash<int, QString> &answers, const QString &backEnd)
{
    Transaction transaction;
    QHash<QString, int> taken;
    for (const LocationTransaction &move : sent) {
        const auto answer = answers.constFind(move.LocationTransactionId);
        if (answer == answers.cend())
            continue;
        if (!answer->isNull()) {
            bookRefusal(move, *answer);
            continue;
        }
        Database::remove(move);
        taken[move.ItemNumber] = std::max(taken[move.ItemNumber], move.LocationTransactionId);
    }
    if (!taken.isEmpty())
        retireBefore(taken, backEnd);
    transaction.commit();
}

/// Whether the server refused what was sent, and not just failed.
bool isRefusal(int status)
{
    return status == 400 || status == 409 || status == 422;
}
}

QCoro::Task<QString> LocationSender::send(Moves moves, QString backEnd)
{
    static const QStringList backEnds{"tarsel", "international", "brenmologistics", "radidar"};
    if (!backEnds.contains(backEnd))
        co_return "Invalid backend: " + backEnd;
    if (isSending) {
        BOBackGroundTaskLogger::SaveInfoLogMessage("Skip sending transactions- other process is sending");
        errands.push_back({moves, backEnd});
        co_return QString();
    }
    isSending = true;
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
        sender.m_inVain = other.m_inVain;
    }
    co_return QString(sender.m_failure);
}

QCoro::Task<> LocationSender::sendAll(Moves moves)
{
    QList<LocationTransaction> waiting = co_await moves.where(&LocationTransaction::SuccessfullyProcessed, false)
                                             .where(&LocationTransaction::BackEnd, m_backEnd)
                                             .listAsync();
    putInOrder(waiting);
    for (qsizetype i = 0; i < waiting.size() && !isOutOfReach(); i += m_batchSize)
        co_await sendBatch(waiting.mid(i, m_batchSize));
}

QCoro::Task<> LocationSender::sendBatch(QList<LocationTransaction> batch)
{
    const auto isHeld = [this](const LocationTransaction &move) { return m_held.contains(move.ItemNumber); };
    batch.removeIf(isHeld);
    if (batch.isEmpty() || (batch.size() > 1 && co_await attempt(batch)))
        co_return;
    // One move that the server can't digest must not keep the others here.
    for (const LocationTransaction &move : batch) {
        if (isOutOfReach())
            co_return;
        if (!isHeld(move) && !co_await attempt({move}))
            m_held.insert(move.ItemNumber);
    }
}

QCoro::Task<bool> LocationSender::attempt(QList<LocationTransaction> batch)
{
    std::exception_ptr error;
    Answers answers;
    try {
        answers = co_await ask(batch);
    } catch (...) {
        error = std::current_exception();
    }
    if (!error) {
        m_inVain = 0;
        co_await DatabaseAsync::write([=, backEnd = m_backEnd] { book(batch, answers, backEnd); });
        co_return true;
    }

    int status = 0;
    bool isSilence = false;
    QString reason = UnableToSend;
    try {
        std::rethrow_exception(error);
    } catch (const ApiException &answer) {
        status = answer.StatusCode;
        reason += Utils::ParseApiException(answer.StatusCode, answer.message());
    } catch (const NetworkException &silence) {
        isSilence = true;
        reason += "\r\n" + silence.message();
    } catch (...) {
        reason += "\r\n" + errorMessage(error);
    }
    m_inVain += isSilence || status == 401 ? m_batchSize + 1 : 1;
    if (batch.size() > 1)
        co_return false;
    const LocationTransaction move = batch.first();
    if (isRefusal(status)) {
        co_await DatabaseAsync::write([=] { bookRefusal(move, reason); });
        co_return true;
    }
    fail(reason);
    // The operator sees why it still waits, but that the server fails doesn't count against the move.
    if (!isSilence && move.ProcessingError != reason)
        co_await Moves()
            .where(&LocationTransaction::LocationTransactionId, move.LocationTransactionId)
            .setAsync(&LocationTransaction::ProcessingError, reason);
    co_return false;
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
        response = co_await client.LocateBinsAsync(bins);
    } else {
        wire::ItemLocationTransactionsModel items;
        for (const LocationTransaction &move : batch)
            items.Items << itemOf(move);
        ItemLocationClient client;
        client.Cancellation = limit.token();
        response = co_await client.SetItemLocationTransactionAsync(items);
    }
    if (!response.Result)
        throw Exception(response.ErrorMessage);

    const auto text = [](const QString &words) { return words.isNull() ? QString::fromLatin1("") : words; };
    if (isRadidar) {
        for (const LocationTransaction &move : batch)
            answers.insert(move.LocationTransactionId, QString());
        for (const auto &bin : response.Data.as<QList<wire::RadidarBinLocation>>())
            answers[bin.LocationTransactionID] = text(bin.ErrorMessage);
        co_return Answers(answers);
    }
    for (const auto &item : response.Data.as<QList<wire::ItemLocationTransaction>>()) {
        const QString &verdict = item.SuccessfullyProcessed;
        if (!verdict.isNull())
            answers.insert(item.LocationTransactionID, verdict.toUpper() == "Y" ? QString() : verdict);
    }
    co_return Answers(answers);
}

void LocationSender::fail(const QString &message)
{
    if (!m_failure.isNull())
        return;
    m_failure = message;
    BOBackGroundTaskLogger::SaveErrorLogMessage("Error sending Location transactions: " + message);
    Crashes::TrackError(Exception("SendAndProcessTransactions " + message));
}
