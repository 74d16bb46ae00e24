#pragma once

#include "database/Table.h"

/// How often one defect was counted in a sample.
struct QMSampleItemTransaction {
    TABLE(QMSampleItemTransaction)
    UNSENT("IsSent = 0")
    AUTO_KEY(SampleItemId)
    FIELD(int, QMSampleId)
    FIELD(int, DefectId)
    FIELD(int, DefectQty)
    FIELD(DateTime, CreatedDate)
    FIELD(QUuid, SampleId)
    FIELD(bool, IsSent)
};
