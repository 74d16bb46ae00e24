#include "database/Rows.h"
#include "database/tables/Coolstore.h"
#include "database/tables/Importer.h"
#include "database/tables/VZ_Coolstore.h"
#include "masterdata/Masterdata.h"
#include "masterdata/tables/MasterdataBinType.h"
#include "masterdata/tables/MasterdataBrenmoCoolstore.h"
#include "masterdata/tables/MasterdataBrenmoRow.h"
#include "masterdata/tables/MasterdataCoolstoreIntegration.h"
#include "masterdata/tables/MasterdataFruitGroup.h"
#include "masterdata/tables/MasterdataFruitLossCode.h"
#include "masterdata/tables/MasterdataGrader.h"
#include "masterdata/tables/MasterdataLabelIndicator.h"
#include "masterdata/tables/MasterdataMaterialGroup.h"
#include "masterdata/tables/MasterdataPackStyle.h"
#include "masterdata/tables/MasterdataPackTransferReason.h"
#include "masterdata/tables/MasterdataPalletisationPrinter.h"
#include "masterdata/tables/MasterdataPrintingStationDrop.h"
#include "masterdata/tables/MasterdataProductionFacility.h"
#include "masterdata/tables/MasterdataQCPin.h"
#include "masterdata/tables/MasterdataQMHeader.h"
#include "masterdata/tables/MasterdataSite.h"
#include "masterdata/tables/MasterdataThirdParty.h"
#include "masterdata/tables/MasterdataTruckCompanies.h"
#include "masterdata/tables/RoomMapLabelIndicator.h"
#include "support/Messages.h"
#include "support/PracticeDevice.h"

#include <gtest/gtest.h>

namespace
{
struct MasterdataMapping : testing::Test {
    PracticeDevice device;

    MasterdataMapping() { device.signIn("anna"); }

    /// Downloads an area from a server that answers this.
    template <class Download>
    static void answered(Packhouse &packhouse, const char *path, QByteArray json, Download get)
    {
        packhouse.order(QString::fromLatin1(path), Fault::answer(200, std::move(json)));
        finished(get());
    }
};
}

// Most fields keep their names. These are the others.

TEST_F(MasterdataMapping, RowsHaveTheNamesOfTheTables)
{
    finished(Masterdata::GetMaterialGroupMasterDataNoUI());
    EXPECT_EQ(*Rows<MasterdataSite>().first(),
        (MasterdataSite{.CoolstoreIntegrationId = 1,
            .MaterialGroupId = 11,
            .Code = "HARB",
            .Description = "Harbour Coolstore",
            .SupplierCode = "HFS",
            .IsExternal = false}));
    EXPECT_EQ(Rows<MasterdataMaterialGroup>().first()->LocationRoomID, 1);
    EXPECT_EQ(Rows<MasterdataMaterialGroup>().first()->LocationRowID, 0);
    EXPECT_EQ(Rows<MasterdataCoolstoreIntegration>().first()->RUZSupplierCode, "HFS");

    finished(Masterdata::GetReworkMasterData());
    EXPECT_EQ(*Rows<MasterdataPackTransferReason>().first(),
        (MasterdataPackTransferReason{
            .Id = 1, .Code = "FILL", .Description = "Fills up a pallet", .MaterialGroupId = 1}));

    finished(Masterdata::GetRoomMapMasterData());
    EXPECT_EQ(Rows<MasterdataFruitGroup>().first()->FruitGroup, "HW1CK");
    EXPECT_EQ(Rows<MasterdataPackStyle>().first()->MaterialGroup, "ZOVEVA");
    EXPECT_EQ(Rows<RoomMapLabelIndicator>().first()->Brand, "Z");

    finished(Masterdata::GetConditionCheckingMasterData());
    EXPECT_EQ(*Rows<MasterdataQCPin>().first(), (MasterdataQCPin{.QCPinID = 1, .QCName = "Quentin", .QCPin = "4711"}));
    finished(Masterdata::GetBZSamplingMasterData());
    EXPECT_EQ(Rows<MasterdataQMHeader>().first()->CCKHandheldC2SampleTypeId, "2");

    finished(Masterdata::GetPrintCustomerLabelsMasterdataNew(1, "HARB"));
    EXPECT_EQ(
        *Rows<Importer>().first(), (Importer{.ImporterID = 1, .ImporterCode = "IMP1", .ImporterDescription = "IMP1"}));
    EXPECT_EQ(Rows<Coolstore>().first()->CoolstoreDescription, "Harbour Coolstore");
}

