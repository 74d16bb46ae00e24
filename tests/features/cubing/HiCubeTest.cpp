#include "CubingPage.h"

TEST_F(HiCube, ANormalPalletBecomesAFullHiCubeAndIsPrinted)
{
    EXPECT_EQ(progress(), "0%, 0 of 0, 0");
    scan("20000001");
    tap("btnSourceHold");
    EXPECT_TRUE(shows("SOFT"));
    picture("DiZideHolds");
    tap("btnClosePopup");
    scan("00000000000020000002");

    EXPECT_EQ(rows("grdRepalMaterial"), (QStringList{"720002 | E1TRCA1 | CON", "720003 | E2TRCA1 | CON"}));
    choose("ddlPackManufacture", "Fibre Packaging"); // whose pack description is another one
    EXPECT_EQ(rows("grdRepalMaterial"), QStringList{"720005 | E1TRFB1 | CON"});
    choose("ddlPalletBase", "Coles");
    EXPECT_EQ(rows("grdRepalMaterial"), QStringList{});
    EXPECT_EQ(text("lblNewPackCategory"), "");
    choose("ddlPalletBase", "Euro P10");
    choose("ddlPackManufacture", "Cartons & Co");
    choose("grdRepalMaterial", "720003");
    EXPECT_EQ(text("lblNewPackCategory"), "E2TR");
    choose("grdRepalMaterial", "720002");
    choose("ddlCustomerLabel", "Shop label");
    choose("ddlSubBrand", "Gift pack");
    picture("DiZideMaterial");
    tapTwice("btnSave");
    EXPECT_EQ(alert(), changed);

    scan("000000000000000000" + pack("20000001", 7)); // deleted
    enter("txtSeqNo", "2");
    picture("DiZidePackSelection");
    choose("gridPackSelection", pack("20000001", 11));
    tap("SELECT");
    enter("txtPackNo", "8");
    scanPacks("20000001", {3});
    EXPECT_EQ(progress(), "100%, 24 of 24, 4");
    picture("DiZideSummary");
    scanPacks("20000001", {4});
    EXPECT_EQ(alert(), (Told{"Validation", "Pallet is full, no more packs can be moved."}));

    const QStringList shown = rows("grdGrowerLines");
    EXPECT_EQ(shown, (QStringList{"10011 | 22 | 0", "10021 | 2 | 0"}));
    tapTwice("btnSavePackMove");
    EXPECT_EQ(alert(), moved);
    tap("Print");
    EXPECT_EQ(alert().title, "Printing");

    EXPECT_EQ(bookedLines("20000002"), shown);
    EXPECT_EQ(bookedPacks("20000002").size(), 24);
    EXPECT_EQ(bookedMaterial("20000002"), "720002");
    EXPECT_EQ(books()->pallet("20000002")->customerLabel, "SHOP");
    EXPECT_EQ(books()->pallet("20000002")->subBrand, "GIFT");
    EXPECT_EQ(books()->booked(attributesPath).size(), 1);
    EXPECT_EQ(printed(), QStringList{"corner board 20000002"});
    EXPECT_EQ(text("lblSourcePacks"), "6");
    EXPECT_EQ(text("lblDestPacksString"), "");
    EXPECT_EQ(progress(), "0%, 0 of 0, 0");
    EXPECT_EQ(vm->getActivePanel(), CubingViewModel::PalletsPanel);
}

TEST_F(HiCube, APackrunOnTwoLinesPaysForItsPacksWithBoth)
{
    scan("20000007");
    scan("20000003");
    scanPacks("20000007", {22, 1, 23});
    tap("btnSavePackMove");
    EXPECT_EQ(alert(), moved);
    tap("Cancel");
    EXPECT_EQ(bookedLines("20000007"), (QStringList{"10011 | 0 | 0", "10021 | 20 | 0", "10011 | 1 | 0"}));
    EXPECT_EQ(books()->pallet("20000003")->fruit(), 24 * 33);
}

