#pragma once

#include "core/records/Record.h"

// Holds that can be set on a pallet.
namespace wire
{
struct InternalHolds {
    PLAIN_RECORD(InternalHolds)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(bool, IsBlocked)
};

struct MasterdataPalletInternalHoldsModel {
    PLAIN_RECORD(MasterdataPalletInternalHoldsModel)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
    LIST_FIELD(wire::InternalHolds, InternalHolds)
};
}
