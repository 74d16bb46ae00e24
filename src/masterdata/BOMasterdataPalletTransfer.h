#pragma once

#include "masterdata/SharedLookups.h"
#include "masterdata/tables/MasterdataExternalCoolstore.h"
#include "masterdata/tables/MasterdataSupplier.h"

/// Finds who sends, carries and receives the pallets of a transfer.
struct BOMasterdataPalletTransfer : SharedLookups {
    /// By code.
    static QList<MasterdataProductionFacility> GetProductionFacilities();

    static QList<MasterdataSupplier> GetSuppliers();
    static List<MasterdataSupplier> GetSuppliersAsync();
    static std::optional<MasterdataSupplier> GetSupplierBySupplierCode(const QString &code);
    static One<MasterdataSupplier> GetSupplierBySupplierCodeAsync(const QString &code);

    /// The first one, whatever its role.
    static std::optional<MasterdataTruckCompanies> GetDefaultTruckCompany();
    static std::optional<MasterdataTruckCompanies> GetTruckCompanyByTruckCode(const QString &truckCode);
    static One<MasterdataTruckCompanies> GetTruckCompanyByTruckCodeAsync(const QString &truckCode);

    /// By code. IsExternal is not read.
    static QList<MasterdataExternalCoolstore> GetExternalCoolstore();
    static List<MasterdataExternalCoolstore> GetExternalCoolstoreAsync();
    /// Without the one that the pallets come from, and those without a code. None when the source is absent.
    static QList<MasterdataExternalCoolstore> GetExternalCoolstoreExSource(const QString &sourceSiteCode);
    static List<MasterdataExternalCoolstore> GetExternalCoolstoreExSourceAsync(const QString &sourceSiteCode);

    /// Empties what the download of this area fills. The next one brings it again.
    static QCoro::Task<> RemoveAllMasterdatPalletTransfer();
};
