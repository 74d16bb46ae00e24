#pragma once

#include "database/tables/LocationTransaction.h"
#include "masterdata/tables/MasterdataLocationRoom.h"
#include "masterdata/tables/MasterdataLocationRow.h"

#include <QCoroTask>

#include <optional>

/// Where an item is put. Pages that know only the codes write `{.room = "LOST", .level = "B"}`.
struct ItemPlace {
    QString room = "";
    QString row = "";
    int column = 0;
    QString level = "";
    int roomId = 0;
    int rowId = 0;

    /// With the codes and numbers of the masterdata.
    static ItemPlace of(const MasterdataLocationRoom &room, const std::optional<MasterdataLocationRow> &row = {},
        int column = 0, const QString &level = "");
};

/// The one way in which a page books an item to a place:
///
///     co_await LocationMoves::save(LocationMoves::of(number, ItemPlace::of(room, row, column, level), groupId));
///     // on disk: now the operator may hear it
namespace LocationMoves
{
/// By the signed-in operator on this device, at the site in use. It was made when they scanned, typed or tapped what
/// the job that runs now comes of, however long that has waited.
LocationTransaction of(const QString &item, const ItemPlace &place, int materialGroupId = -1);
/// Whether both bring the same item to the same place.
bool isSame(const LocationTransaction &a, const LocationTransaction &b);

/// Ends when the move is on disk, and lets the counters know. None is older than the one before it on this device.
/// Throws when it can't be stored, or lacks item or room.
QCoro::Task<> store(LocationTransaction move);
/// Sends what waits of this item, where there is a network, and never throws: the task timer sends what is left. It
/// doesn't wait for a run that is at work already, which takes the item along. True when the server has taken or
/// refused all of it.
QCoro::Task<bool> send(QString item);
/// Stores the move, and lets it be sent while the operator goes on.
QCoro::Task<> save(LocationTransaction move);
}
