#include "database/Rows.h"
#include "masterdata/BOMasterdataBinReceipts.h"
#include "masterdata/BOMasterdataPalletLoadPreload.h"
#include "masterdata/BOMasterdataPalletTemperature.h"
#include "masterdata/BOMasterdataPalletTransfer.h"
#include "masterdata/BOMasterdataPrintingStation.h"
#include "masterdata/BOMasterdataPrintOnline.h"
#include "masterdata/Masterdata.h"
#include "support/Messages.h"
#include "support/PracticeDevice.h"

namespace
{
using Receipts = BOMasterdataBinReceipts;
using Transfer = BOMasterdataPalletTransfer;
using PrintOnline = BOMasterdataPrintOnline;

struct AreaLookup : testing::Test {
    PracticeDevice device;

    template <class T> static void store(QList<T> rows) { Database::insertAll(rows); }
    template <class T> static std::string codes(const QList<T> &rows, QString T::*code = &T::Code)
    {
        QStringList all;
        for (const T &row : rows)
            all << row.*code;
        return all.join(' ').toStdString();
    }
    template <class T> static std::string codes(QCoro::Task<QList<T>> rows) { return codes(finished(std::move(rows))); }
};
}

TEST_F(AreaLookup, AProduceIsOfferedOnlyItsOwnRealGangsAndBinTypes)
{
    store<MasterdataPickingGang>({{1, "b", "bees", 1}, {2, "none", "-", 1}, {3, "W", "Wasps", 1}, {0, "0", "Zero", 1},
        {4, "other", "Ants", 2}, {5, "--", "--", 1}, {6, {}, {}, 1}});
    EXPECT_EQ(codes(Receipts::GetPickingGangForProduceAsync(1)), "-- W b");
    EXPECT_EQ(Receipts::GetPickingGang().size(), 7);
    EXPECT_EQ(finished(Receipts::GetPickingGangByCodeAsync({})).value().ID, 6);
    EXPECT_FALSE(finished(Receipts::GetPickingGangByCodeAsync("B")));

    store<MasterdataBinType>({{1, "W", "Wood", {}, 1}, {0, "N", "None", {}, 1}, {2, "P", "Plastic", {}, 1}, {3, "A"}});
    EXPECT_EQ(codes(Receipts::GetBinType(1), &MasterdataBinType::PalletTypeCode), "P W");
    EXPECT_FALSE(finished(Receipts::GetBinTypeByCodeAsync({})));
}

TEST_F(AreaLookup, TheDefaultFacilityIsTheFirstInternalOne)
{
    store<MasterdataProductionFacility>({{1, "Yonder", "EXT", false, {}, true}, {2, "Mill", "M", true, {}, true},
        {3, "Barn", "Z", true, {}, true}, {0, "All", "ALL", true}});
    EXPECT_EQ(Receipts::GetDefaultProductionFacility().value().ID, 2);
    EXPECT_EQ(finished(Receipts::GetDefaultProductionFacilityAsync()).value().ID, 1);
    EXPECT_EQ(codes(Receipts::GetProductionFacilities()), "Z M EXT");
    EXPECT_EQ(codes(Receipts::GetProductionFacilitiesInternalAsync()), "Z M");
    EXPECT_EQ(codes(Receipts::GetProductionFacilitiesExcept(2)), "Z ALL");
    EXPECT_EQ(codes(Transfer::GetProductionFacilities()), "ALL EXT M Z");
}

TEST_F(AreaLookup, ACompanyOfTwoRolesIsInBothListsAndOnceAmongAll)
{
    store<MasterdataTruckCompanies>({{1, "Z", "Zed", "11", 1, 1}, {1, "Z", "Zed", "12", 1, 2},
        {2, "A", "Abel", "13", 1, 2}, {2, "A", "Abel", "13", 2, 3}});
    EXPECT_EQ(codes(Receipts::GetTruckingCompaniesByRoleIDAsync(1)), "Z");
    EXPECT_EQ(codes(Transfer::GetTruckingCompaniesByRoleIDAsync(2)), "A Z");
    EXPECT_EQ(codes(Transfer::GetTruckingCompanies()), "Z A");
    EXPECT_EQ(codes(Receipts::GetTruckingCompaniesAsync()), "Z A A");
    EXPECT_EQ(Receipts::GetTruckingCompaniesByCode("Z", 2).value().TruckCompanyNumber, QString("12"));
}

