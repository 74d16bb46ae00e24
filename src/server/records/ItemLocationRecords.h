#pragma once

#include "core/records/Record.h"

// Where items have been put.
namespace wire
{
/// A pallet or bin put into a place. The server answers with the same records.
struct ItemLocationTransaction {
    PLAIN_RECORD(ItemLocationTransaction)
    FIELD(QString, ItemNumber)
    FIELD(QString, Room)
    FIELD(QString, Row)
    FIELD(int, Column)
    FIELD(QString, Height)
    FIELD(int, AppUserID)
    FIELD(QString, AppUser)
    FIELD(int, LocationRoomID)
    FIELD(int, LocationRowID)
    REQUIRED_FIELD(DateTime, LocationDateTime)
    REQUIRED_FIELD(DateTime, CreatedDate)
    FIELD(QString, DeviceName)
    FIELD(int, MaterialGroupID) ///< -1 for none
    FIELD(QString, SuccessfullyProcessed) ///< "Y" in the answer for one that the server has taken; sent empty
    FIELD(QString, BinSuccessfullyProcessed) ///< sent empty
    /// the queued transaction, by which its answer is found; -1 for one never queued
    FIELD(int, LocationTransactionID)
    FIELD(QString, SiteCode)
};

struct ItemLocationTransactionsModel {
    PLAIN_RECORD(ItemLocationTransactionsModel)
    LIST_FIELD(wire::ItemLocationTransaction, Items)
};
}
