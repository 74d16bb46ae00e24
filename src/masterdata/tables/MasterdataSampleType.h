#pragma once

#include "database/Table.h"

struct MasterdataSampleType {
    TABLE(MasterdataSampleType)
    FIELD(int, SampleTypeID)
    FIELD(int, SampleTypeGroupID)
    FIELD(QString, Description)
    FIELD(bool, ShowDonorPallet)
    FIELD(bool, AllowUserToAlterPassFailResult)
};