TEST_F(HiCube, APackThatIsTakenBackOrRefusedLeavesNoTrace)
{
    enter("txtSourcePallet", "20000001");
    scan("20000003");
    scanPacks("20000001", {1});
    const auto page = [&] { return rows("grdGrowerLines") << progress() << text("lblSourcePacks") << scanned(); };
    const QStringList before = page();

    scanPacks("20000001", {8, 8});
    tap("imgPart");
    EXPECT_EQ(page(), before);
    scanPacks("20000001", {3});
    tap("imgSearch");
    picture("DiZideScannedPacks");
    swipe("gridScannedPack", pack("20000001", 3), "Delete");
    tap("btnClosePopup");
    EXPECT_EQ(page(), before);

    device.packhouse.order(undeletePath, refusal());
    scanPacks("20000001", {7});
    EXPECT_EQ(alert().message, "Not now");
    scan("2000000100000"); // a digit short
    scanPacks("20000002", {1, 77});
    EXPECT_EQ(alert().message, "Go on with pallet 20000003?\n\n2000000100000 was not used.");
    enter("txtSeqNo", "01");
    tap("imgError");
    picture("DiZideErrors");
    EXPECT_EQ(rows("grdError"),
        (QStringList{"Pack 20000002000001 has a Packrun of 10011, is attached to Pallet 20000002 and cannot be moved "
                     "onto Pallet 20000001",
            "Invalid pack number - 20000002000077", "Invalid seq no - 01"}));
    tap("btnClosePopup");
    EXPECT_EQ(page(), before);

    tap("btnClearPackMove");
    tap("btnSavePackMove");
    EXPECT_EQ(alert().message, "There are no packs to move.");
    EXPECT_EQ(progress(), "88%, 21 of 24, 0");
    EXPECT_TRUE(device.packhouse.requests(movePath).isEmpty());
}

TEST_F(HiCube, ADestinationThatBreaksARuleIsRefusedInItsWords)
{
    Settings::setDiZide_ValidatePreAllocatedAllocatedOrderAgainstChosenOrder(true);
    Settings::setDiZidePalletISOCheck(true);
    Settings::setDiZide_ForceOrderMarketSelection(true);
    scan("20000001");
    EXPECT_EQ(alert().title, "Invalid selection");
    type("txtOrderNo", "2");
    tap("Option");
    scan("20000001");
    EXPECT_EQ(alert(), invalid("Order 2 is not an Open Order."));
    device.packhouse.order("/api/v4/Rework/GetOrdersDataBySite", refusal());
    scan("20000001");
    EXPECT_EQ(alert(), invalid("Order 2 could not be checked.\n\nNot now"));
    tap("imgFind");
    choose("dgOrders", "200001");
    picture("DiZideOrders");
    tap("Select");
    EXPECT_EQ(text("txtMarket"), "KR");
    scan("20000024");
    EXPECT_EQ(alert(),
        invalid("Pallet Source has Line(s) that contain Market Hold KR that cannot be used : 10011 - 5 Packs - KR\n "
                "Pallet has Line(s) that do not contain Market Hold KR that can be used : 10021 - 2 Packs - \n"));
    scan("20000001");

    const std::pair<const char *, const char *> refusals[] = {
        {"20000001", "Source and Destination Pallet cannot be the same"},
        {"20000004", "Destination Pallet is already a full DiZide."},
        {"20000011", "Source Variety MT does not match the Destination Variety BR"},
        {"20000012", "Source Fruit Class 1 does not match the Destination Fruit Class 2"},
        {"20000013", "Source Fruit Size 33 does not match the Destination Fruit Size 36"},
        {"20000014", "Source Grow Method CK does not match the Destination Grow Method OB"},
        {"20000015", "Source Brand Z does not match the Destination Brand V"},
        {"20000016", "Source Labelling Indicator CON does not match the Destination Labelling Indicator ORG"},
        {"20000017", "Source Pack Category ENTR does not match the Destination Pack Category BX"},
        {"20000022", "Pallet is Preallocated/Allocated to Order 200002 - "},
        {"20000023", "Pallet is out of date (Ok Until ISO - "},
        {"20000024", "Pallet Destination cannot be DiZided for Order 200001, it has Grower Line(s) that are "},
        {"14000011", "Pallet is owned by Tarsel - "},
        {"14000015", "Pallet is at HILL not HARB and "},
        {"14000016", "Pallet has a Material Group of ORCHARD not ZOVEVA and "},
    };
    for (const auto &[pallet, beginning] : refusals) {
        enter("txtDestPallet", pallet);
        EXPECT_EQ(alert().message.left(qstrlen(beginning)), beginning);
        EXPECT_EQ(text("txtDestPallet"), "");
    }
    scan("20000021");
    EXPECT_EQ(vm->getActivePanel(), CubingViewModel::PacksPanel);
    enter("txtSourcePallet", "20000017");
    EXPECT_EQ(alert(), invalid("Destination Pack Category E1TR does not match the Source Pack Category BX"));
}

