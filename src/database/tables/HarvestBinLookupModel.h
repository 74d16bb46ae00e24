#pragma once

#include "core/records/Record.h"

/// A harvest bin as a list shows it.
struct HarvestBinLookupModel {
    RECORD(HarvestBinLookupModel)
    FIELD(QString, BinNumber)
    FIELD(DateTime, PickDate)
    FIELD(QString, OrchardName)
    FIELD(QString, BlockCode)
    FIELD(QString, PickDescription)
    FIELD(QString, StaffFirstName)
    FIELD(QString, StaffLastName)
    FIELD(QString, StaffNames)
    FIELD(bool, Complete)
};
