/*
 * Holds one pallet's temperatures and place, tied to its batch by HeaderId. Either temperature may
 * be absent, which is not the same as zero.
 */
#pragma once

#include "database/Table.h"

struct PalletTemp_Pallets {
    TABLE(PalletTemp_Pallets)
    UNSENT()
    AUTO_KEY(Id)
    FIELD(int, HeaderId)
    FIELD(QString, PalletNumber)
    OPTIONAL_FIELD(double, ExternalTemperature)
    OPTIONAL_FIELD(double, InternalTemperature)
    FIELD(QString, LocationRow)
    FIELD(QString, LocationColumn)
    FIELD(QString, LocationHeight)
    FIELD(DateTime, CreatedDateTime)
};
