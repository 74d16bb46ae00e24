#pragma once

#include "core/records/Record.h"

/// One pack or grower line that is moved between pallets.
struct Line {
    RECORD(Line)
    FIELD(QString, Packrun)
    FIELD(QString, Grower)
    FIELD(int, Packs)
    FIELD(int, Fruit)
    FIELD(int, TotalFruit)
    FIELD(QString, GrowerLineTransactionID)
    FIELD(bool, ToMove)
    FIELD(QString, PackNumber)
    FIELD(int, SeqNo)
    FIELD(QString, SourcePalletNumber)
    /// The packs that belong to the line.
    LIST_FIELD(QString, PackNumberList)
    FIELD(QString, OKUntilDate)
    FIELD(QString, PalletNumber)
};
