/*
 * Empties the one table that the rooms for temperatures are read from.
 */
#include "masterdata/BOMasterdataPalletTemperature.h"

#include "masterdata/Area.h"

QCoro::Task<> BOMasterdataPalletTemperature::RemoveAllMasterdatPalletTemperature()
{
    return emptyMasterdata({"MasterdataCoolstoreRoom"});
}
