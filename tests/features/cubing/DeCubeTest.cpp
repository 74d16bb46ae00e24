#include "CubingPage.h"
#include "database/Rows.h"
#include "support/SecondDevice.h"

TEST_F(DeCube, TwoSourcesComeDownOntoOneNewPallet)
{
    tap("btnNew");
    EXPECT_EQ(alert(), invalid("Source Pallet is required."));
    scan("20000005");
    picture("DeCubePallets");
    tapTwice("btnNew");
    const QString made = text("txtDestPallet");
    EXPECT_EQ(books()->booked("/api/v4/Rework/CreateAndGetNewPallet").size(), 1);
    EXPECT_EQ(progress(), "120%, 24 of 20, 0");
    tap("btnSave");
    EXPECT_EQ(alert().message, "There are no packs to move.");

    scanPacks("20000005", {25, 1, 15}); // the part pack first
    enter("txtSeqNo", "3");
    scanPacks("20000005", {4});
    EXPECT_EQ(alert(), (Told{"Validation", "DeCube pallet is at the correct height, no more packs can be moved."}));
    const QStringList left{"10011 | 12 | 0", "10021 | 8 | 0", "10031 | 0 | 0"};
    EXPECT_EQ(shownLines(), left);
    picture("DeCubeSummary");
    tapTwice("btnSave");
    EXPECT_EQ(alert(), moved);
    EXPECT_EQ(progress(), "100%, 20 of 20, 0");
    EXPECT_EQ(shownLines(), left);
    EXPECT_EQ(bookedLines("20000005"), left);

    choose("ddlPackLabel", "Export label");
    picture("DeCubeMaterial");
    tapTwice("btnChangePackType");
    EXPECT_EQ(alert(), changed);
    tap("Print");
    EXPECT_EQ(alert().title, "Printing");
    EXPECT_EQ(bookedMaterial("20000005"), "720001");
    EXPECT_EQ(books()->pallet("20000005")->packLabel, "EXP");

    scan("20000004");
    EXPECT_EQ(text("txtDestPallet"), made);
    scanPacks("20000004", {1, 2, 3, 4});
    tap("btnSave");
    EXPECT_EQ(alert(), moved);
    choose("grdRepalMaterial", "720006"); // which is two packs lower
    scanPacks("20000004", {5, 6});
    tap("btnSave");
    EXPECT_EQ(alert(), moved);
    EXPECT_EQ(text("lblDestPacksString"), "10");
    tap("btnChangePackType");
    EXPECT_EQ(alert(), changed);
    tap("Cancel");

    EXPECT_EQ(bookedMaterial("20000004"), "720006");
    EXPECT_EQ(bookedPacks(made).size(), 10);
    EXPECT_EQ(books()->pallet(made)->fruit(), 10 * 33);
    EXPECT_EQ(printed(), QStringList{"corner board 20000005"});
}

TEST_F(DeCube, AFullDestinationAndTheSourceArePrintedOneAfterTheOther)
{
    scan("20000004");
    scan("20000006");
    scanPacks("20000004", {1, 2, 3, 4});
    tap("btnSave");
    EXPECT_EQ(alert(), moved);
    tap("btnChangePackType");
    EXPECT_EQ(alert(), changed);
    for (int pallets = 0; pallets < 2; ++pallets) {
        tap("Print");
        EXPECT_EQ(alert().title, "Printing");
    }
    EXPECT_EQ(printed(), (QStringList{"corner board 20000006", "corner board 20000004"}));
    EXPECT_EQ(text("txtSourcePallet") + text("txtDestPallet"), "");
}

