#pragma once

#include "database/Table.h"

struct MasterdataQMGrader {
    TABLE(MasterdataQMGrader)
    KEY(QUuid, GraderId)
    FIELD(QString, GraderCode)
    FIELD(QString, GraderDescription)
    FIELD(int, FacilityId)
};
