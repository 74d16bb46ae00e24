#pragma once

#include "database/Table.h"

struct MasterdataSurplusDisposal {
    TABLE(MasterdataSurplusDisposal)
    FIELD(int, SurplusDisposalId)
    FIELD(QString, SurplusDisposalName)
    FIELD(int, ExternalSprayDiarySystemId)
};
