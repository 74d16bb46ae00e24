/*
 * Answers the lookups of a pallet transfer from the local tables. Suppliers and truck companies
 * are found by code through the shared helpers, while external coolstores are read with SQL
 * written out here. Their Async forms run the blocking form in the background, so each query
 * exists once.
 */
#include "masterdata/BOMasterdataPalletTransfer.h"

#include "masterdata/Area.h"
#include "masterdata/FirstByCode.h"

QList<MasterdataProductionFacility> BOMasterdataPalletTransfer::GetProductionFacilities()
{
    return Rows<MasterdataProductionFacility>().orderBy(&MasterdataProductionFacility::Code).list();
}

QList<MasterdataSupplier> BOMasterdataPalletTransfer::GetSuppliers()
{
    return Rows<MasterdataSupplier>().list();
}

QCoro::Task<QList<MasterdataSupplier>> BOMasterdataPalletTransfer::GetSuppliersAsync()
{
    return Rows<MasterdataSupplier>().listAsync();
}

std::optional<MasterdataSupplier> BOMasterdataPalletTransfer::GetSupplierBySupplierCode(const QString &code)
{
    return firstByCode(&MasterdataSupplier::Code, code);
}

QCoro::Task<std::optional<MasterdataSupplier>> BOMasterdataPalletTransfer::GetSupplierBySupplierCodeAsync(
    const QString &code)
{
    return firstByCodeAsync(&MasterdataSupplier::Code, code);
}

std::optional<MasterdataTruckCompanies> BOMasterdataPalletTransfer::GetDefaultTruckCompany()
{
    // No order and no filter is set, so the choice follows the order of the rows; empty when the
    // table is.
    return Rows<MasterdataTruckCompanies>().first();
}

std::optional<MasterdataTruckCompanies> BOMasterdataPalletTransfer::GetTruckCompanyByTruckCode(const QString &truckCode)
{
    return firstByCode(&MasterdataTruckCompanies::Code, truckCode);
}

QCoro::Task<std::optional<MasterdataTruckCompanies>> BOMasterdataPalletTransfer::GetTruckCompanyByTruckCodeAsync(
    const QString &truckCode)
{
    return firstByCodeAsync(&MasterdataTruckCompanies::Code, truckCode);
}

QList<MasterdataExternalCoolstore> BOMasterdataPalletTransfer::GetExternalCoolstore()
{
    // The columns are named one by one, here and in the query without the source, so a new column
    // has to be added to both to be read.
    return Database::query<MasterdataExternalCoolstore>(
        "SELECT ID, Code, Description, SupplierCode FROM MasterdataExternalCoolstore ORDER BY Code");
}

QCoro::Task<QList<MasterdataExternalCoolstore>> BOMasterdataPalletTransfer::GetExternalCoolstoreAsync()
{
    return inBackground(&GetExternalCoolstore);
}

QList<MasterdataExternalCoolstore> BOMasterdataPalletTransfer::GetExternalCoolstoreExSource(
    const QString &sourceSiteCode)
{
    // In SQL a comparison with NULL is never true. With the codes A, B and NULL, the source A
    // leaves only B.
    return Database::query<MasterdataExternalCoolstore>(
        "SELECT ID, Code, Description, SupplierCode FROM MasterdataExternalCoolstore WHERE Code != ? ORDER BY Code",
        sourceSiteCode);
}

QCoro::Task<QList<MasterdataExternalCoolstore>> BOMasterdataPalletTransfer::GetExternalCoolstoreExSourceAsync(
    const QString &sourceSiteCode)
{
    // The lambda copies the code, as the caller's text may be gone by the time it runs.
    return inBackground([=] { return GetExternalCoolstoreExSource(sourceSiteCode); });
}

QCoro::Task<> BOMasterdataPalletTransfer::RemoveAllMasterdatPalletTransfer()
{
    // Four of these tables are emptied for pallet loads too; only the last belongs to transfers
    // alone.
    return emptyMasterdata({"MasterdataSupplier", "MasterdataLoadoutProtocols", "MasterdataTruckCompanies",
        "MasterdataProductionFacility", "MasterdataExternalCoolstore"});
}
