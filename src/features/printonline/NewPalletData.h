#pragma once

#include "core/records/Record.h"

/// What the server says of a pallet that it has created at a drop.
struct NewPalletData {
    RECORD(NewPalletData, record::ExactNames)
    FIELD(QString, PalletNumber)
    FIELD(QString, PackCount)
};
