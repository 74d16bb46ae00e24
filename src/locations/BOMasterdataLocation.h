#pragma once

#include "database/MasterdataVersion.h"
#include "database/Rows.h"
#include "masterdata/tables/MasterdataLocationRoom.h"
#include "masterdata/tables/MasterdataLocationRow.h"
#include "pallets/locations/SitePrefixModel.h"
#include "settings/CurrentSystem.h"

/// The rooms of the coolstore and their rows, as they were downloaded last. Codes are compared exactly, and the first
/// row that matches counts; where nothing does there is none. Rooms for a picker come without those that have no
/// number.
///
/// Another site has a C1 too: the rooms are always those of the operator's site, and there are none until that site's
/// were downloaded once.
class BOMasterdataLocation
{
    using Room = MasterdataLocationRoom;
    using Row = MasterdataLocationRow;
    using Is = FilterArguments::Is;

public:
    static QList<Room> GetLocationRooms() { return here(numberedRooms().list()); }
    static QList<Room> GetLocationRoomsForBinReceiptLocation() { return here(receiptRooms().list()); }
    /// Only rooms that have rows, in the order of the device's language.
    static QList<Room> GetLocationRoomsWithRows();
    static std::optional<Room> GetLocationRoomForRoomId(int roomId) { return firstHere(room(roomId)); }
    static std::optional<Room> GetLocationRoomForRoomCode(const QString &code) { return firstHere(room(code)); }
    /// The room that the settings name for warm pallets.
    static std::optional<Room> GetWarmAreaRoom() { return GetLocationRoomForRoomId(Settings::StickyWarmAreaRoomID()); }
    static QList<Row> GetLocationRows() { return Rows<Row>().list(); }
    static QList<Row> GetLocationRowsForRoomId(int roomId) { return rowsOf(roomId).list(); }
    static std::optional<Row> GetLocationRowForRowId(int rowId) { return row(rowId).first(); }
    /// In any room; a room's own rows are found by GetLocationRowForRowCodeAndRoomIdAsync.
    static std::optional<Row> GetLocationRowForRowCode(const QString &code)
    {
        return Rows<Row>().where(&Row::RowCode, code).first();
    }
    /// What can stand before a room's code: nothing, or the kind of site.
    static QList<SitePrefixModel> GetPrefixSiteCodes();

    /// All rooms, also those without a number, in the server's order. The room map looks at other sites, too.
    static QCoro::Task<QList<Room>> GetLocationRoomsAsync(QString site = Utils::ownSite())
    {
        return inBackground([site] { return at(site, Rows<Room>().list()); });
    }
    static QCoro::Task<QList<Room>> GetLocationRoomsForBinReceiptLocationAsync()
    {
        return inBackground(&GetLocationRoomsForBinReceiptLocation);
    }
    static QCoro::Task<std::optional<Room>> GetLocationRoomByRoomCodeAsync(QString code)
    {
        return inBackground([code] { return GetLocationRoomForRoomCode(code); });
    }
    static QCoro::Task<std::optional<Room>> GetLocationRoomForRoomIdAsync(int roomId)
    {
        return inBackground([roomId] { return GetLocationRoomForRoomId(roomId); });
    }
    static QCoro::Task<QList<Row>> GetLocationRowsAsync() { return Rows<Row>().listAsync(); }
    static QCoro::Task<QList<Row>> GetLocationRowsForRoomIdAsync(int roomId) { return rowsOf(roomId).listAsync(); }
    static QCoro::Task<std::optional<Row>> GetLocationRowForRowIdAsync(int rowId)
    {
        return row(rowId).orderBy(&Row::RowCode).firstAsync();
    }
    static QCoro::Task<std::optional<Row>> GetLocationRowForRowCodeAndRoomIdAsync(QString code, int roomId)
    {
        return rowsOf(roomId).where(&Row::RowCode, code).firstAsync();
    }

    /// Both tables or none.
    static QCoro::Task<> RemoveAllMasterdataLocations();
    static QCoro::Task<int> SaveMasterdataLocationRoomsAsync(QList<Room> rooms)
    {
        return DatabaseAsync::SaveMasterdataAsync(rooms);
    }
    static QCoro::Task<int> SaveMasterdataLocationRowsAsync(QList<Row> rows)
    {
        return DatabaseAsync::SaveMasterdataAsync(rows);
    }
    static QCoro::Task<MasterdataVersion> UpdateMasterdataLocationsHash(MasterdataVersion version)
    {
        return DatabaseAsync::UpdateMasterdataVersion(version);
    }

private:
    /// Only those of this site, unless nobody knows whose they are.
    static QList<Room> at(const QString &site, QList<Room> rooms)
    {
        rooms.removeIf(
            [&](const Room &room) { return !room.SiteCode.isEmpty() && !site.isEmpty() && room.SiteCode != site; });
        return rooms;
    }
    static QList<Room> here(const QList<Room> &rooms) { return at(Utils::ownSite(), rooms); }
    static std::optional<Room> firstHere(const Rows<Room> &rooms)
    {
        const QList<Room> found = here(rooms.list());
        return found.isEmpty() ? std::nullopt : std::optional(found.first());
    }

    static Rows<Room> numberedRooms()
    {
        return Rows<Room>().where(&Room::RoomID, Is::More, 0).orderBy(&Room::RoomCode);
    }
    static Rows<Room> receiptRooms() { return numberedRooms().where(&Room::IsBinReceiptLocation, true); }
    static Rows<Room> room(int roomId) { return Rows<Room>().where(&Room::RoomID, roomId); }
    static Rows<Room> room(const QString &code) { return Rows<Room>().where(&Room::RoomCode, code); }
    static Rows<Row> rowsOf(int roomId) { return Rows<Row>().where(&Row::RoomID, roomId); }
    static Rows<Row> row(int rowId) { return Rows<Row>().where(&Row::RowID, rowId); }
};
