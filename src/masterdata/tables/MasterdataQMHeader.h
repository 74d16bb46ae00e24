#pragma once

#include "database/Table.h"

struct MasterdataQMHeader {
    TABLE(MasterdataQMHeader)
    FIELD(int, MasterDataVersion)
    FIELD(DateTime, MasterDataDate)
    FIELD(QString, AppVersion)
    FIELD(DateTime, CreatedDateTime)
    FIELD(int, CurrentFacilityId)
    FIELD(QString, FacilityCode)
    FIELD(QString, FacilityName)
    FIELD(QString, CCKHandheldC1SampleTypeId)
    FIELD(QString, CCKHandheldC2SampleTypeId)
};
