/*
 * Describes a docket with its scanned pallets, and an item with the place it is stored in.
 */
#pragma once

#include "core/records/Record.h"

// Dockets of the logistics partner's store.
namespace wire
{
struct TransferItem {
    PLAIN_RECORD(TransferItem)
    FIELD(QString, ItemNumber)
    FIELD(DateTime, DateTimeScanned)
};

// DocketDate is text while the scan times of the pallets are DateTime, so parse it before
// comparing the two.
struct GetBrenmoNextFreeValidDocketReturnData {
    PLAIN_RECORD(GetBrenmoNextFreeValidDocketReturnData)
    LIST_FIELD(wire::TransferItem, Pallets)
    FIELD(int, ProduceId)
    FIELD(QString, CoolstoreCode)
    FIELD(QString, TruckNumber)
    FIELD(QString, DocketDate)
    FIELD(QString, DocketNumber)
    FIELD(QString, ErrorMessage)
    FIELD(bool, Result)
};

// Room and row are held as text and as id; set both together.
struct ReceiptItem {
    PLAIN_RECORD(ReceiptItem)
    FIELD(QString, ItemNumber)
    FIELD(QString, Room)
    FIELD(QString, Row)
    FIELD(QString, Position)
    FIELD(bool, Selected)
    FIELD(int, RoomId)
    FIELD(int, RowId)
    FIELD(int, ColumnId)
};
}
