/*
 * Reads truck companies, loadout protocols and production facilities back out of the local tables.
 * Each Async form hands its plain form to inBackground, so the two give the same rows and a query
 * is changed in one place.
 */
#include "masterdata/SharedLookups.h"

#include "database/Rows.h"

QList<MasterdataTruckCompanies> SharedLookups::GetTruckingCompaniesByRoleID(int roleID)
{
    return Rows<MasterdataTruckCompanies>()
        .where(&MasterdataTruckCompanies::TruckingCompanyRoleID, roleID)
        .orderBy(&MasterdataTruckCompanies::Description)
        .list();
}

QCoro::Task<QList<MasterdataTruckCompanies>> SharedLookups::GetTruckingCompaniesByRoleIDAsync(int roleID)
{
    return inBackground([roleID] { return GetTruckingCompaniesByRoleID(roleID); });
}

QList<MasterdataTruckCompanies> SharedLookups::GetTruckingCompanies()
{
    // A company may have a row for each role; grouping folds them, and the smallest _rowid_
    // decides the place. Rows 3 and 7 of one company become one entry, standing where row 3 did.
    return Database::query<MasterdataTruckCompanies>("SELECT Code, Description, ID FROM MasterdataTruckCompanies "
                                                     "GROUP BY Code, Description, ID ORDER BY MIN(_rowid_)");
}

QList<MasterdataLoadoutProtocols> SharedLookups::GetLoadoutProtocols()
{
    return Rows<MasterdataLoadoutProtocols>().orderBy(&MasterdataLoadoutProtocols::Code).list();
}

QCoro::Task<QList<MasterdataLoadoutProtocols>> SharedLookups::GetLoadoutProtocolsAsync()
{
    return inBackground(&GetLoadoutProtocols);
}

std::optional<MasterdataProductionFacility> SharedLookups::GetDefaultProductionFacility()
{
    // Both flags must hold: a default facility that is not internal is passed over, and the result
    // is then empty.
    return Rows<MasterdataProductionFacility>()
        .where(&MasterdataProductionFacility::IsDefault, true)
        .where(&MasterdataProductionFacility::Internal, true)
        .first();
}
