#pragma once

#include "database/Rows.h"
#include "database/tables/LocationTransaction.h"
#include "database/tables/LocationTransactionHistory.h"
#include "server/records/ItemLocationRecords.h"

/// The moves that operators record on this device. A move is on disk before its operator hears that it is saved, and
/// stays there until the packhouse system has taken it. Pages store theirs through LocationMoves.
///
/// One that failed counts as an error. It is superseded once a later move of its item has gone out: sent after that
/// one, it would bring the item back to where it no longer is. Then it counts nowhere, and stays to be seen until it is
/// deleted.
///
/// Pages wait for the forms with Async; the others are for workers. All throw a DatabaseException when the database
/// refuses.
class BOLocationTransaction
{
public:
    /// The packhouse system of this installation, as moves have it in BackEnd and the background sends them.
    static QString CurrentBackEnd();

    /// Stores a move, gives it its number, and remembers it among the latest ones. All of it or nothing is stored.
    static int AddLocationTransaction(LocationTransaction &locationTransaction);
    static QCoro::Task<LocationTransaction> AddLocationTransactionAsync(LocationTransaction locationTransaction);
    /// Remembers a queued move, or one that was never queued, among the latest ones.
    static void AddToHistory(int locTransId);
    static void AddToHistory(const LocationTransaction &locTrans);

    static QList<LocationTransaction> GetLocationTransaction() { return Queue().list(); }
    static QCoro::Task<QList<LocationTransaction>> GetLocationTransactionAsync(QString backend)
    {
        return of(backend).listAsync();
    }
    static QCoro::Task<std::optional<LocationTransaction>> GetLocationTransactionByIdAsync(int id)
    {
        return Queue().where(&LocationTransaction::LocationTransactionId, id).firstAsync();
    }
    /// Those that need no more sending, or those that failed; the newest first.
    static QCoro::Task<QList<LocationTransaction>> GetLocationTransactionByStatusAsync(bool isProcessed);
    /// The latest moves of this device, the newest first, whether they were sent or not.
    static QList<LocationTransactionHistory> GetLocationTransactionHistory() { return history().list(); }
    static QCoro::Task<QList<LocationTransactionHistory>> GetLocationTransactionHistoryAsync()
    {
        return history().listAsync();
    }

    static int GetLocationTransactionCount() { return waiting(Queue()).count(); }
    static int GetLocationTransactionCount(const QString &backEnd) { return waiting(of(backEnd)).count(); }
    static QCoro::Task<int> GetLocationTransactionCountAsync() { return waiting(Queue()).countAsync(); }
    static QCoro::Task<int> GetLocationTransactionCountAsync(QString backEnd)
    {
        return waiting(of(backEnd)).countAsync();
    }
    static int GetLocationTransactionErrorCount() { return failed(Queue()).count(); }
    static int GetLocationTransactionErrorCount(const QString &backEnd) { return failed(of(backEnd)).count(); }
    static QCoro::Task<int> GetLocationTransactionErrorCountAsync() { return failed(Queue()).countAsync(); }
    static QCoro::Task<int> GetLocationTransactionErrorCountAsync(QString backEnd)
    {
        return failed(of(backEnd)).countAsync();
    }

    static LocationTransaction UpdateLocationTransaction(const LocationTransaction &locationTransaction);
    static QCoro::Task<LocationTransaction> UpdateLocationTransactionAsync(LocationTransaction locationTransaction);
    static QCoro::Task<> RemoveLocationTransactionAsync(LocationTransaction locationTransaction);
    /// Answers how many there were.
    static QCoro::Task<int> RemoveLocationTransactionByIdAsync(int locationTransactionId)
    {
        return Queue().where(&LocationTransaction::LocationTransactionId, locationTransactionId).removeAsync();
    }
    static QCoro::Task<> RemoveAllLocationTransactionAsync();
    static void ClearLocationHistory() { Rows<LocationTransactionHistory>().remove(); }

    // Sending. Only one of these is at work at a time: what is asked for meanwhile goes out at the end of that run.
    // Each sends "LocTransSent" when it has ended, however it went.

    /// What the task timer does: sends what is due and tells pages by messages when it begins and ends. Never throws.
    static QCoro::Task<> TaskAutoProcessAsync(QString backend);
    /// The moves of one item that were not refused yet. With `isShowErrorToUser` it throws what keeps one from
    /// arriving.
    static QCoro::Task<> SendUnsentLocationTransactionForPalletAsync(QString palletNo, bool isShowErrorToUser);
    /// Everything that waits, also what was refused too often for the background. Throws what keeps one from arriving.
    static QCoro::Task<> SendAllUnsentLocationTransactionsAsync();
    /// Stores moves that were made elsewhere than on a location page, and sends them at once where that is possible.
    /// False when they have to be sent later.
    static QCoro::Task<bool> SendTransNowThenAddIfFailed(
        wire::ItemLocationTransactionsModel listTrans, QString backEnd);

    /// How long the packhouse system may take to answer a batch. Sending goes on later with what it didn't answer.
    static inline std::chrono::milliseconds AnswerTimeout = std::chrono::minutes(1);

private:
    using Queue = Rows<LocationTransaction>;

    static Queue of(const QString &backEnd) { return Queue().where(&LocationTransaction::BackEnd, backEnd); }
    static Queue waiting(const Queue &rows) { return rows.where(&LocationTransaction::SuccessfullyProcessed, false); }
    static Queue failed(const Queue &rows)
    {
        return waiting(rows).where(&LocationTransaction::RetryAttempts, Queue::Is::More, 0);
    }
    static Rows<LocationTransactionHistory> history()
    {
        return Rows<LocationTransactionHistory>().orderByDescending(&LocationTransactionHistory::LocationDateTime);
    }
};
