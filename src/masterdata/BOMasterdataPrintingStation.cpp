/*
 * Reads the printing stations without blocking the caller, and empties them together with their
 * drops so that neither outlives the other.
 */
#include "masterdata/BOMasterdataPrintingStation.h"

#include "database/Rows.h"
#include "masterdata/Area.h"

QCoro::Task<QList<MasterdataPrintingStation>> BOMasterdataPrintingStation::GetPrintingStationAsync()
{
    return Rows<MasterdataPrintingStation>().listAsync();
}

QCoro::Task<> BOMasterdataPrintingStation::RemoveAllMasterdataPLCNode()
{
    return emptyMasterdata({"MasterdataPrintingStation", "MasterdataPrintingStationDrop"});
}
