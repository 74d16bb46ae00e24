/*
 * Delivers rooms and rows as two flat lists rather than as a tree. A row is tied to its room by
 * RoomID, which both types hold, so finding the rows of one room means filtering LocationRows by
 * that number. The row types stand before the container because its list fields name them.
 */
#pragma once

#include "core/records/Record.h"

// Rooms and rows in which items can be located.
namespace wire
{
struct LocationRoom {
    PLAIN_RECORD(LocationRoom)
    FIELD(int, RoomID)
    FIELD(QString, RoomCode)
    FIELD(QString, Description)
    FIELD(bool, IsRoomWarm)
    FIELD(bool, IsBinReceiptLocation)
    FIELD(int, ColumnMin)
    FIELD(int, ColumnMax)
    FIELD(QString, RoomValidHeight)
    FIELD(QString, ValidHeight)
    FIELD(int, StorageMethodID)
    FIELD(int, RoomLayoutType) ///< 0 I, 1 Z, 2 N
    FIELD(int, RoomType) ///< 0 undefined, 1 precooler, 2 coolstore, 3 repack, 4 marshalling
    FIELD(int, InventoryType) ///< 0 pallets, 1 bins, 2 both
    FIELD(double, GreenPercentage)
    FIELD(double, GoldPercentage)
    FIELD(double, RedPercentage)
};

// UseLevels is an int while UsePositions is a bool. Reading UseLevels as a flag would lose the
// difference between 1 and 2.
struct LocationRow {
    PLAIN_RECORD(LocationRow)
    FIELD(int, RowID)
    FIELD(QString, RowCode)
    FIELD(int, RoomID)
    FIELD(int, UseLevels)
    FIELD(QString, Level1)
    FIELD(QString, Level2)
    FIELD(QString, Level3)
    FIELD(bool, UsePositions)
    FIELD(int, MaxPositions)
};

struct MasterdataLocationModel {
    PLAIN_RECORD(MasterdataLocationModel)
    LIST_FIELD(wire::LocationRoom, LocationRooms)
    LIST_FIELD(wire::LocationRow, LocationRows)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
};
}
