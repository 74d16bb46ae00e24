#pragma once

#include "database/tables/HarvestBin.h"
#include "database/tables/HarvestBinPicker.h"

/// A harvest bin with everyone who filled it.
struct HarvestBinDetailModel : HarvestBin {
    QList<HarvestBinPicker> Pickers;
};
