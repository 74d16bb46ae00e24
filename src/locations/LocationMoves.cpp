/*
 * Builds moves of items to places, writes them to the local queue and starts sending them. of()
 * only fills a move in memory, store() checks it, puts its time in order and writes it, and send()
 * brings the waiting moves of one item to the server. save() joins the last two: it waits for the
 * write but not for the network.
 */
#include "locations/LocationMoves.h"

#include "core/async/AboutScan.h"
#include "core/errors/Exception.h"
#include "core/pages/Messages.h"
#include "device/DeviceInfo.h"
#include "device/DeviceState.h"
#include "locations/BOLocationTransaction.h"

/// After that of the move before it, and never in the future: jobs of two pages may end in another order than they were
/// begun, and a clock may be set back.
static DateTime timeInOrder(DateTime made)
{
    static DateTime last;
    const DateTime next = last + std::chrono::milliseconds(1);
    // With the last move at 10:00:05.000, one made at 10:00:03 gets 10:00:05.001. The cap at the
    // present is applied last, so it wins over the order when the clock has been set back.
    return last = std::min(std::max(made, next), DateTime::now());
}

ItemPlace ItemPlace::of(const MasterdataLocationRoom &room, const std::optional<MasterdataLocationRow> &row, int column,
    const QString &level)
{
    return {room.RoomCode, row ? row->RowCode : "", column, level, room.RoomID, row ? row->RowID : 0};
}

LocationTransaction LocationMoves::of(const QString &item, const ItemPlace &place, int materialGroupId)
{
    LocationTransaction move(BOLocationTransaction::CurrentBackEnd());
    move.ItemNumber = item;
    move.Room = place.room;
    move.Row = place.row;
    move.Column = place.column;
    move.Height = place.level;
    move.LocationRoomID = place.roomId;
    move.LocationRowID = place.rowId;
    move.MaterialGroupID = materialGroupId;
    move.DeviceName = DeviceInfo::current().name;
    move.AppUserID = Settings::CurrentUser().Id;
    move.LocationDateTime = AboutScan::timeOfStep();
    move.CreatedDate = DateTime::now();
    return move;
}

// Compares the codes and not the masterdata ids, so a place given by codes alone equals the same
// one from the masterdata. Time, operator and material group don't count.
bool LocationMoves::isSame(const LocationTransaction &a, const LocationTransaction &b)
{
    return std::tie(a.ItemNumber, a.Room, a.Row, a.Column, a.Height)
        == std::tie(b.ItemNumber, b.Room, b.Row, b.Column, b.Height);
}

QCoro::Task<> LocationMoves::store(LocationTransaction move)
{
    // Checked before timeInOrder, so that a rejected move doesn't shift the time of the next one.
    if (move.ItemNumber.trimmed().isEmpty() || move.Room.trimmed().isEmpty())
        throw Exception("A location can't be saved without its item and its room.");
    move.LocationDateTime = timeInOrder(move.LocationDateTime);
    co_await BOLocationTransaction::AddLocationTransactionAsync(move);
    Messages::send("OnRefreshTransaction");
}

QCoro::Task<bool> LocationMoves::send(QString item)
{
    if (!DeviceState::instance().isNetworkAvaiable())
        co_return false;
    try {
        co_await BOLocationTransaction::SendUnsentLocationTransactionForPalletAsync(item, false);
        // The queue itself tells how it went, as the call above swallows a returned failure when
        // its flag is false. Moves that another run has yet to send still count as waiting.
        const int waiting = co_await Rows<LocationTransaction>()
                                .where(&LocationTransaction::ItemNumber, item)
                                .where(&LocationTransaction::System, Utils::currentSystem())
                                .where(&LocationTransaction::SuccessfullyProcessed, false)
                                .where(&LocationTransaction::IsRefused, false)
                                .countAsync();
        co_return waiting == 0;
    } catch (...) {
        reportError("SendLocation", std::current_exception());
        co_return false;
    }
}

QCoro::Task<> LocationMoves::save(LocationTransaction move)
{
    co_await store(move);
    // Reached only when store() didn't throw. The lambda holds its own copy of the number, as move
    // may be gone before the sending ends.
    launch(nullptr, [item = move.ItemNumber]() -> QCoro::Task<> { co_await send(item); });
}
