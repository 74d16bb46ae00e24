#pragma once

#include "database/Table.h"

/// Bin card numbers that the server granted for a bin lot, and how far they are printed. There is a row for each of its
/// production areas; what concerns the whole lot is the same in all of them.
struct GrowerBinPrint {
    TABLE(GrowerBinPrint)
    AUTO_KEY(Id)
    FIELD(QString, GrowerCode)
    FIELD(QString, MaturityAreaCode)
    FIELD(QString, BinLotCode)
    /// A single blank when the lot has none.
    FIELD(QString, ProductionArea)
    FIELD(QString, VarietyCode)
    FIELD(QString, GrowingMethodCode)
    FIELD(DateTime, DateRequested)
    FIELD(int, CardsRequested)
    /// The next card to print for the lot.
    FIELD(int, CardsStartRange)
    /// Those of this production area.
    FIELD(int, CardsPrinted)
    FIELD(int, CardsPrintedByBinLot)
};
