/*
 * Reads rooms, rows and pending moves from the device's tables. Rooms and rows are turned into the
 * CSRoom and CSRow that the map works with, while moves are handed on as they are stored.
 */
#include "features/roommap/data/BORoomMap.h"

#include "database/Rows.h"
#include "locations/BOMasterdataLocation.h"
#include "masterdata/tables/MasterdataLocationRow.h"
#include "masterdata/tables/MasterdataStorageMethod.h"
#include "pallets/header/FirstWith.h"

// Rooms are sorted by plain string comparison, without a locale. The lookup of the method also
// filters: a room whose StorageMethodID finds none is skipped.
QCoro::Task<QList<CSRoom>> BORoomMap::GetCSRoomsAsync(QString site)
{
    const auto methods = co_await Rows<MasterdataStorageMethod>().listAsync();
    auto known = co_await BOMasterdataLocation::GetLocationRoomsAsync(site);
    std::ranges::stable_sort(known, {}, &MasterdataLocationRoom::RoomCode);
    QList<CSRoom> rooms;
    for (const MasterdataLocationRoom &room : std::as_const(known))
        if (const auto method = firstWith(methods, &MasterdataStorageMethod::VireloID, room.StorageMethodID))
            rooms << CSRoom{
                room.RoomID, room.RoomCode, room.Description, room.RoomLayoutType, room.InventoryType, method->Code};
    co_return QList<CSRoom>(rooms);
}

QCoro::Task<QList<CSRow>> BORoomMap::GetCSRowsForRoom(CSRoom room)
{
    // The room is captured by value, as the job may outlast this call.
    return inBackground([room] {
        using Row = MasterdataLocationRow;
        QList<CSRow> rows;
        for (const Row &row : Rows<Row>().where(&Row::RoomID, room.RoomID).orderBy(&Row::RowCode).list())
            rows << CSRow{room.RoomCode, row.RowCode, row.UseLevels, row.Level1, row.Level2, row.Level3,
                row.UsePositions, row.MaxPositions};
        return rows;
    });
}

// A move counts as under way while it is neither processed nor refused.
QCoro::Task<QList<LocationTransaction>> BORoomMap::GetMovesUnderWay()
{
    using Move = LocationTransaction;
    return Rows<Move>()
        .where(&Move::System, Utils::currentSystem())
        .where(&Move::SuccessfullyProcessed, false)
        .where(&Move::IsRefused, false)
        .orderBy(&Move::LocationTransactionId)
        .listAsync();
}
