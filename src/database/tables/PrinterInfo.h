#pragma once

#include "database/Table.h"

/// A general printer of the site.
struct PrinterInfo {
    TABLE(PrinterInfo)
    AUTO_KEY(Id)
    FIELD(QString, PrinterName)
    FIELD(QString, UNCPath)
    FIELD(int, NumCopies)
    FIELD(bool, Duplex)
    /// By this number a printer is looked up.
    FIELD(int, PrinterValue)
    /// Came with a download, which the next one replaces.
    FIELD(bool, ToDelete)
};