TEST_F(AreaLookup, PalletsAreNotSentToWhereTheyComeFrom)
{
    store<MasterdataExternalCoolstore>({{1, "South", "S", true, "SUP"}, {2, "North", "N"}, {3, "Nameless"}});
    EXPECT_EQ(codes(Transfer::GetExternalCoolstoreAsync()), " N S");
    const auto others = finished(Transfer::GetExternalCoolstoreExSourceAsync("N"));
    ASSERT_EQ(codes(others), "S");
    EXPECT_EQ(others[0].SupplierCode, QString("SUP"));
}

TEST_F(AreaLookup, DropsHangOnGradersAndGradersOnFacilities)
{
    store<MasterdataGrader>({{0, "Any", "0", 1}, {1, "Small", "S", 1}, {2, "Large", "L", 1}, {3, "Other", "O", 2}});
    store<MasterdataGraderDrop>({{1, "b", "b", 1}, {2, "B", "B", 1}, {3, "a", "a", 1}, {4, "A", "A", 2}});
    EXPECT_EQ(codes(PrintOnline::GetGradersByProductionFacilityIDAsync(1)), "L S");
    EXPECT_EQ(codes(PrintOnline::GetGraderDropsByGraderID(1)), "B a b");
    Settings::setStickyGraderID(9);
    Settings::setStickyGraderDropID(4);
    EXPECT_FALSE(PrintOnline::GetStickyGrader());
    EXPECT_EQ(finished(PrintOnline::GetStickyGraderDropAsync()).value().GraderID, 2);
}

TEST_F(AreaLookup, WhatWasEmptiedComesBackWithTheNextDownloadOfAnyAreaThatBringsIt)
{
    device.signIn("anna");
    finished(Masterdata::GetPalletTransferMasterData());
    const std::string suppliers = codes(Transfer::GetSuppliers());
    ASSERT_NE(suppliers, "");
    for (const auto empty : {&Transfer::RemoveAllMasterdatPalletTransfer,
             &BOMasterdataPalletLoadPreload::RemoveAllMasterdatPalletLoadPreload}) {
        finished(empty());
        EXPECT_EQ(codes(Transfer::GetSuppliers()), "");
        finished(Masterdata::GetPalletTransferMasterData());
        EXPECT_EQ(codes(Transfer::GetSuppliers()), suppliers);
    }

    finished(Masterdata::GetBinReceipts());
    finished(Receipts::RemoveAllMasterdataBinReceipts());
    EXPECT_TRUE(Receipts::GetBinTypes().isEmpty() && Receipts::GetPickingGang().isEmpty());
    finished(Masterdata::GetBinReceipts());
    EXPECT_FALSE(Receipts::GetBinTypes().isEmpty() || Receipts::GetPickingGang().isEmpty());

    finished(Masterdata::GetPrintOnlineMasterdata());
    finished(Masterdata::GetPrintingStationMasterdata());
    ASSERT_FALSE(PrintOnline::GetGraderDrops().isEmpty());
    ASSERT_FALSE(finished(BOMasterdataPrintingStation::GetPrintingStationAsync()).isEmpty());
    finished(PrintOnline::RemoveAllPrintOnlineMasterdata());
    finished(BOMasterdataPrintingStation::RemoveAllMasterdataPLCNode());
    EXPECT_TRUE(PrintOnline::GetGraderDrops().isEmpty());
    EXPECT_TRUE(finished(BOMasterdataPrintingStation::GetPrintingStationAsync()).isEmpty());
}

TEST_F(AreaLookup, TheDefaultTemperatureRoomIsTheServersFirstAndOnlyOneListIsSorted)
{
    using Rooms = BOMasterdataPalletTemperature;
    constexpr auto code = &MasterdataCoolstoreRoom::RoomCode;
    store<MasterdataCoolstoreRoom>({{1, "R2"}, {2, "R10"}, {3, "R1"}});
    EXPECT_EQ(codes(Rooms::GetCoolstoreRooms(), code), "R1 R10 R2");
    EXPECT_EQ(codes(finished(Rooms::GetCoolstoreRoomsAsync()), code), "R2 R10 R1");
    EXPECT_EQ(Rooms::GetDefaultCoolstoreRoom().value().ID, 1);
    EXPECT_EQ(Rooms::GetCoolstoreRoomByCode("R1").value().ID, 3);
    EXPECT_FALSE(Rooms::GetCoolstoreRoomByCode("r1"));
    finished(Rooms::RemoveAllMasterdatPalletTemperature());
    EXPECT_FALSE(finished(Rooms::GetDefaultCoolstoreRoomAsync()));
}
