// One season: the fruit of three bins from Fernbank Orchard, from the truck that brings it to the truck that takes it
// to the ship. Anna does every job on the way, by keys and taps, and after each one asks the enquiry where things
// stand. With QUORVEL_PICTURES set there is a picture of every station.

#include "Season.h"

#include "features/printonline/PrintOnlineViewModel.h"
#include "packhouse/areas/bins/FieldBins.h"
#include "packhouse/areas/loading/Envelopes.h"
#include "packhouse/areas/Temperatures.h"
#include "support/Signing.h"

namespace
{
using Tile = PermissionTypeEnum;

const QString docket = "170100";
const QStringList bins{"2911000101", "2911000102", "2911000103"}; // a bin's number begins with its lot
const QString packrun = "29111";
const QString donor = "22000011";
const QStringList donorPacks{"22000011000001", "22000011000002"};
const QString envelope = "150011"; // a charter that waits for one pallet
constexpr int packsOnAPallet = 20, fruitInAPack = 33;

struct Season : SeasonFixture {
    QStringList packs;
    QString pallet;
    /// What has become of the pallet so far. Each station changes its part, and the enquiry has to say all of it.
    Standing truth;

    QString palletLabel() const { return "009421234567" + pallet; }
    void scanEnvelope() { scan("4010000" + envelope + "00"); }

    void theBinsArrive()
    {
        goTo(Tile::BinReceipts);
        scanAll({"D" + docket, "TVALE"});
        choose("ddlSite", "Harbour Coolstore");
        enter("numSpinerQty", "3");
        tap("btnSaveHeader");
        scan("GG1");
        choose("ddlBinType", "Wooden bin");
        choose("ddlRoom", "YARD - Bin yard");
        choose("ddlRow", "2");
        scanAll(bins);
        takePicture("bins-received");
        tap("btnSaveDocket");
        tap("lblBatchAll");
        tap("btnSend");
        EXPECT_EQ(alert().message, "Bins receipted: 3");

        for (const QString &bin : bins)
            EXPECT_EQ(enquireBin(bin), "docket 170100, lot 2911, at YARD-2");
    }

    void theyAreTippedOntoTheGrader()
    {
        goTo(Tile::BinTip);
        choose("cboSite", "Harbour Coolstore");
        choose("cmbGrader", "Grader of Harbour Coolstore");
        tap("btnPackruns");
        choose("cmbPackrun", packrun);
        scanAll(bins);
        EXPECT_EQ(rows("gridBins").size(), 3);
        takePicture("bins-tipped");

        for (const QString &bin : bins)
            EXPECT_EQ(enquireBin(bin), "docket 170100, lot 2911, in no room");
    }

    /// The only station without a page: the grader tells the packhouse system itself what it has packed.
    void theGraderPacksTheirFruit()
    {
        const auto data = books();
        for (int made = 0; made < packsOnAPallet; ++made)
            packs << data->addLoosePack(packrun, data->material("710001"), fruitInAPack).number;
    }

    void thePacksAreStackedOnAPallet()
    {
        goTo(Tile::CreatePalletBase);
        choose("cmbPrinterGroup", "Harbour Coolstore packhouse printers");
        choose("cmbSite", "Harbour Coolstore");
        choose("cmbGrader", "Grader of Harbour Coolstore");
        choose("cmbDrop", "Drop 1");
        tap("btnCreatePallet");
        pallet = viewModel<PrintOnlineViewModel>().getPalletData();
        scanAll(packs);
        EXPECT_TRUE(shows("20 of 20"));
        takePicture("pallet-stacked");
        tap("Print Base Label");

        truth = {.owner = "packhouse", .lines = {"20 packs of 29111 from G101"}};
        EXPECT_EQ(enquire(pallet), truth);
    }

