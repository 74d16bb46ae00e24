#include "locations/BOLocationTransaction.h"

#include "settings/Settings.h"

namespace
{
LocationTransactionHistory historyOf(const LocationTransaction &move)
{
    LocationTransactionHistory copy;
    copy.LocationTransactionId = move.LocationTransactionId;
    copy.ItemNumber = move.ItemNumber;
    copy.Room = move.Room;
    copy.Row = move.Row;
    copy.Column = move.Column;
    copy.Height = move.Height;
    copy.AppUserID = move.AppUserID;
    copy.AppUser = move.AppUser;
    copy.LocationDateTime = move.LocationDateTime;
    copy.CreatedDate = move.CreatedDate;
    copy.DeviceName = move.DeviceName;
    copy.MaterialGroupID = move.MaterialGroupID;
    return copy;
}

void remember(LocationTransactionHistory copy)
{
    const int atMost = Settings::MaxLocationHistory();
    if (atMost <= 0)
        return;
    Transaction transaction;
    Database::insert(copy);
    if (const int tooMany = Rows<LocationTransactionHistory>().count() - atMost; tooMany > 0)
        Database::execute("DELETE FROM LocationTransactionHistory WHERE LocationTransactionHistoryId IN "
                          "(SELECT LocationTransactionHistoryId FROM LocationTransactionHistory "
                          "ORDER BY CreatedDate, LocationTransactionHistoryId LIMIT ?)",
            tooMany);
    transaction.commit();
}

void rememberQueued(const LocationTransaction &move)
{
    LocationTransactionHistory copy = historyOf(move);
    copy.SiteCode = move.SiteCode;
    remember(copy);
}
}

int BOLocationTransaction::AddLocationTransaction(LocationTransaction &locationTransaction)
{
    Transaction transaction;
    Database::insert(locationTransaction);
    rememberQueued(locationTransaction);
    transaction.commit();
    return locationTransaction.LocationTransactionId;
}

QCoro::Task<LocationTransaction> BOLocationTransaction::AddLocationTransactionAsync(
    LocationTransaction locationTransaction)
{
    return DatabaseAsync::write([locationTransaction] {
        LocationTransaction stored = locationTransaction;
        AddLocationTransaction(stored);
        return stored;
    });
}

void BOLocationTransaction::AddToHistory(int locTransId)
{
    if (const auto move = Queue().where(&LocationTransaction::LocationTransactionId, locTransId).first())
        rememberQueued(*move);
}

void BOLocationTransaction::AddToHistory(const LocationTransaction &locTrans)
{
    remember(historyOf(locTrans));
}

QCoro::Task<QList<LocationTransaction>> BOLocationTransaction::GetLocationTransactionByStatusAsync(bool isProcessed)
{
    const Queue rows = isProcessed ? Queue().where(&LocationTransaction::SuccessfullyProcessed, true) : failed(Queue());
    return rows.orderByDescending(&LocationTransaction::LocationDateTime).listAsync();
}

LocationTransaction BOLocationTransaction::UpdateLocationTransaction(const LocationTransaction &locationTransaction)
{
    Database::update(locationTransaction);
    return locationTransaction;
}

QCoro::Task<LocationTransaction> BOLocationTransaction::UpdateLocationTransactionAsync(
    LocationTransaction locationTransaction)
{
    co_await DatabaseAsync::update(locationTransaction);
    co_return LocationTransaction(locationTransaction);
}

QCoro::Task<> BOLocationTransaction::RemoveLocationTransactionAsync(LocationTransaction locationTransaction)
{
    co_await DatabaseAsync::remove(locationTransaction);
}

QCoro::Task<> BOLocationTransaction::RemoveAllLocationTransactionAsync()
{
    co_await Queue().removeAsync();
}