TEST_F(HiCube, TheOrderOfTheScansDecidesNothing)
{
    struct Destination {
        const char *material;
        int packs;
        bool fillsInItsOrder;
        CubingViewModel::PanelControl panel;
        const char *bookedMaterial;
    };
    const Destination destinations[] = {
        {"720001", 19, false, CubingViewModel::MaterialPanel, "720002 E1TRCA1"},
        {"720001", 19, true, CubingViewModel::MaterialPanel, "720002 E1TRCA1"},
        {"720003", 25, false, CubingViewModel::PacksPanel, "720003 E2TRCA1"},
        {"720003", 25, true, CubingViewModel::PacksPanel, "720003 E2TRCA1"},
    };
    using Take = std::function<void(const QString &source, const QString &destination)>;
    const std::pair<const char *, Take> ways[] = {
        {"scanned",
            [&](auto &source, auto &destination) {
                scanAll({source, destination});
            }},
        {"the destination first",
            [&](auto &source, auto &destination) {
                enter("txtDestPallet", destination);
                scan(source);
            }},
        {"the destination first, without Return",
            [&](auto &source, auto &destination) {
                type("txtDestPallet", destination);
                type("txtSourcePallet", source);
            }},
        {"a wrong source first",
            [&](auto &source, auto &destination) {
                scanAll({"20000005", destination});
                enter("txtSourcePallet", source);
            }},
        {"a wrong destination first",
            [&](auto &source, auto &destination) {
                scanAll({source, "20000006", "20000003", destination});
            }},
    };
    for (const Destination &each : destinations)
        for (const auto &[way, take] : ways) {
            SCOPED_TRACE(testing::Message() << each.material << ' ' << way << (each.fillsInItsOrder ? ", order" : ""));
            Settings::setDiZide_AutoPopulateOrderOnPalletScan(each.fillsInItsOrder);
            const QString source = addPallet("720001", 20);
            const QString destination = addPallet(each.material, each.packs, "200001");
            take(source, destination);
            scanPacks(source, {1});
            EXPECT_EQ(vm->getActivePanel(), each.panel);
            EXPECT_EQ(text("txtMarket"), each.fillsInItsOrder ? "KR" : "");
            if (each.panel == CubingViewModel::MaterialPanel) {
                tap("btnSave");
                EXPECT_EQ(alert(), changed);
            }
            tap("btnSavePackMove");
            EXPECT_EQ(alert(), moved);
            EXPECT_EQ(booked(movePath, {"destinationPalletNumber", "packCount", "materialNumber", "packType"}).last(),
                destination + " 1 " + each.bookedMaterial);
            EXPECT_EQ(bookedMaterial(destination), QString(each.bookedMaterial).section(' ', 0, 0));
            tap("btnClearMaterialAttribute");
            enter("txtOrderNo", "");
        }
}

TEST_F(HiCube, APalletKeepsItsFruitSize)
{
    const QString destination = addPallet("720001", 20);
    books()->pallet(destination)->material.fruitSize = "36";
    scan("20000013");
    scan(destination);
    EXPECT_EQ(rows("grdRepalMaterial"), QStringList{"720013 | E1TRCA1 | CON"});
    scanPacks("20000013", {1});
    EXPECT_EQ(alert().message,
        "Pallet " + destination + " has no room yet.\n\nPlease save its new material first, then scan the pack again.");
    tap("btnSave");
    EXPECT_EQ(alert(), changed);
    EXPECT_EQ(bookedMaterial(destination), "720013");
    EXPECT_EQ(vm->getActivePanel(), CubingViewModel::PacksPanel);
}

