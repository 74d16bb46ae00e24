#include "features/binreceipt/BinReceiptLists.h"

#include "database/Rows.h"
#include "locations/BOMasterdataLocation.h"
#include "pallets/header/FirstWith.h"

QCoro::Task<BinReceiptLists> BinReceiptLists::read()
{
    return inBackground([] {
        return BinReceiptLists{Rows<MasterdataProductionFacility>().list(), Rows<MasterdataTruckCompanies>().list(),
            Rows<MasterdataPickingGang>().list(), Rows<MasterdataBinType>().list(),
            BOMasterdataLocation::GetLocationRooms(), Rows<MasterdataLocationRow>().list()};
    });
}

std::optional<MasterdataProductionFacility> BinReceiptLists::GetProductionFacilityForCode(const QString &code) const
{
    return firstWith(facilities, &MasterdataProductionFacility::Code, code);
}

std::optional<MasterdataTruckCompanies> BinReceiptLists::GetTruckCoForCode(const QString &code) const
{
    return firstWith(truckingCompanies, &MasterdataTruckCompanies::Code, code);
}

std::optional<MasterdataPickingGang> BinReceiptLists::GetPickGangForCodeAndProduceId(
    const QString &lookup, int produceId) const
{
    const auto ofProduce = allWith(gangs, &MasterdataPickingGang::ProduceID, produceId);
    return firstWith(ofProduce, &MasterdataPickingGang::Lookup, lookup);
}

std::optional<MasterdataBinType> BinReceiptLists::GetBinTypeForCode(const QString &code) const
{
    return firstWith(binTypes, &MasterdataBinType::PalletTypeCode, code);
}
