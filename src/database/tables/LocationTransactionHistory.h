#pragma once

#include "database/Table.h"

/// The latest moves made on this device, whether they were sent or not.
struct LocationTransactionHistory {
    TABLE(LocationTransactionHistory)
    AUTO_KEY(LocationTransactionHistoryId)
    /// The row that waited to be sent; 0 for a move that was sent at once.
    FIELD(int, LocationTransactionId)
    FIELD(QString, ItemNumber)
    FIELD(QString, Room)
    FIELD(QString, Row)
    FIELD(int, Column)
    FIELD(QString, Height)
    FIELD(int, AppUserID)
    FIELD(QString, AppUser)
    FIELD(int, LocationRoomID)
    FIELD(int, LocationRowID)
    FIELD(DateTime, LocationDateTime)
    FIELD(DateTime, CreatedDate)
    FIELD(QString, DeviceName)
    FIELD(int, MaterialGroupID)
    FIELD(QString, SiteCode)
};
