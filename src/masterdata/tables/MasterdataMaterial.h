#pragma once

#include "core/records/Record.h"

/// A material while a donor repack has it in hand.
struct MasterdataMaterial {
    RECORD(MasterdataMaterial)
    FIELD(int, ID)
    FIELD(QString, Material)
    FIELD(QString, Mnemonic)
};
