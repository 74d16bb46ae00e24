#pragma once

#include "database/Table.h"

/// The printer groups of the packhouse system and of the coolstore system.
struct PrinterGroups {
    TABLE(PrinterGroups)
    enum eSource { Tarsel = 1, Virelo = 2 };
    Q_ENUM(eSource)

    /// The device's own id; `Id` is the server's.
    AUTO_KEY(PrinterGroupID)
    FIELD(int, Id)
    FIELD(QString, Description)
    FIELD(eSource, Source, Tarsel)
};
