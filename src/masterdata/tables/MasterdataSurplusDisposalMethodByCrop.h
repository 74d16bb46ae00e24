#pragma once

#include "database/Table.h"

struct MasterdataSurplusDisposalMethodByCrop {
    TABLE(MasterdataSurplusDisposalMethodByCrop)
    FIELD(int, SurplusDisposalMethodId)
    FIELD(QString, SurplusDisposalMethodDescription)
    FIELD(int, CropId)
};
