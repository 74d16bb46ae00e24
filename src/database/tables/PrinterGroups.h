#pragma once

#include "database/Table.h"

/// The printer groups of the packhouse system and of the coolstore system.
struct PrinterGroups {
    TABLE(PrinterGroups)
    /// The coolstore system has groups for all sites, and others for the customer labels of one.
    enum eSource { Tarsel = 1, Virelo = 2, VireloLabels = 3 };
    Q_ENUM(eSource)

    /// The device's own id; `Id` is the server's.
    AUTO_KEY(PrinterGroupID)
    FIELD(int, Id)
    FIELD(QString, Description)
    FIELD(eSource, Source, Tarsel)
};
