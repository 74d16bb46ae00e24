#pragma once

#include "core/records/Record.h"

/// An air temperature on the screen, not saved yet.
struct PalletTemperature_ScannedAirTemperature {
    RECORD(PalletTemperature_ScannedAirTemperature)
    FIELD(int, Sample)
    FIELD(double, AirTemperature)
};

/// A pallet's temperatures on the screen, not saved yet.
struct PalletTemperature_ScannedPallet {
    RECORD(PalletTemperature_ScannedPallet)
    FIELD(QString, PalletNumber)
    OPTIONAL_FIELD(double, Internal)
    OPTIONAL_FIELD(double, External)
    FIELD(DateTime, CreatedDateTime)
    FIELD(QString, LocationRow)
    FIELD(QString, LocationColumn)
    FIELD(QString, LocationHeight)
};
