/*
 * Reads the three selection lists for custom envelopes, each sorted by the database, and empties
 * their tables together.
 */
#include "masterdata/BOMasterdataCustomEnvelope.h"

#include "database/Rows.h"
#include "masterdata/Area.h"

QCoro::Task<QList<VZ_MaterialGroup>> BOMasterdataCustomEnvelope::GetMaterialGroupsAsync()
{
    return Rows<VZ_MaterialGroup>().orderBy(&VZ_MaterialGroup::MaterialGroupCode).listAsync();
}

QCoro::Task<QList<VZ_Coolstore>> BOMasterdataCustomEnvelope::GetCoolstoresAsync()
{
    return Rows<VZ_Coolstore>().orderBy(&VZ_Coolstore::CoolstoreDescription).listAsync();
}

QCoro::Task<QList<VZ_TruckingCompany>> BOMasterdataCustomEnvelope::GetTruckingCompaniesAsync()
{
    return Rows<VZ_TruckingCompany>().orderBy(&VZ_TruckingCompany::TruckingCompanyDescription).listAsync();
}

QCoro::Task<> BOMasterdataCustomEnvelope::RemoveAllMasterdataCustomEnvelope()
{
    // This resets the stored hashes of all areas, so the others are downloaded whole again the
    // next time, too.
    return emptyMasterdata({"VZ_Coolstore", "VZ_TruckingCompany", "VZ_MaterialGroup"});
}
