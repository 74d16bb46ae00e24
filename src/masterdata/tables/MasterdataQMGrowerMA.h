#pragma once

#include "database/Table.h"

/// Growers with their maturity areas and varieties.
struct MasterdataQMGrowerMA {
    TABLE(MasterdataQMGrowerMA)
    FIELD(int, SystemDataProviderId)
    FIELD(int, GrowerId)
    FIELD(QString, GrowerCode)
    FIELD(QString, GrowerName)
    FIELD(int, MaturityAreaId)
    FIELD(QString, MaturityCode)
    FIELD(QString, MaturityDescription)
    FIELD(int, VarietyId)
    FIELD(QString, VarietyCode)
    FIELD(QString, GrowerMACode)
};