TEST_F(MasterdataMapping, BinsAndTheirCompanies)
{
    finished(Masterdata::GetBinReceipts());
    EXPECT_EQ(Rows<MasterdataBinType>().first()->TareWeight, *Decimal::fromString(u"62.5"));
    EXPECT_EQ(*Rows<MasterdataProductionFacility>().first(),
        (MasterdataProductionFacility{.ID = 1,
            .Description = "Harbour Coolstore",
            .Code = "HARB",
            .Internal = true,
            .BinPrefix = "11",
            .IsDefault = true,
            .ProductionFacilityID = 0}));
    finished(Masterdata::GetBinTipMasterdata());
    EXPECT_EQ(Rows<MasterdataBinType>().first()->PalletTypeCode, "WOOD");
    EXPECT_EQ(Rows<MasterdataBinType>().first()->TareWeight, *Decimal::fromString(u"62.5"))
        << "although bin tip has none";
    EXPECT_EQ(Rows<MasterdataGrader>().first()->ID, 1);
    EXPECT_FALSE(Rows<MasterdataGrader>().first()->Code.isNull());
    finished(Masterdata::GetBinTransfer());
    EXPECT_EQ(Rows<MasterdataThirdParty>().first()->NSSLoadout_Location_Code, "PRES");

    answered(device.packhouse, "/api/v4/MasterdataPalletTransfer",
        R"({"hash":"1","suppliers":[],"loadoutProtocols":[],"productionFacilities":[],"externalCoolstores":[],
            "truckCompaniesList":[{"truckingCompanyRoleID":2},{"truckingCompanyRoleID":7}]})",
        &Masterdata::GetPalletTransferMasterData);
    const auto companies = Rows<MasterdataTruckCompanies>().list();
    EXPECT_EQ(companies[0].TruckingCompanyRoleCode, "Pallets");
    EXPECT_EQ(companies[1].TruckingCompanyRoleCode, "7");
}

TEST_F(MasterdataMapping, WhatTheServerLeavesOutOrWritesWider)
{
    answered(device.packhouse, "/api/v4/MasterdataCustomEnvelope",
        R"({"hash":"1","materialGroups":[{}],"truckingCompanies":[],
            "coolstores":[{"materialGroupCodes":["A","B"],"coolstoreId":null},{"coolstoreId":4}]})",
        &Masterdata::GetCustomEnvelopeMasterData);
    const auto coolstores = Rows<VZ_Coolstore>().list();
    EXPECT_EQ(coolstores[0].MaterialGroupCodesCsv, "A,B");
    EXPECT_EQ(coolstores[0].CoolstoreId, 0);
    EXPECT_FALSE(coolstores[1].MaterialGroupCodesCsv.isNull());

    QByteArray rework = "{\"hash\":\"1\"";
    for (const char *list :
        {"packManufacturers", "marketHolds", "marketers", "reworkTeams", "brands", "subBrands", "validBrands",
            "customerLabels", "packLabels", "packIndicators", "trialPackIndicators", "plants", "conditioningIndicators",
            "temperatureIndicators", "fruitLossReasons", "palletBases", "packTransferReasons"})
        rework += QByteArray(",\"") + list + "\":[]";
    rework += R"(,"labelIndicators":[{"produceId":4294967303}],"fruitLossCodes":[{"lossCodeId":5}]})";
    answered(device.packhouse, "/api/v4/Masterdata/MasterdataRework", rework,
        [] { return Masterdata::GetReworkMasterData(); });
    EXPECT_EQ(Rows<MasterdataLabelIndicator>().first()->ProduceId, 7);
    EXPECT_EQ(Rows<MasterdataFruitLossCode>().first()->LossCodeId, 5);
}

TEST_F(MasterdataMapping, ThePartnersTextsAreNumbersAndFlags)
{
    finished(Masterdata::GetBrenmoMasterdata());
    EXPECT_EQ(*Rows<MasterdataBrenmoCoolstore>().first(),
        (MasterdataBrenmoCoolstore{.Id = 0,
            .Site = "HARB",
            .Description = "Harbour Coolstore",
            .MaterialGroupID = 1,
            .CoolstoreIntegrationID = 1}));
    const auto rows = Rows<MasterdataBrenmoRow>().list();
    ASSERT_EQ(rows.size(), 4);
    EXPECT_TRUE(rows[0].UseLevels && rows[0].UsePositions && !rows[1].UseLevels);
    EXPECT_EQ(rows[0].MaxPositions, 12);

    for (const char *broken :
        {R"("usePositions":"1","maxPositions":"3")", R"("usePositions":"True","maxPositions":"")"}) {
        device.packhouse.order("/api/v4/Masterdata/MasterdataBrenmo",
            Fault::answer(200,
                QByteArray(R"({"hash":"2","coolstores":[],"facilities":[],"produces":[],"rooms":[],"rows":[
                    {"id":"1","locationRoomID":"1","useLevels":"1",)")
                    + broken + "}]}"));
        EXPECT_TRUE(failure(Masterdata::GetBrenmoMasterdata()).contains("stands where"));
        EXPECT_EQ(Rows<MasterdataBrenmoRow>().list(), rows);
    }
}

TEST_F(MasterdataMapping, StationsOfTheGraderLineBringTheirDrops)
{
    const QString path = "/api/v4/MasterdataPrintingStation/GetMasterdataPrintingStations";
    finished(Masterdata::GetPalletisationPrinterMasterdata());
    EXPECT_EQ(Rows<MasterdataPalletisationPrinter>().first()->PalletisationPrinterCode, "LINE1");
    finished(Masterdata::GetPrintingStationMasterdata());
    const auto drops = Rows<MasterdataPrintingStationDrop>().list();
    EXPECT_EQ(Rows<MasterdataPrintingStationDrop>().where(&MasterdataPrintingStationDrop::PrintingStationId, 1).list(),
        (QList<MasterdataPrintingStationDrop>{{.PrintingStationId = 1, .DropId = 3, .DropCode = "D3"},
            {.PrintingStationId = 1, .DropId = 4, .DropCode = "D4"}}));
    device.packhouse.order(path, Fault::answer(200, R"([{"printingStationId":1,"dropInfo":{"x":"D1"}}])"));
    finished(Masterdata::GetPrintingStationMasterdata());
    EXPECT_EQ(Rows<MasterdataPrintingStationDrop>().list(), drops);
}
