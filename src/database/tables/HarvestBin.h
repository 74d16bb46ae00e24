#pragma once

#include "database/Table.h"

/// A field bin as it is filled at harvest.
struct HarvestBin {
    TABLE(HarvestBin)
    AUTO_KEY(Id)
    FIELD(int, BinTypeId)
    FIELD(QString, BinNumber)
    FIELD(int, OrchardId)
    FIELD(int, BlockId)
    FIELD(int, PickId)
    FIELD(DateTime, PickDate)
    FIELD(bool, TruckSubmission)
    FIELD(int, VarietyId)
    FIELD(bool, Complete)
    FIELD(int, UnitsPerBin)
};
