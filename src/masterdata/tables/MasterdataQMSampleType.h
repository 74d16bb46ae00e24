#pragma once

#include "database/Table.h"

struct MasterdataQMSampleType {
    TABLE(MasterdataQMSampleType)
    FIELD(int, SampleTypeId)
    FIELD(QString, SampleTypeDescription)
    FIELD(int, SampleTypeGroupId)
    FIELD(QString, SampleTypeGroupDescription)
    FIELD(int, SampleTypeUIId)
    FIELD(QString, SampleTypeUIDescription)
    FIELD(int, SystemDataProviderId)
    FIELD(QString, SystemDataProviderName)
    FIELD(int, DataProviderDllKeyId)
    FIELD(int, SeasonId)
    FIELD(QString, SeasonCode)
    FIELD(bool, RequirePhytoBatchCode)
    FIELD(bool, ShowDonorPallet)
    FIELD(bool, AllowUserToAlterPassFailResult)
    FIELD(int, PackrunListTypeId)
    FIELD(bool, ShowPackNumber)
    FIELD(bool, RequireMobileAppToBeOnline)
    FIELD(bool, ShowSampleWeight)
    FIELD(int, PickGangFieldOption)
    FIELD(int, RoomFieldOption)
};
