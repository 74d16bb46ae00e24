/*
 * Connects the queue of location moves with those who want it sent: the background task, a single
 * pallet, the whole queue, or a list that has just come in. Each picks its moves by a query and
 * leaves the work to LocationSender::send, which returns a failure as text. The callers differ in
 * what they do with that text: drop it, throw it or turn it into a bool. Pages are told by
 * messages once the sender is back.
 */
#include "core/pages/Messages.h"
#include "core/text/Utils.h"
#include "database/BOBackGroundTaskLogger.h"
#include "device/DeviceState.h"
#include "locations/BOLocationTransaction.h"
#include "locations/LocationSender.h"
#include "server/BOTaskAutoProcess.h"
#include "settings/SettingsUtils.h"

namespace
{
const BOTaskAutoProcess::Queue locationQueue(&BOLocationTransaction::TaskAutoProcessAsync);

LocationTransaction moveOf(const wire::ItemLocationTransaction &item, const QString &backEnd)
{
    LocationTransaction move(backEnd);
    move.ItemNumber = item.ItemNumber;
    move.Room = item.Room;
    move.Row = item.Row;
    move.Column = item.Column;
    move.Height = item.Height;
    move.DeviceName = item.DeviceName;
    move.AppUser = item.AppUser;
    move.AppUserID = item.AppUserID;
    move.MaterialGroupID = item.MaterialGroupID;
    // Both times are set to the present; those that the item brings along aren't used.
    move.LocationDateTime = move.CreatedDate = DateTime::now();
    return move;
}
}

QString BOLocationTransaction::CurrentBackEnd()
{
    return Utils::currentBackend();
}

QCoro::Task<> BOLocationTransaction::TaskAutoProcessAsync(QString backend)
{
    if (!DeviceState::instance().isNetworkAvaiable())
        co_return;
    Messages::send("LocTransStartSending");
    try {
        // The returned failure isn't looked at, so "LocTransSent" means that the run is over and
        // not that everything arrived. The catch lets the end message go out too, to match the
        // start message.
        co_await LocationSender::send(
            Queue().where(&LocationTransaction::RetryAttempts, Queue::Is::Less, Settings::TaskTimerMaxRetries()),
            backend);
        Messages::send("LocTransSent");
    } catch (...) {
        BOBackGroundTaskLogger::SaveErrorLogMessage(std::current_exception());
    }
    Messages::send("LocTransEndSending");
}

QCoro::Task<> BOLocationTransaction::SendUnsentLocationTransactionForPalletAsync(
    QString palletNo, bool isShowErrorToUser)
{
    // Refused moves are left out here, while SendAllUnsentLocationTransactionsAsync offers them
    // again.
    const QString failure = co_await LocationSender::send(
        Queue().where(&LocationTransaction::ItemNumber, palletNo).where(&LocationTransaction::IsRefused, false),
        CurrentBackEnd());
    Messages::send("LocTransSent");
    if (!failure.isNull() && isShowErrorToUser)
        throw Exception(Utils::GetFirstPartOfTheErrorMessage(failure));
}

QCoro::Task<> BOLocationTransaction::SendAllUnsentLocationTransactionsAsync()
{
    const QString failure = co_await LocationSender::send(Queue(), CurrentBackEnd());
    Messages::send("LocTransSent");
    if (!failure.isNull())
        throw Exception(Utils::GetFirstPartOfTheErrorMessage(failure));
}

QCoro::Task<bool> BOLocationTransaction::SendTransNowThenAddIfFailed(
    wire::ItemLocationTransactionsModel listTrans, QString backEnd)
{
    QList<LocationTransaction> moves;
    QStringList items;
    for (const wire::ItemLocationTransaction &item : listTrans.Items) {
        moves << moveOf(item, backEnd);
        items << item.ItemNumber;
    }
    // Stored in one transaction before anything is sent, so the moves are in the queue whatever
    // becomes of the connection.
    co_await DatabaseAsync::write([moves] {
        Transaction transaction;
        for (LocationTransaction move : moves)
            AddLocationTransaction(move);
        transaction.commit();
    });
    // True without a network as well, since the moves are stored and wait for a later run.
    if (!DeviceState::instance().isNetworkAvaiable())
        co_return true;
    const QString failure = co_await LocationSender::send(
        Queue().whereIn(&LocationTransaction::ItemNumber, items).where(&LocationTransaction::IsRefused, false),
        backEnd);
    Messages::send("LocTransSent");
    // Also true when the server refused a move or another run was at work, as send() returns a
    // null text for both.
    co_return failure.isNull();
}