TEST_F(DeCube, ADestinationThatFillsHalfwayIsPrintedAndMakesRoomForTheNextOne)
{
    const QStringList destinations{addPallet("720001", 18), addPallet("720001", 18)};
    const auto moveOnto = [this](const QString &destination, const QList<int> &packs) {
        scan(destination);
        scanPacks("20000004", packs);
        tap("btnSave");
        EXPECT_EQ(alert(), moved);
    };
    const auto print = [this] {
        tap("Print");
        EXPECT_EQ(alert().title, "Printing");
        return text("txtSourcePallet") + ' ' + text("txtDestPallet");
    };
    scan("20000004");
    moveOnto(destinations.first(), {1, 2});
    EXPECT_EQ(print(), "20000004 ");
    moveOnto(destinations.last(), {3, 4});
    scan("20000005"); // without the new material of the one before
    alert("Yes");
    EXPECT_EQ(print(), "20000005 ");
    EXPECT_EQ(printed(), (QStringList{"corner board " + destinations.first(), "corner board " + destinations.last()}));
}

TEST_F(DeCube, APackrunOnTwoLinesPaysForItsPacksWithBoth)
{
    scan("20000007");
    scan("20000006");
    scanPacks("20000007", {22, 1, 23});
    tap("btnSave");
    EXPECT_EQ(alert(), moved);
    EXPECT_EQ(bookedLines("20000007"), (QStringList{"10011 | 0 | 0", "10021 | 20 | 0", "10011 | 1 | 0"}));
    EXPECT_EQ(books()->pallet("20000006")->fruit(), 19 * 33);
}

TEST_F(DeCube, ClearTakesBackTheMaterialAndLabelsThatWereChosen)
{
    const QString ownLabel = books()->pallet("20000004")->packLabel;
    scan("20000004");
    tap("btnNew");
    scanPacks("20000004", {1, 2, 3, 4});
    tap("btnSave");
    alert();
    choose("ddlPackLabel", "Export label");
    choose("grdRepalMaterial", "720006");
    tap("btnClearPackType");
    tap("btnChangePackType");
    EXPECT_EQ(alert(), changed);
    tap("Cancel");
    EXPECT_EQ(bookedMaterial("20000004"), "720001");
    EXPECT_EQ(books()->pallet("20000004")->packLabel, ownLabel);
}

TEST_F(DeCube, SavedMovesCountWhenAFurtherDestinationIsTaken)
{
    scan("20000005");
    scan("20000003");
    scanPacks("20000005", {1, 2, 3, 4});
    EXPECT_EQ(alert().message, "Pallet is full, no more packs can be moved.");
    tap("btnSave");
    EXPECT_EQ(alert(), moved);
    tap("Cancel");
    scan("20000006");
    scanPacks("20000005", {1, 4});
    EXPECT_EQ(progress(), "100%, 20 of 20, 1");
    tap("btnSave");
    EXPECT_EQ(alert(), moved);
    EXPECT_EQ(bookedLines("20000006"), QStringList{"10011 | 17 | 0"});

    // Left before its material was changed, it is taken up where it was.
    back();
    alert("Cancel");
    open(PermissionTypeEnum::DeCube);
    enter("txtReference", "1");
    scan("20000005");
    tap("btnChangePackType");
    EXPECT_EQ(alert(), changed);
    tap("Cancel");
}

TEST_F(DeCube, ADestinationThatIsReplacedWhileItsPanelIsOutOfSightIsTold)
{
    scanAll({"20000005", "20000006", "99999999"});
    EXPECT_EQ(alert().title, "Invalid Pallet");
    EXPECT_EQ(notice(), "");
    scan("20000003");
    EXPECT_EQ(notice(), "Destination Pallet: 20000003");
}

TEST_F(DeCube, AnOrderWithoutAMarketKeepsNoPalletOut)
{
    books()->addOrder({.number = "200008", .market = ""});
    enter("txtOrderNo", "200008");
    scan("20000005");
    EXPECT_EQ(text("txtSourcePallet"), "20000005");
}

