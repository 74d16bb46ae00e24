/*
 * Lists the rooms in which pallet temperatures can be taken, with their type, limits and storage
 * method, in one container record.
 */
#pragma once

#include "core/records/Record.h"

// Rooms whose pallets are measured.
namespace wire
{
// Overlaps with LocationRoom, but the key is called Id here and RoomID there. A row can carry a
// DeletedDate, so being in the list does not by itself show that a room is still in use.
struct CoolstoreRoom {
    PLAIN_RECORD(CoolstoreRoom)
    FIELD(int, Id)
    FIELD(QString, RoomCode)
    FIELD(bool, IsRoomWarm)
    FIELD(bool, IsBinReceiptLocation)
    FIELD(QString, RoomDescription)
    FIELD(int, RoomType)
    FIELD(int, ProductionFacilityID)
    FIELD(QString, ProductionFacility)
    FIELD(int, MaxPalletCapacity)
    FIELD(int, MaxInPalletPerDay)
    FIELD(int, RoomLayoutType)
    FIELD(DateTime, DeletedDate)
    FIELD(int, ColumnMin)
    FIELD(int, ColumnMax)
    FIELD(QString, ValidHeight)
    FIELD(int, StorageMethodID)
    FIELD(QString, StorageMethod)
};

struct MasterdataPalletTemperatureModel {
    PLAIN_RECORD(MasterdataPalletTemperatureModel)
    LIST_FIELD(wire::CoolstoreRoom, CoolstoreRooms)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
};
}