TEST_F(HiCube, LabelsThatAreTakenOffGoFromThePallet)
{
    const QString destination = addLabelledPallet("720001");
    scan("20000001");
    scan(destination);
    EXPECT_EQ(bookedLabels(destination), "P GIFT STD T1 PLAIN");
    for (const char *box :
        {"ddlPackIndicator", "ddlSubBrand", "ddlPackLabel", "ddlTrialPackingIndicator", "ddlCustomerLabel"})
        takeBack(*this, box);
    tap("btnSave");
    EXPECT_EQ(alert(), changed);
    EXPECT_EQ(bookedLabels(destination), "    ");
}

TEST_F(HiCube, ATeamThatIsUnknownAtTheNewSiteIsForgotten)
{
    choose("cboSite", "HILL - Hillside Packhouse");
    EXPECT_EQ(Settings::StickyReworkTeam(), QString());
    scan("20000001");
    EXPECT_EQ(alert(), invalid("Rework Team is required."));
}

TEST_F(HiCube, TheDestinationsOrderCanRuleOutTheSource)
{
    Settings::setDiZide_AutoPopulateOrderOnPalletScan(true);
    scan("20000024");
    scan("20000021");
    EXPECT_TRUE(alert().message.startsWith("Source Pallet 20000024 is restricted from the specified Market KR."));
    EXPECT_EQ(text("txtOrderNo"), "200001");
    scanPacks("20000024", {6});
    EXPECT_EQ(alert(), invalid("Please get source pallet info first!"));
    EXPECT_EQ(scanned(), QStringList{});

    scan("20000001");
    EXPECT_EQ(vm->getActivePanel(), CubingViewModel::PacksPanel);
    tap("btnClearMaterialAttribute");
    EXPECT_EQ(text("lblSourcePacks") + text("lblDestPacksString") + text("lblNewPackCategory"), "");
    EXPECT_FALSE(vm->materials()->getSelectedPackLabel());
}

TEST_F(HiCube, NoPackThatIsHeldForTheDestinationsOrderGoesOntoItWhenAnotherOneWasRefused)
{
    Settings::setDiZide_AutoPopulateOrderOnPalletScan(true);
    scanAll({"20000001", "20000021"});
    scan("20000011");
    EXPECT_EQ(alert(), invalid("Source Variety MT does not match the Destination Variety BR"));
    enter("txtSourcePallet", "20000024");
    scanPacks("20000024", {6});
    alerts();
    EXPECT_EQ(scanned(), QStringList{});
}

TEST_F(HiCube, AnOrderThatIsTypedBehindTheSourceMustSuitIt)
{
    scan("20000024");
    enter("txtOrderNo", "200001");
    scan("20000003");
    EXPECT_TRUE(alert().message.startsWith("Pallet Source has Line(s) that contain Market Hold KR"));
    EXPECT_EQ(text("txtSourcePallet"), "");
}

TEST_F(HiCube, AnOrderWithoutAMarketKeepsNoPalletOut)
{
    books()->addOrder({.number = "200008", .market = ""});
    enter("txtOrderNo", "200008");
    scan("20000024");
    EXPECT_EQ(text("txtSourcePallet"), "20000024");
}

TEST_F(HiCube, AnOrderThatWasOnlyLookedAtKeepsNoPackOut)
{
    enter("txtOrderNo", "200002");
    scan("20000024"); // held for the market of 200001
    scan("20000003");
    vm->orders()->select("200001");
    scanPacks("20000024", {1});
    EXPECT_EQ(scanned(), QStringList{"20000024000001"});

    vm->orders()->setCanShowPopup(true);
    vm->orders()->select("200001");
    vm->orders()->setCanShowPopup(false);
    EXPECT_EQ(vm->orders()->getSelectedOrder()->OrderNo, "200002");
}