TEST_F(DeCube, PalletsThatBreakARuleAreRefusedInItsWords)
{
    enter("txtDestPallet", "20000006");
    EXPECT_EQ(alert(), invalid("Please get source pallet info first!"));
    enter("txtSourcePallet", "20000002");
    EXPECT_EQ(alert(), invalid("Pallet has a Stacking Configuration of N and cannot be DeCubed."));
    type("txtOrderNo", "200001");
    tap("Option"); // beside the entry, without Return
    scan("20000024");
    EXPECT_EQ(alert(),
        invalid("This pallet cannot be DeCubed for Order 200001, it has no Grower Line(s) that are not restricted from "
                "KR 10011 - 5 Packs - KR\n10021 - 2 Packs - \n"));

    scan("20000005");
    scanPacks("20000005", {1});
    EXPECT_EQ(alert(), invalid("Please select destination pallet to proceed."));
    scan("20000005");
    EXPECT_EQ(alert(), invalid("Source and Destination Pallet cannot be the same"));
    scan("20000002");
    EXPECT_EQ(alert(), invalid("Destination pallet is full and cannot be topped up."));
    scan("20000015");
    EXPECT_EQ(alert(), invalid("Destination Brand V does not match the Source Brand Z"));
    scan("20000003");
    enter("txtSourcePallet", "20000003");
    EXPECT_EQ(alert(), invalid("Source and Destination Pallet cannot be the same"));
    EXPECT_EQ(text("txtSourcePallet"), "20000005");

    Settings::setValidatePreAllocatedAllocatedOrderAgainstChosenOrder(true);
    scan("20000022");
    EXPECT_TRUE(alert().message.startsWith("Pallet is Preallocated/Allocated to Order 200002"));

    Settings::setValidatePreAllocatedAllocatedOrderAgainstChosenOrder(false);
    Settings::setDiZide_AutoPopulateOrderOnPalletScan(true);
    books()->addOrder({.number = "200009", .isOpen = false});
    books()->pallet("20000004")->order = "200009";
    enter("txtSourcePallet", "20000004");
    EXPECT_EQ(alert(), invalid("Pallet's Order 200009 cannot be found. Cannot use this pallet."));
    EXPECT_EQ(text("txtSourcePallet") + ' ' + text("txtOrderNo"), "20000005 200001") << "refused, they change nothing";
}

TEST_F(DeCube, AHalfSentSaveCanOnlyBeFinishedOrCleared)
{
    scan("20000005");
    scan("20000006");
    scanPacks("20000005", {1, 15});
    device.packhouse.order(movePath, {});
    device.packhouse.order(movePath, refusal());
    tap("btnSave");
    EXPECT_EQ(alert(), (Told{"PackMove Error", "Not now"}));
    EXPECT_EQ(progress(), "110%, 22 of 20, 1");

    for (const char *number : {"20000005000002", "20000003"}) {
        scan(number);
        EXPECT_EQ(alert().title, "Unfinished Save");
    }
    back();
    alert("Keep");
    tap("btnClear");
    EXPECT_EQ(
        alert("Clear"), (Told{"Are you sure you want to clear?", "Not saved: packs whose save was not confirmed."}));
    EXPECT_EQ(progress(), "115%, 23 of 20, 0");
    EXPECT_EQ(shownLines(), bookedLines("20000005"));
}

TEST_F(DeCube, TakingBackAPartPackGivesBackWhatCompletedIt)
{
    scan("20000005");
    scan("20000006");
    scanPacks("20000005", {15});
    const QStringList before = shownLines() << progress();
    scanPacks("20000005", {25});
    EXPECT_EQ(shownLines(), (QStringList{"10011 | 14 | 0", "10021 | 8 | 0", "10031 | 0 | 0"}));
    scanPacks("20000005", {25});
    tap("imgPart");
    EXPECT_EQ(shownLines() << progress(), before);
}

TEST_F(DeCube, ScannedPacksAreLostNeitherToAnotherPalletNorOnTheWayBack)
{
    scan("20000005");
    scan("20000006");
    scanPacks("20000005", {1});
    const QString before = progress();
    for (const char *entry : {"txtSourcePallet", "txtDestPallet"}) {
        const QString named = text(entry);
        for (const char *other : {"20000003", "99999999", ""}) {
            enter(entry, other);
            EXPECT_EQ(alert().title, "Unsaved Packs") << entry << other;
            EXPECT_EQ(text(entry), named);
        }
    }
    scan("20000006"); // once more
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: 1 scanned pack.");
    EXPECT_EQ(progress(), before);

    tap("btnClear");
    scan("99999999");
    scanPacks("20000005", {1}); // before the operator knows that its destination was refused
    EXPECT_EQ(alert().title, "Invalid Pallet");
    EXPECT_EQ(alert("No").message, "Go on with pallet 20000006?\n\n99999999 was not used.");
    EXPECT_EQ(scanned(), QStringList());
}

