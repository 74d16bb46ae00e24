#pragma once

#include "core/records/Record.h"

/// A pack graphic while packs are changed or transferred.
struct MasterdataPackGraphic {
    RECORD(MasterdataPackGraphic)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
};
