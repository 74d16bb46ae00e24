#pragma once

#include "database/Table.h"

struct PalletTemp_AirTemp {
    TABLE(PalletTemp_AirTemp)
    UNSENT()
    AUTO_KEY(Id)
    FIELD(int, HeaderId)
    /// Its number among the samples of the batch.
    FIELD(int, Sample)
    FIELD(double, AirTemperature)
};
