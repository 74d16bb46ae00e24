/*
 * Reads the customer pallet bases sorted by code and empties the five tables of this area.
 */
#include "masterdata/BOMasterdataPalletLoadPreload.h"

#include "database/Rows.h"
#include "masterdata/Area.h"

QList<MasterdataCustomerPalletBase> BOMasterdataPalletLoadPreload::GetCustomerPalletBases()
{
    return Rows<MasterdataCustomerPalletBase>().orderBy(&MasterdataCustomerPalletBase::Code).list();
}

QCoro::Task<> BOMasterdataPalletLoadPreload::RemoveAllMasterdatPalletLoadPreload()
{
    // All but the last are emptied for pallet transfers too.
    return emptyMasterdata({"MasterdataSupplier", "MasterdataLoadoutProtocols", "MasterdataTruckCompanies",
        "MasterdataProductionFacility", "MasterdataCustomerPalletBase"});
}