    void itIsCardedAndHandedToTheCoolstore()
    {
        goTo(Tile::PalletValidation);
        choose("ddlProductionFacility", "HARB - Harbour Coolstore");
        choose("cmbPrinterGroup", "Harbour Coolstore packhouse printers");
        enter("txtReference", "4711");
        scan(palletLabel());
        tap("imgPrinter");
        scanAll({packs.first(), pallet}); // is the new card on the right pallet?
        takePicture("pallet-carded");
        tap("Transfer to Coolstore");
        EXPECT_EQ(notice(), "Transfer to the coolstore successfully");

        truth.owner = "coolstore";
        EXPECT_EQ(enquire(pallet), truth);
    }

    void aForkliftPutsItAway()
    {
        goTo(Tile::Locations);
        scanAll({palletLabel(), "R-Z16", "W-A", "C-6", "LM"});
        takePicture("put-away");

        truth.location = "Z16-A-6-M";
        EXPECT_EQ(enquire(pallet), truth);
    }

    void theRoomMapShowsItThere()
    {
        goTo(Tile::RoomMap);
        choose("lstCSRooms", "Z16");
        tap("rowA");
        holdPlace("A/6/M");
        EXPECT_TRUE(shows(pallet));
        takePicture("on-the-room-map");
        tap("PopupCancel");
        back(); // from the row to the room

        EXPECT_EQ(enquire(pallet), truth);
    }

    void itsTemperatureIsTaken()
    {
        goTo(Tile::PalletTemperature);
        choose("ddlCoolstoreRoom", "Z16 - Main store");
        enter("txtAirTemperature", "0.4");
        tap("Pallet/Location");
        scan(palletLabel());
        type("txtInternal", "0.8");
        type("txtExternal", "0.5");
        tap("btnAddPallet");
        takePicture("temperature");
        tap("btnSave");
        EXPECT_EQ(alert().message, "Saved successfully");
        tap("btnSendAll");
        EXPECT_EQ(alert().message, "Pallet Temperature has been sent successfully");

        EXPECT_EQ(enquire(pallet), truth);
    }

    void beginAConditionCheck()
    {
        goTo(Tile::ConditionCheck);
        choose("cboSampleTeam", "Early shift");
        choose("cboSampleTypeGroup", "Storage");
        choose("cboSampleType", "Condition check");
        enter("txtReference", "4712");
        enter("txtQCPin", "4711");
        scan(palletLabel());
    }

    void aConditionCheckFindsRot()
    {
        beginAConditionCheck();
        choose("cmbSampleSize", "100");
        choose("cmbDefectGroup", "Inside");
        choose("cmbDefect", "Rot");
        tap("btnPlus5");
        tap("btnFail");
        takePicture("condition-failed");
        tap("btnSave");
        EXPECT_EQ(alert().message, "Transaction for Grower Line G101 successful.");

        truth.condition = "F";
        EXPECT_EQ(enquire(pallet), truth);
    }

    void twoRottenPacksAreThrownOut()
    {
        goTo(Tile::DonorRepack);
        choose("cboReworkTeam", "Harbour day team");
        enter("txtReferenceNo", "4713");
        scan(palletLabel());
        scanAll(packs.last(2));
        choose("cboLossCode", "ROT");
        back(); // the list stays open for more codes
        takePicture("packs-lost");
        tap("btnSavePacks");
        EXPECT_TRUE(shows("18 of 20"));
    }

    void aDonorFillsItUpAgain()
    {
        scan(donor);
        scanAll(donorPacks);
        takePicture("topped-up");
        tap("btnTopUpSave");
        tap("Pallet Card"); // the old one names only one grower
        tap("Print");
        EXPECT_EQ(alert().title, "Printing");

        truth.lines = {"18 packs of 29111 from G101", "2 packs of 10021 from G102"};
        truth.repack = "R";
        EXPECT_EQ(enquire(pallet), truth);
        EXPECT_EQ(enquire(donor).lines, (QStringList{"6 packs of 10021 from G102", "4 packs of 10041 from G101"}));
    }

