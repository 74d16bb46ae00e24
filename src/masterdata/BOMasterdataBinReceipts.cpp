/*
 * Reads from the device's tables what a bin receipt chooses from, either as lists or as a single
 * row by its code. The helpers at the top hold the filter and order of the selection lists, so
 * that the direct and the Async variant of a method can't drift apart. Other methods read a table
 * whole or add conditions of their own. Removal goes through emptyMasterdata, which concerns the
 * hashes of other areas as well.
 */
#include "masterdata/BOMasterdataBinReceipts.h"

#include "masterdata/Area.h"
#include "masterdata/FirstByCode.h"

namespace
{
// Gangs without a Lookup drop out along with those that have "-", since a comparison with null is
// not true in SQL.
Rows<MasterdataPickingGang> gangsOf(int produceId)
{
    return Rows<MasterdataPickingGang>()
        .where(&MasterdataPickingGang::ID, FilterArguments::Is::More, 0)
        .where(&MasterdataPickingGang::ProduceID, produceId)
        .where(&MasterdataPickingGang::Lookup, FilterArguments::Is::Not, "-")
        .orderBy(&MasterdataPickingGang::Lookup);
}

Rows<MasterdataBinType> binTypesOf(int produceId)
{
    return Rows<MasterdataBinType>()
        .where(&MasterdataBinType::PalletTypeID, FilterArguments::Is::More, 0)
        .where(&MasterdataBinType::ProduceID, produceId)
        .orderBy(&MasterdataBinType::PalletTypeDescription);
}

// Gives a query that hasn't run yet, so that a caller can narrow it further, as
// GetProductionFacilitiesInternal does.
Rows<MasterdataProductionFacility> listedFacilities()
{
    return Rows<MasterdataProductionFacility>()
        .where(&MasterdataProductionFacility::ID, FilterArguments::Is::More, 0)
        .orderBy(&MasterdataProductionFacility::Description);
}
}

// Neither filtered nor sorted: gangs of all produce are in it, also those that gangsOf leaves out.
QList<MasterdataPickingGang> BOMasterdataBinReceipts::GetPickingGang()
{
    return Rows<MasterdataPickingGang>().list();
}

QCoro::Task<QList<MasterdataPickingGang>> BOMasterdataBinReceipts::GetPickingGangAsync()
{
    return Rows<MasterdataPickingGang>().listAsync();
}

QList<MasterdataPickingGang> BOMasterdataBinReceipts::GetPickingGangForProduceId(int produceId)
{
    return gangsOf(produceId).list();
}

QCoro::Task<QList<MasterdataPickingGang>> BOMasterdataBinReceipts::GetPickingGangForProduceAsync(int produceId)
{
    return gangsOf(produceId).listAsync();
}

QCoro::Task<std::optional<MasterdataPickingGang>> BOMasterdataBinReceipts::GetPickingGangByCodeAsync(
    const QString &code)
{
    // Searches the gangs of all produce, and without the filter of gangsOf, so a gang can be found
    // here that the selection list doesn't offer.
    return firstByCodeAsync(&MasterdataPickingGang::Code, code);
}

QList<MasterdataBinType> BOMasterdataBinReceipts::GetBinTypes()
{
    return Rows<MasterdataBinType>().list();
}

QCoro::Task<QList<MasterdataBinType>> BOMasterdataBinReceipts::GetBinTypeAsync()
{
    return Rows<MasterdataBinType>().listAsync();
}

// A list in spite of its name: the bin types of one produce, whereas GetBinTypes gives the whole
// table.
QList<MasterdataBinType> BOMasterdataBinReceipts::GetBinType(int produceId)
{
    return binTypesOf(produceId).list();
}

QCoro::Task<QList<MasterdataBinType>> BOMasterdataBinReceipts::GetBinTypeByProduceAsync(int produceId)
{
    return binTypesOf(produceId).listAsync();
}

QCoro::Task<std::optional<MasterdataBinType>> BOMasterdataBinReceipts::GetBinTypeByCodeAsync(const QString &code)
{
    return firstByCodeAsync(&MasterdataBinType::PalletTypeCode, code);
}