TEST_F(DeCube, PacksGoOntoThePalletThatTheEntryNames)
{
    scan("20000005");
    scan("20000006");
    type("txtDestPallet", "20000003");
    tap("Option"); // without Return
    scanPacks("20000005", {1});
    tap("btnSave");
    EXPECT_EQ(alert(), moved);
    EXPECT_EQ(bookedPacks("20000003").size(), 22);
    EXPECT_EQ(bookedPacks("20000006").size(), 16);
}

TEST_F(DeCube, ASaveIsForThePalletsAndTheReferenceThatTheEntriesShow)
{
    scan("20000005");
    scan("20000006");
    scanPacks("20000005", {1, 2});
    for (const char *typed : {"20000003", ""}) {
        type("txtDestPallet", typed);
        tap("btnSave");
        EXPECT_EQ(alert().title, "Unsaved Packs");
        EXPECT_EQ(text("txtDestPallet"), "20000006");
    }
    type("txtReference", "");
    tap("btnSave");
    EXPECT_EQ(alert(), invalid("Reference is required."));
    EXPECT_TRUE(device.packhouse.requests(movePath).isEmpty());
    enter("txtReference", "4711");
    scanPacks("20000005", {3, 4});
    EXPECT_EQ(alert("Yes").message, "Go on with pallet 20000006?\n\n20000003 was not used.");
    tap("btnSave");
    EXPECT_EQ(alert(), moved);

    type("txtReference", "");
    tap("btnChangePackType");
    EXPECT_EQ(alert(), invalid("Reference is required."));
    enter("txtReference", "4711");
    enter("txtSourcePallet", addPallet("720002", 20));
    alert("Yes"); // 20000005 awaits its material
    tap("Cancel");
    type("txtSourcePallet", "20000004");
    tap("btnChangePackType");
    EXPECT_EQ(
        alert(), invalid("Pallet 20000004 has 24 packs, and material 720001 takes 20.\n\nPlease move 4 more first."));
    EXPECT_TRUE(device.packhouse.requests(attributesPath).isEmpty());
}

TEST_F(DeCube, ThePageLeadsToTheMaterialOnceTheSourceHasItsHeight)
{
    scan("20000005");
    EXPECT_EQ(vm->getActivePanel(), CubingViewModel::PalletsPanel);
    scan("20000003");
    scanPacks("20000005", {1, 2});
    tap("btnSave");
    EXPECT_EQ(alert(), moved);
    EXPECT_EQ(vm->getActivePanel(), CubingViewModel::PacksPanel);
    scanPacks("20000005", {3});
    tap("btnSave");
    EXPECT_EQ(alert(), moved);
    EXPECT_EQ(vm->getActivePanel(), CubingViewModel::PalletsPanel) << "its destination is full";
    tap("Cancel");
    tap("btnNew");
    EXPECT_EQ(vm->getActivePanel(), CubingViewModel::PacksPanel);
    scanPacks("20000005", {4});
    tap("btnSave");
    EXPECT_EQ(alert(), moved);
    EXPECT_EQ(vm->getActivePanel(), CubingViewModel::MaterialPanel);
}

TEST_F(DeCube, APalletThatHasComeDownIsNotLeftWithoutItsMaterialUnasked)
{
    scan("20000005");
    scan("20000006");
    scanPacks("20000005", {1, 2, 3, 4});
    tap("btnSave");
    EXPECT_EQ(alert(), moved);
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: the new material of pallet 20000005.");
    enter("txtSourcePallet", "20000004");
    alert("No");
    EXPECT_EQ(text("txtSourcePallet"), "20000005");
    tap("btnChangePackType");
    EXPECT_EQ(alert(), changed);
    for (int documents = 0; documents < 2; ++documents)
        tap("Cancel");
    enter("txtSourcePallet", "20000004");
    EXPECT_EQ(text("txtSourcePallet"), "20000004");
}