    void itPassesTheSecondCheck()
    {
        beginAConditionCheck();
        choose("gridPalletGrowerLines", packrun);
        EXPECT_TRUE(alert("Yes").message.contains("checked in the last three days"));
        choose("cmbSampleSize", "100");
        tap("btnPass");
        takePicture("condition-passed");
        tap("btnSave");
        EXPECT_TRUE(alert("Yes").message.contains("pass all Grower Line(s)?"));
        EXPECT_EQ(alert().title, "Transaction Saved");

        truth.condition = "P";
        EXPECT_EQ(enquire(pallet), truth);
    }

    void itIsPreloadedInTheExportLanes()
    {
        goTo(Tile::Loadouts);
        scanEnvelope();
        scanAll({"KR15 01 B 2", palletLabel()});
        takePicture("preloaded");

        truth.location = "R15-01-2-B";
        truth.envelope = envelope;
        truth.loading = "PL";
        EXPECT_EQ(enquire(pallet), truth);
    }

    void aTruckTakesItToTheShip()
    {
        goTo(Tile::LoadoutValidation);
        scanEnvelope();
        scan(palletLabel());
        tap("btnNext");
        enter("txtTruckNo", "42117");
        signWith(*this, "btnPreparedBySignature");
        signWith(*this, "btnPIPVerifiedSignature");
        takePicture("loaded-out");
        tap("btnCommit");
        EXPECT_EQ(alert("Yes").title, "Auto Commit Loadout");
        EXPECT_EQ(notice(), "Loadout has been committed successfully.");

        truth.loading = "Committed";
        EXPECT_EQ(enquire(pallet), truth);
        takePicture("gone");
    }

    void theFruitAddsUp()
    {
        const auto data = books();
        for (const QString &bin : bins)
            EXPECT_TRUE(data->own<practice::BinTips>().isEmptied(bin));
        QStringList shipped;
        for (const practice::Pack &pack : data->pallet(pallet)->packs)
            if (!pack.deleted)
                shipped << pack.number;
        EXPECT_EQ(shipped, packs.first(18) + donorPacks);
        EXPECT_EQ(data->pallet(pallet)->fruit(), packsOnAPallet * fruitInAPack);
        EXPECT_EQ(data->fruitLost, 2 * fruitInAPack);
        EXPECT_EQ(data->load(envelope)->pallets, QStringList{pallet});
        EXPECT_EQ(data->contradictions(), QStringList());
    }

    void thePaperworkIsInOrder()
    {
        const auto data = books();
        const QList<practice::TemperatureBatch> &batches = data->own<practice::TemperatureBook>().batches;
        ASSERT_EQ(batches.size(), 1);
        EXPECT_EQ(batches[0].readings, (QList<practice::TemperatureBatch::Reading>{{pallet, 0.8, 0.5, "A", "6", "M"}}));

        QStringList printed;
        for (const practice::Print &print : std::as_const(data->prints))
            printed << print.document + ' ' + print.subject;
        EXPECT_EQ(printed,
            (QStringList{"base label " + pallet, "pallet card " + pallet, "corner board " + pallet,
                "pallet card " + pallet, "loadout note " + envelope}));
        EXPECT_EQ(recorded(), QStringList()) << "nothing went wrong behind the pages";
    }
};
}

TEST_F(Season, FruitGoesFromTheOrchardToTheShip)
{
    // Autumn, in the packhouse
    theBinsArrive();
    theyAreTippedOntoTheGrader();
    theGraderPacksTheirFruit();
    thePacksAreStackedOnAPallet();
    itIsCardedAndHandedToTheCoolstore();

    // Winter, in the coolstore
    aForkliftPutsItAway();
    theRoomMapShowsItThere();
    itsTemperatureIsTaken();
    aConditionCheckFindsRot();
    twoRottenPacksAreThrownOut();
    aDonorFillsItUpAgain();
    itPassesTheSecondCheck();

    // Spring, at the dock
    itIsPreloadedInTheExportLanes();
    aTruckTakesItToTheShip();

    // And in the office
    theFruitAddsUp();
    thePaperworkIsInOrder();
}
