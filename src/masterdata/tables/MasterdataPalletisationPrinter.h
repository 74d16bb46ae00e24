#pragma once

#include "database/Table.h"

struct MasterdataPalletisationPrinter {
    TABLE(MasterdataPalletisationPrinter)
    FIELD(int, PalletisationPrinterId)
    FIELD(QString, PalletisationPrinterCode)
};
