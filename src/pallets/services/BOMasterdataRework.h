#pragma once

#include "database/Rows.h"
#include "database/tables/PrinterGroups.h"

/// Finds what the packhouse system lists for work on pallets, in the order in which it lists it.
struct BOMasterdataRework {
    /// The printer groups of the packhouse itself.
    static QCoro::Task<QList<PrinterGroups>> GetTarselPrinterGroups()
    {
        return Rows<PrinterGroups>().where(&PrinterGroups::Source, PrinterGroups::Tarsel).listAsync();
    }
};