TEST_F(HiCube, AnOrderThatCameWithADestinationGoesWithIt)
{
    Settings::setDiZide_AutoPopulateOrderOnPalletScan(true);
    scan("20000001");
    scan("20000021");
    EXPECT_EQ(text("txtOrderNo"), "200001");
    tap("btnClearMaterialAttribute");
    EXPECT_EQ(text("txtOrderNo"), "");
    scan("20000024");
    EXPECT_EQ(vm->getSourcePalletNumber(), "20000024") << "it is only held for that order's market";
}

TEST_F(HiCube, AMaterialThatIsNoLongerListedIsNotSaved)
{
    scan("20000001");
    scan("20000002");
    vm->materials()->setSelectedLabellingIndicator(MasterdataLabelIndicator{.Code = "ORG"});
    vm->materials()->Material_ApplyCommand();
    EXPECT_TRUE(vm->materials()->getSelectedPackType());
    vm->materials()->setSelectedBrand(MasterdataBrand{.Code = "V"});
    vm->materials()->Material_ApplyCommand();
    EXPECT_TRUE(vm->materials()->getMaterialCollection().isEmpty());
    tap("btnSave");
    EXPECT_EQ(alert(), invalid("There is no available material!"));
}

TEST_F(HiCube, WithoutAMaterialOnlyPacksCanBeSaved)
{
    scan("20000005");
    device.packhouse.order("/api/v4/Rework/PopulateRollingRepalMaterial", refusal());
    enter("txtSourcePallet", "20000001");
    scan("20000002");
    tap("btnSave");
    EXPECT_EQ(alert(), invalid("There is no available material!\n\nNot now"));

    scan("20000003");
    scanPacks("20000001", {1});
    tap("btnSavePackMove");
    EXPECT_EQ(alert(), moved);
    EXPECT_EQ(books()->booked(movePath).value(0)["materialNumber"], "720002");
    EXPECT_EQ(printed(), QStringList{});
}

TEST_F(HiCube, EightyPacksWithoutAPauseArePlannedInOrder)
{
    const practice::Material tall{.number = "720099", .packType = "E2TRCA1", .packsPerPallet = 100};
    books()->materials << tall;
    const QString source = books()->addPallet({.material = tall}, {{"10011", 3, 0, {}, {}, 1}, {"10021", 76}}).number;
    const QString destination = books()->addPallet({.material = tall}, {{"10011", 1}}).number;
    device.packhouse.order(undeletePath, Fault::slow(std::chrono::milliseconds(20)));
    const QStringList packs = bookedPacks(source);
    ASSERT_EQ(packs.size(), 80);

    hurry([&] {
        for (const QString &number : QStringList{source, destination} + packs)
            scan(number);
    });
    settle();
    EXPECT_EQ(scanned(), packs);
}

TEST_F(HiCube, PacksScannedBeforeTheMaterialIsSavedOrUnderItsAlertAreKept)
{
    scan("20000001");
    scan("20000006");
    scanPacks("20000001", {1});
    device.packhouse.order(attributesPath, refusal());
    tap("btnSave");
    scanPacks("20000001", {2});
    EXPECT_EQ(readErrorPage(*this), "Not now");
    tap("btnSave");
    device.packhouse.order(palletPath, Fault::answer(500)); // the pallet with its new maximum
    scanPacks("20000001", {3});
    EXPECT_EQ(alert(), changed);
    EXPECT_EQ(alert().title, "Oops");
    EXPECT_EQ(progress(), "79%, 19 of 24, 3");
}

TEST_F(HiCube, PacksThatWereScannedEarlyAreGivenUpOnlyWhenTheOperatorAgrees)
{
    scan("20000001");
    scan("20000006");
    scanPacks("20000001", {1});
    tap("btnClearMaterialAttribute");
    EXPECT_EQ(alert("No").title, "Unsaved Packs");
    EXPECT_EQ(scanned().size(), 1);
    tap("btnClearPackMove");
    EXPECT_EQ(scanned().size(), 0);
    scanPacks("20000001", {1});
    tap("btnClearMaterialAttribute");
    alert("Yes");
    EXPECT_EQ(text("lblSourcePacks") + text("lblDestPacksString"), "");
}
