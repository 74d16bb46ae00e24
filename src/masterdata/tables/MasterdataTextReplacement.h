#pragma once

#include "database/Table.h"

/// What to read in place of a text.
struct MasterdataTextReplacement {
    TABLE(MasterdataTextReplacement)
    KEY(int, TextReplacementId)
    FIELD(QString, In)
    FIELD(QString, Out)
};
