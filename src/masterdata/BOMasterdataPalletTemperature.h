#pragma once

#include "database/Rows.h"
#include "masterdata/tables/MasterdataCoolstoreRoom.h"

/// Finds the rooms that come with the masterdata for temperatures.
class BOMasterdataPalletTemperature
{
    using Room = MasterdataCoolstoreRoom;

public:
    static std::optional<Room> GetCoolstoreRoomByCode(const QString &code)
    {
        return Rows<Room>().where(&Room::RoomCode, code).first();
    }
    /// The one that the server has named first.
    static std::optional<Room> GetDefaultCoolstoreRoom() { return Rows<Room>().first(); }
    static QCoro::Task<std::optional<Room>> GetDefaultCoolstoreRoomAsync() { return Rows<Room>().firstAsync(); }
    /// By code.
    static QList<Room> GetCoolstoreRooms() { return Rows<Room>().orderBy(&Room::RoomCode).list(); }
    /// In the server's order.
    static QCoro::Task<QList<Room>> GetCoolstoreRoomsAsync() { return Rows<Room>().listAsync(); }

    /// Empties what the download of this area fills. The next one brings it again.
    static QCoro::Task<> RemoveAllMasterdatPalletTemperature();
};