TEST_F(DeCube, AHalfFilledNewPalletStaysWhateverIsScannedNext)
{
    const auto lower = [this](const QString &source) {
        scanPacks(source, {1, 2, 3, 4});
        tap("btnSave");
        EXPECT_EQ(alert(), moved);
    };
    scan("20000004");
    tap("btnNew");
    const QString made = text("txtDestPallet");
    lower("20000004");
    tap("btnChangePackType");
    EXPECT_EQ(alert(), changed);
    tap("Cancel");

    scan("20000012");
    EXPECT_EQ(alert(), invalid("Destination Fruit Class 1 does not match the Source Fruit Class 2"));
    EXPECT_EQ(text("txtDestPallet"), made);
    scanAll({"20000005", "20000005"}); // read twice
    EXPECT_EQ(alert(), invalid("Source and Destination Pallet cannot be the same"));
    EXPECT_EQ(text("txtSourcePallet") + ' ' + text("txtDestPallet"), "20000005 " + made);
    for (const auto &[refused, reason] : {std::pair{"20000007", "Destination pallet is full and cannot be topped up."},
             std::pair{"20000015", "Destination Brand V does not match the Source Brand Z"}}) {
        scan(refused);
        EXPECT_EQ(alert(), invalid(reason));
        EXPECT_EQ(text("txtDestPallet"), made);
    }
    scan(made);

    lower("20000005");
    const QString lost
        = "Not saved: the new material of pallet 20000005.\n\nGo on with pallet 20000007 without saving?";
    scan("20000007");
    EXPECT_EQ(alert("No").message, lost);
    EXPECT_EQ(text("txtSourcePallet") + ' ' + text("txtDestPallet"), "20000005 " + made);
    scan("20000007");
    EXPECT_EQ(alert("Yes").message, lost);
    EXPECT_EQ(text("txtSourcePallet") + ' ' + text("txtDestPallet"), "20000007 " + made);
    lower("20000007");
    EXPECT_EQ(bookedPacks(made).size(), 12);
}

TEST_F(DeCube, PacksTakeTheLabelsOfThePalletThatTheyGoOnto)
{
    {
        const auto data = books();
        practice::Pallet &destination = *data->pallet("20000006");
        destination.customerLabel = "SHOP";
        destination.packLabel = "EXP";
        destination.packIndicator = "M";
    }
    scan("20000005");
    scan("20000006");
    scanPacks("20000005", {1});
    tap("btnSave");
    EXPECT_EQ(alert(), moved);
    EXPECT_EQ(booked(movePath, {"customerLabel", "packLabel", "packIndicator"}), QStringList{"SHOP EXP M"});
}

TEST_F(DeCube, ANewPalletGetsTheLabelsThatItsSourceLacks)
{
    {
        const auto data = books();
        practice::Pallet &source = *data->pallet("20000005");
        source.customerLabel = source.packLabel = source.packIndicator = "";
    }
    scan("20000005");
    tap("btnNew");
    EXPECT_EQ(alert(), invalid("Customer Label is required."));
    choose("ddlCustomerLabel", "Shop label");
    choose("ddlPackLabel", "Export label");
    choose("ddlPackIndicator", "Packed by machine");
    tap("btnNew");
    const practice::Pallet made = *books()->pallet(text("txtDestPallet"));
    EXPECT_EQ(made.customerLabel + ' ' + made.packLabel + ' ' + made.packIndicator, "SHOP EXP M");
}

TEST_F(DeCube, NoPalletIsMadeOfAnotherFruitSize)
{
    scan("20000013");
    tap("btnNew");
    EXPECT_EQ(alert(), invalid("Pack Type is required."));
}

