#pragma once

#include "database/Table.h"

/// Printers that the server prints on.
struct MasterdataPrinterGroup {
    TABLE(MasterdataPrinterGroup)
    AUTO_KEY(Id)
    /// The server's id; `Id` is the device's own.
    FIELD(int, PrinterGroupId)
    FIELD(QString, Description)
    /// What the operator chose.
    FIELD(bool, IsSelected)
    /// Absent when the groups are those of the packhouse.
    FIELD(QString, CoolstoreCode)
    INDEXES({"Description"})
};
