#pragma once

#include "database/DatabaseAsync.h"
#include "masterdata/SharedLookups.h"
#include "masterdata/tables/MasterdataBinType.h"
#include "masterdata/tables/MasterdataPickingGang.h"
#include "masterdata/tables/MasterdataStorageMethod.h"

/// Finds what a receipt of field bins is filled in with.
struct BOMasterdataBinReceipts : SharedLookups {
    // Picking gangs
    static QList<MasterdataPickingGang> GetPickingGang();
    static List<MasterdataPickingGang> GetPickingGangAsync();
    /// By Lookup, without those that stand for "none": no id, or "-" or nothing as their Lookup.
    static QList<MasterdataPickingGang> GetPickingGangForProduceId(int produceId);
    static List<MasterdataPickingGang> GetPickingGangForProduceAsync(int produceId);
    static One<MasterdataPickingGang> GetPickingGangByCodeAsync(const QString &code);

    // Bin types
    static QList<MasterdataBinType> GetBinTypes();
    static List<MasterdataBinType> GetBinTypeAsync();
    /// Those with an id, by description.
    static QList<MasterdataBinType> GetBinType(int produceId);
    static List<MasterdataBinType> GetBinTypeByProduceAsync(int produceId);
    static One<MasterdataBinType> GetBinTypeByCodeAsync(const QString &code);

    // Storage methods
    static List<MasterdataStorageMethod> GetStorageMothodsAsync();
    /// By description.
    static QList<MasterdataStorageMethod> GetStorageMothods();
    static std::optional<MasterdataStorageMethod> GetStorageMothodForCode(const QString &code);

    // Trucking companies
    /// Once for each produce, whatever their roles: only Code, Description, ID and ProduceID.
    static List<MasterdataTruckCompanies> GetTruckingCompaniesAsync();
    static std::optional<MasterdataTruckCompanies> GetTruckingCompaniesByCode(const QString &code, int roleId);

    // Production facilities
    /// Be it internal or not.
    static One<MasterdataProductionFacility> GetDefaultProductionFacilityAsync();
    /// All, also those without an id.
    static List<MasterdataProductionFacility> GetProductionFacilitiesAsync();
    /// Those with an id, by description.
    static QList<MasterdataProductionFacility> GetProductionFacilities();
    static QList<MasterdataProductionFacility> GetProductionFacilitiesInternal();
    static List<MasterdataProductionFacility> GetProductionFacilitiesInternalAsync();
    /// The other internal ones.
    static List<MasterdataProductionFacility> GetProductionFacilitiesExceptAsync(int id);
    static List<MasterdataProductionFacility> GetProductionFacilitiesExcept(int id);

    /// Empties what the download of this area fills. The next one brings it again.
    static QCoro::Task<> RemoveAllMasterdataBinReceipts();
    static QCoro::Task<MasterdataVersion> UpdateMasterdataBinReceiptsHash(MasterdataVersion version)
    {
        return DatabaseAsync::UpdateMasterdataVersion(version);
    }
};
