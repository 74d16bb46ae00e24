#pragma once

#include "database/Table.h"

/// A bin that was scanned onto a docket.
struct BinReceipt_Bin {
    TABLE(BinReceipt_Bin)
    UNSENT()
    AUTO_KEY(Id)
    FIELD(int, ReceiptId)
    FIELD(QString, BinLot)
    FIELD(QString, BinNumber)
    FIELD(DateTime, PickDate)
    FIELD(QString, Room)
    FIELD(QString, Row)
    FIELD(QString, BinType)
    FIELD(QString, PickGang)
    FIELD(QString, StorageMethod)
    FIELD(bool, ToBeProcessed)
};