// Has no order of its own, unlike GetStorageMothods, which sorts by description.
QCoro::Task<QList<MasterdataStorageMethod>> BOMasterdataBinReceipts::GetStorageMothodsAsync()
{
    return Rows<MasterdataStorageMethod>().listAsync();
}

QList<MasterdataStorageMethod> BOMasterdataBinReceipts::GetStorageMothods()
{
    return Rows<MasterdataStorageMethod>().orderBy(&MasterdataStorageMethod::Description).list();
}

std::optional<MasterdataStorageMethod> BOMasterdataBinReceipts::GetStorageMothodForCode(const QString &code)
{
    return firstByCode(&MasterdataStorageMethod::Code, code);
}

QCoro::Task<QList<MasterdataTruckCompanies>> BOMasterdataBinReceipts::GetTruckingCompaniesAsync()
{
    // Grouping merges rows that differ only in other columns, such as the role, and MIN(_rowid_)
    // keeps the order of first appearance. If rows 1 and 3 are company A with two roles and row 2
    // is company B, the result is A, B. The role isn't selected, so it can't be relied on in these
    // records.
    return inBackground([] {
        return Database::query<MasterdataTruckCompanies>(
            "SELECT Code, Description, ID, ProduceID FROM MasterdataTruckCompanies "
            "GROUP BY Code, Description, ID, ProduceID ORDER BY MIN(_rowid_)");
    });
}

std::optional<MasterdataTruckCompanies> BOMasterdataBinReceipts::GetTruckingCompaniesByCode(
    const QString &code, int roleId)
{
    // The role is part of the search, because one company can have a row for each of its roles.
    return firstByCode(&MasterdataTruckCompanies::Code, code,
        Rows<MasterdataTruckCompanies>().where(&MasterdataTruckCompanies::TruckingCompanyRoleID, roleId));
}

QCoro::Task<std::optional<MasterdataProductionFacility>> BOMasterdataBinReceipts::GetDefaultProductionFacilityAsync()
{
    // Nothing when no facility is marked as default; callers must allow for that.
    return Rows<MasterdataProductionFacility>().where(&MasterdataProductionFacility::IsDefault, true).firstAsync();
}

QCoro::Task<QList<MasterdataProductionFacility>> BOMasterdataBinReceipts::GetProductionFacilitiesAsync()
{
    return Rows<MasterdataProductionFacility>().listAsync();
}

QList<MasterdataProductionFacility> BOMasterdataBinReceipts::GetProductionFacilities()
{
    return listedFacilities().list();
}

QList<MasterdataProductionFacility> BOMasterdataBinReceipts::GetProductionFacilitiesInternal()
{
    return listedFacilities().where(&MasterdataProductionFacility::Internal, true).list();
}

QCoro::Task<QList<MasterdataProductionFacility>> BOMasterdataBinReceipts::GetProductionFacilitiesInternalAsync()
{
    // Runs the direct method in the background, so filter and order are the same in both.
    return inBackground(&GetProductionFacilitiesInternal);
}

QCoro::Task<QList<MasterdataProductionFacility>> BOMasterdataBinReceipts::GetProductionFacilitiesExceptAsync(int id)
{
    // With internal facilities 1, 2 and 3, the id 2 leaves 1 and 3. This doesn't build on
    // listedFacilities: there is no sorting, and facilities without a positive id aren't left out.
    return Rows<MasterdataProductionFacility>()
        .where(&MasterdataProductionFacility::ID, FilterArguments::Is::Not, id)
        .where(&MasterdataProductionFacility::Internal, true)
        .listAsync();
}

// Also has to be awaited, though its name lacks the Async: it only passes the call on.
QCoro::Task<QList<MasterdataProductionFacility>> BOMasterdataBinReceipts::GetProductionFacilitiesExcept(int id)
{
    return GetProductionFacilitiesExceptAsync(id);
}

QCoro::Task<> BOMasterdataBinReceipts::RemoveAllMasterdataBinReceipts()
{
    // The tables are named as text, which the compiler can't check against the record types. A
    // renamed table has to be changed here, too.
    return emptyMasterdata(
        {"MasterdataStorageMethod", "MasterdataBinType", "MasterdataProductionFacility", "MasterdataTarselSetting",
            "MasterdataProductionFacilityToProduce", "MasterdataTruckCompanies", "MasterdataPickingGang"});
}
