#pragma once

#include "database/Table.h"

struct MasterdataReasonForSprayByCrop {
    TABLE(MasterdataReasonForSprayByCrop)
    FIELD(int, ReasonForSprayId)
    FIELD(QString, ReasonForSprayDescription)
    FIELD(int, CropId)
};