TEST_F(DeCube, NothingIsBookedForAnotherSite)
{
    scan("20000005");
    scan("20000006");
    choose("cboSite", "HILL - Hillside Packhouse");
    choose("cboReworkTeam", "Hillside day team");
    const QString wrongSite
        = "Pallet is at HARB not HILL and cannot be reworked, please change the Site to rework this "
          "pallet.";
    scanPacks("20000005", {1});
    EXPECT_EQ(alert(), invalid(wrongSite));
    scan("20000005");
    EXPECT_EQ(alert(), invalid("Source and Destination Pallet cannot be the same"));
    enter("txtDestPallet", "");
    tap("btnNew");
    EXPECT_EQ(alert(), invalid(wrongSite));
    EXPECT_TRUE(device.packhouse.requests("/api/v4/Rework/CreateAndGetNewPallet").isEmpty());
}

TEST_F(DeCube, AnOrderThatIsChosenLaterMustSuitBothPallets)
{
    const QString held = [data = books()] {
        return data
            ->addPallet({.material = data->pallet("20000005")->material, .holds = {.market = {"KR"}}}, {{"10011", 23}})
            .number;
    }();
    scan(held);
    scan("20000006");
    scanPacks(held, {1});
    enter("txtOrderNo", "200001");
    tap("btnSave");
    EXPECT_TRUE(alert().message.startsWith("This pallet cannot be DeCubed for Order 200001"));
    EXPECT_TRUE(device.packhouse.requests(movePath).isEmpty());
}

TEST_F(DeCube, AnotherMaterialTakesBackNoLabelOfAnotherDevice)
{
    const QString source = addPallet("720002", 20);
    scan(source);
    choose("ddlPackLabel", "Export label");
    SecondDevice(device.packhouse)
        .post(attributesPath,
            QJsonObject{{"palletNumber", source}, {"siteCode", "HARB"}, {"materialNumber", "720002"},
                {"packType", "E1TRCA1"}, {"customerLabel", "SHOP"}});
    tap("btnChangePackType");
    EXPECT_EQ(readErrorPage(*this),
        "Pallet " + source
            + " was changed meanwhile:\nCustomer Label: SHOP\n\nPlease check what is chosen, and try again.");
    tap("btnChangePackType");
    EXPECT_EQ(alert(), changed);
    const practice::Pallet booked = *books()->pallet(source);
    EXPECT_EQ(booked.material.number + ' ' + booked.customerLabel + ' ' + booked.packLabel, "720001 SHOP EXP");
}

TEST_F(DeCube, OnlyALabelThatIsTakenOffGoesFromThePallet)
{
    Rows<MasterdataSubBrand>().where(&MasterdataSubBrand::Code, QString("GIFT")).remove();
    const QString source = addLabelledPallet("720002");
    books()->pallet(source)->material.labelling = "ORG";
    scan(source);
    choose("ddlLabellingIndicator", "Conventional");
    takeBack(*this, "ddlLabellingIndicator");
    takeBack(*this, "ddlPackLabel");
    tap("btnChangePackType");
    EXPECT_EQ(alert(), changed);
    EXPECT_EQ(bookedLabels(source), "P GIFT  T1 PLAIN") << "the page can't show its sub-brand";
    EXPECT_EQ(books()->pallet(source)->material.labelling, "CON") << "as the new material";
}

TEST_F(DeCube, NoPackGoesOntoADestinationOfAnotherSite)
{
    const QString there = [data = books()] {
        return data->addPallet({.material = data->pallet("20000005")->material, .site = "HILL"}, {{"10011", 23}})
            .number;
    }();
    scan("20000005");
    scan("20000006");
    choose("cboSite", "HILL - Hillside Packhouse");
    choose("cboReworkTeam", "Hillside day team");
    enter("txtSourcePallet", there);
    scanPacks(there, {1});
    EXPECT_TRUE(alert().message.startsWith("Pallet is at HARB not HILL"));
    EXPECT_TRUE(device.packhouse.requests(movePath).isEmpty());
}
