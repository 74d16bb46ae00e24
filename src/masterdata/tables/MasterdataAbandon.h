#pragma once

#include "core/records/Record.h"

/// A choice of the fruit loss page.
struct MasterdataAbandon {
    RECORD(MasterdataAbandon)
    FIELD(QString, Code)
    FIELD(QString, Description)
};
