#pragma once

#include "core/records/Record.h"

namespace partner
{
/// A line of a receipt: an item and where it was put.
struct ReceiptItem {
    RECORD(ReceiptItem)
    FIELD(QString, ItemNumber, "")
    FIELD(QString, Room, "")
    FIELD(QString, Row, "")
    FIELD(QString, Position, "")
    FIELD(int, RoomId)
    FIELD(int, RowId, -1)
    FIELD(int, ColumnId)
};

/// A line of a transfer or of a return.
struct TransferItem {
    RECORD(TransferItem)
    FIELD(QString, ItemNumber, "")
    FIELD(DateTime, DateTimeScanned)
};

/// What the store answers about an item.
struct EnquiryItem {
    PLAIN_RECORD(EnquiryItem)
    FIELD(int, nRoomID)
    FIELD(int, nRowID)
    FIELD(QString, szPosition)
    FIELD(QString, szRoomCode)
    FIELD(QString, szRowCode) ///< begins with the room's code
    FIELD(int, instoreNum) ///< an elocationstatus
    FIELD(QString, szFacility)
    FIELD(QString, szDocket)
    FIELD(QString, szDocketReceiptDate)
    FIELD(QString, szOrderNumber)
    FIELD(QString, szPicklistType)
};

/// What the tiles show of it.
struct ItemFacts {
    RECORD(ItemFacts)
    FIELD(QString, Facility, "")
    FIELD(QString, Docket, "")
    FIELD(QString, ReceiptDate, "")
    FIELD(QString, OrderNumber, "")
    FIELD(QString, PickListType, "")
    FIELD(QString, LocationStatus, "")
    FIELD(QString, LocationStatusForeColor, "black")
    FIELD(QString, LocationStatusBackColor, "gainsboro")
};

enum elocationstatus { Transferred, Instore, eReturned, Unknown, None };

ItemFacts factsOf(const EnquiryItem &item);
/// A date of the store in the device's short form; as it came when it can't be read.
QString shortDateOf(const QString &text);
}
