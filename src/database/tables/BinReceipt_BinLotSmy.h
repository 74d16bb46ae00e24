#pragma once

#include "database/Table.h"

/// How many bins of one lot stand on a docket.
struct BinReceipt_BinLotSmy {
    TABLE(BinReceipt_BinLotSmy)
    UNSENT()
    AUTO_KEY(Id)
    FIELD(int, ReceiptId)
    FIELD(QString, BinLot)
    FIELD(int, BinCount)
    FIELD(bool, EndOfMA)
    FIELD(QString, DocketNumber)
    FIELD(QString, BinTemperature)
};
