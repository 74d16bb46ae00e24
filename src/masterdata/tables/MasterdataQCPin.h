#pragma once

#include "database/Table.h"

/// Who may check conditions.
struct MasterdataQCPin {
    TABLE(MasterdataQCPin)
    FIELD(int, QCPinID)
    FIELD(QString, QCName)
    /// What the user types to be known.
    FIELD(QString, QCPin)
    INDEXES({"QCPin"})
};
