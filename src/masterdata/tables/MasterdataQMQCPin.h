#pragma once

#include "database/Table.h"

/// Who may take fruit quality samples.
struct MasterdataQMQCPin {
    TABLE(MasterdataQMQCPin)
    FIELD(int, QualityControlUserId)
    FIELD(QString, QcName)
    FIELD(bool, IsZeriraQualified)
    FIELD(QString, Zapid)
    FIELD(QString, Barcode)
    FIELD(int, AppUserId)
    FIELD(int, FacilityId)
};
