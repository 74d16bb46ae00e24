#pragma once

#include "database/Table.h"

/// The rooms in which pallet temperatures are taken.
struct MasterdataCoolstoreRoom {
    TABLE(MasterdataCoolstoreRoom)
    FIELD(int, ID)
    FIELD(QString, RoomCode)
    FIELD(bool, IsRoomWarm)
    FIELD(bool, IsBinReceiptLocation)
    FIELD(QString, RoomDescription)
    FIELD(int, RoomType)
    INDEXES({"RoomCode"})

    Q_PROPERTY(QString RoomCodeDescription READ getRoomCodeDescription)
    QString getRoomCodeDescription() const { return RoomCode + ' ' + RoomDescription; }
};
