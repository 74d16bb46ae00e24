#include "RollingRepackPage.h"
#include "support/OnItsSide.h"
#include "support/SecondDevice.h"
#include "support/TakeBack.h"

#include "core/pages/Navigator.h"
#include "database/Rows.h"
#include "masterdata/tables/MasterdataMarketHold.h"

using Fruit = QMap<QString, int>;

TEST_F(RollingRepack, ThreeSourcesFillOnePalletAndBeginTheNextAndTheRestIsLost)
{
    Settings::setAutoPrintBaseLabelOnNewDestination(true);
    Settings::setRepackAutoPrintOnFullDestinationCornerBoard(true);
    enter("txtOrderNumber", "100001");
    picture("RollingRepack-1-source");
    scan("00094210000014000001");
    addSource("14000002");
    addSource("14000003");
    picture("RollingRepack-2-destination");
    tapTwice("btnCreateNew");
    ASSERT_EQ(books()->booked("/api/v4/Rework/CreateAndGetNewPallet").size(), 1);
    const QString first = vm->getNewPalletNumber();

    scan("019421000000000021" + pack("14000001", 1));
    enter("txtPackNumber", pack("14000001", 7)); // a deleted one
    scan("13"); // the loose fruit of 10031, which 10021 completes
    scan("2");
    picture("RollingRepack-chooser");
    choose("gridPacks", "14000002");
    tap("cmdSelect");
    scanPacks("14000001", {2, 3, 4, 5});
    hurry([&] { scanPacks("14000002", {1, 3, 4, 5, 6, 7, 8, 9, 10, 11}); });
    EXPECT_TRUE(isInSightOnItsSide(*this, "tileMovePacks"));
    picture("RollingRepack-3-move");
    scanPacks("14000002", {12});
    scanPacks("14000003", {1});
    EXPECT_TRUE(shows("20 of 20"));
    scanPacks("14000003", {2});
    EXPECT_EQ(packStatus(), (Told{"Destination Pallet is full", "Unable to scan more packs."}));
    EXPECT_EQ(rows("gridMovePacks"), (QStringList{"10011 | 15", "10031 | 1", "10041 | 4"}));

    const Fruit shown = shownFruit();
    tapTwice("btnSave");
    tap("Print");
    EXPECT_EQ(alert().title, "Printing");
    EXPECT_EQ(moves(),
        (QStringList{"14000001 10011 [6] 6 0", "14000002 10011 [8] 8 0", "14000003 10011 [1] 1 0",
            "14000001 10031 [1] 0 25", "14000001 10031 [0] 0 8", "14000002 10041 [4] 4 0"}));
    EXPECT_EQ(booked(movePath, {"appUserName", "siteCode", "referenceField", "repackTeam", "orderNumber"}).first(),
        "anna HARB 4711 HARB1 100001");
    EXPECT_EQ(bookedFruit({"14000001", "14000002", "14000003"}), shown);
    EXPECT_EQ(books()->pallet(first)->fruit(), 20 * 33);
    EXPECT_EQ(livePacks(first).size(), 20);
    QStringList prints;
    for (const practice::Print &print : books()->prints)
        prints << print.document + ' ' + print.subject;
    EXPECT_EQ(prints, (QStringList{"base label " + first, "base label " + first, "corner board " + first}));
    EXPECT_EQ(vm->getSourcePalletHeaders().size(), 2) << "the emptied source is gone";

    scan("14000006");
    scanPacks("14000003", {2});
    giveUp("14000001");
    EXPECT_EQ(livePacks("14000006"), QStringList{pack("14000003", 2)});
    scan("8");
    scanPacks("14000001", {9});
    EXPECT_TRUE(shows("2 of 5"));
    picture("RollingRepack-4-loss");
    tapTwice("btnSaveLosses");
    EXPECT_EQ(shownFruit(), bookedFruit({"14000001", "14000003"}));

    tap("btnSaveLosses");
    EXPECT_EQ(alert().message,
        "No scanned packs for Loss.\n\nAre you sure you wish to continue with the Fruit Loss of 3 packs?");
    EXPECT_EQ(alert(), (Told{"Empty Pallet", "Pallet 14000001 is now empty."}));
    EXPECT_EQ(losses(), (QStringList{"10021 [2] 2 0 2 0", "10021 [3] 2 5 2 5"}));
    EXPECT_EQ(
        booked(lossPath, {"reworkFunctionEnum", "lossCodes", "lossReason", "orderNumber"}).first(), "1 Z 06 100001");
    EXPECT_EQ(books()->fruitLost, 4 * 33 + 5);
    EXPECT_EQ(shownFruit(), bookedFruit({"14000001", "14000003"}));
    EXPECT_TRUE(shows("1 of 20"));
}

TEST_F(RollingRepack, APackrunOnTwoLinesGivesThePacksOfBoth)
{
    scan("14000009");
    scan("14000006");
    scanPacks("14000009", {7, 1, 2, 5, 6});
    EXPECT_EQ(rows("gridMovePacks"), QStringList{"10011 | 5"});
    tap("btnSave");
    EXPECT_EQ(moves(), (QStringList{"14000009 10011 [2] 2 0", "14000009 10011 [3] 3 0"}));
    EXPECT_EQ(books()->pallet("14000006")->fruit(), 5 * 33);

    giveUp("14000009");
    scanPacks("14000009", {8}); // five fruit, which 10021 completes with its last pack
    tap("btnSaveLosses");
    EXPECT_EQ(losses(), (QStringList{"10011 [1] 1 0 0 5", "10011 [0] 0 0 0 28"}));
    EXPECT_EQ(vm->getSourcePalletHeaders().size(), 1) << "14 fruit are left";
}

TEST_F(RollingRepack, AScannedPalletGetsItsRole)
{
    scan("14000001");
    scan("14000005"); // full
    scan("14000004");
    EXPECT_EQ(vm->getNewPalletNumber(), "14000004");
    scan("14000002");
    leaveQuestion();
    EXPECT_EQ(vm->getNewPalletNumber(), "14000004");
    EXPECT_EQ(vm->getSourcePalletHeaders().size(), 2);
    scan("14000002");
    EXPECT_EQ(alert("Source Pallet").message, "Please specify what type of pallet is 14000002 ?");
    EXPECT_EQ(vm->getSourcePalletHeaders().size(), 3);

    scanPacks("14000002", {1, 2});
    scan("14000006");
    alert("Destination Pallet");
    EXPECT_EQ(alert("No").message, "Unsaved packs for pallet 14000004: 2\n\nMove them to pallet 14000006 instead?");
    EXPECT_EQ(vm->getNewPalletNumber(), "14000004");
    scan("14000006");
    alert("Destination Pallet");
    alert("Yes");
    EXPECT_TRUE(shows("2 of 20")) << "staged moves count against the new destination";
    scanPacks("14000002", {3, 4});
    scan("14000004");
    alert("Destination Pallet");
    EXPECT_EQ(alert().message, "The Pallet 14000004 is full!");
    EXPECT_EQ(vm->getNewPalletNumber(), "14000006");

    const qsizetype reads = device.packhouse.requests(readPath).size();
    addSource("14000003");
    EXPECT_EQ(alert().title, "Too many Source Pallets");
    EXPECT_EQ(device.packhouse.requests(readPath).size(), reads);
}

TEST_F(RollingRepack, EachRuleForASourceHasItsWordsUnderItsSetting)
{
    const QString notCountable = books()->addPallet({.material = {.packType = "EN"}}, {{"10011", 2}}).number;
    const QString withoutPacks = books()->addPallet({}, {{"10011", 2}}).number;
    books()->pallet(withoutPacks)->packs.clear();
    const QString withoutLineId = books()->addPallet({}, {{"10011", 2}}).number;
    books()->pallet(withoutLineId)->lines[0].id = 0;
    enter("txtOrderNumber", "100001");
    scan("14000001");
    const struct {
        QString pallet;
        Told told;
        void (*setting)(const bool &) = nullptr;
    } cases[] = {
        {"99999999", {"Invalid scan", "The scanned Pallet Number does not exist.\n99999999"}},
        {"14000016",
            {"Invalid Material Group",
                "Pallet has a Material Group of ORCHARD which does not match the selected Material Group ZOVEVA"}},
        {"14000015", {"Validation error", "The pallet is at HILL and does not match the selected Coolstore HARB."}},
        {"14000017", {"Incompatible Pallet 14000017", "Fruit Size does not match."}},
        {notCountable, {"Error", "The Pack Type \"EN\" of pallet " + notCountable + " names no Pack Style."}},
        {"14000006", {"Validation error", "The Pallet 14000006 is empty!"}},
        {"14000019",
            {"Validation error",
                "The pallet 14000019 has not failed a CC Check.\nSettings prevents Non CC Fail pallets from being "
                "used."},
            [](const bool &on) { Settings::setPreventNoCCFailPalletsBeingUsed(on); }},
        {"14000019",
            {"Validation error",
                "The pallet 14000019 is still In Date.\nSettings prevents In Date pallets from being used."},
            [](const bool &on) { Settings::setRepackPreventInDateRepackedPalletFromBeingUsed(on); }},
        {"14000019",
            {"Validation error",
                "The pallet 14000019 has a EU Market Hold\nPallet is restricted from the specified market."}},
        {"14000021",
            {"Order mismatch",
                "The chosen order100001 does not match the pallet's preallocated/allocated order 100002."},
            [](const bool &on) { Settings::setValidatePreAllocatedAllocatedOrderAgainstChosenOrder(on); }},
        {"14000001", {"Validation error", "Pallet already scanned."}},
        {"14000013", {"Validation Failed", "Pallet is preloaded or loaded out."}},
        {"14000014",
            {"Validation Failed", "Pallet is not instore - You cannot perform this function with this pallet"}},
        {withoutLineId, {"Validation Failed", "Grower line 10011 of pallet " + withoutLineId + " has no valid id."}},
        {withoutPacks, {"Empty Pallet" + withoutPacks, "No packs on the pallet"}},
    };
    const Fruit before = shownFruit();
    for (const auto &[pallet, told, setting] : cases) {
        if (setting)
            setting(true);
        addSource(pallet);
        EXPECT_EQ(alert(), told);
        EXPECT_EQ(shownFruit(), before);
        if (setting)
            setting(false);
    }
    addSource("14000021");
    addSource("14000011"); // who owns it doesn't matter here
    EXPECT_EQ(vm->getSourcePalletHeaders().size(), 3);
}

TEST_F(RollingRepack, EachRuleForADestinationHasItsWords)
{
    Settings::setValidatePreAllocatedAllocatedOrderAgainstChosenOrder(true);
    enter("txtOrderNumber", "100001");
    scan("14000001");
    const std::pair<const char *, Told> cases[] = {
        {"14000016",
            {"Invalid Material Group",
                "Pallet has a Material Group of ORCHARD which does not match the selected Material Group ZOVEVA"}},
        {"14000015", {"Validation error", "The pallet is at HILL and does not match the selected Coolstore HARB."}},
        {"14000017", {"Incompatible Pallet 14000017", "Fruit Size does not match."}},
        {"14000005", {"Validation error", "The Pallet 14000005 is full!"}},
        {"14000021",
            {"Order mismatch",
                "The Pallet's preallocated/allocated order 100002 does not match the selected Order 100001."}},
        {"14000001", {"Validation error", "Pallet already scanned as Source Pallet."}},
    };
    for (const auto &[pallet, told] : cases) {
        enter("txtPalletNumber", pallet);
        EXPECT_EQ(alert(), told);
        EXPECT_EQ(vm->getStep(), RollingRepackViewModel::DestinationPallet);
    }
    device.packhouse.order(readPath, Fault::answer(200, R"({"palletData": {}})"));
    scan("14000013");
    EXPECT_EQ(alert(), (Told{"Invalid scan", "Pallet has no Header"}));

    vm->labels()->setSelectedPackIndicator({});
    tap("btnCreateNew");
    EXPECT_EQ(alert().message, "Please select a Pack Indicator for the new pallet.");

    scan("14000013"); // a preloaded destination passes
    scan("14000013");
    alert("Source Pallet");
    EXPECT_EQ(alert().message, "Pallet already scanned as Destination Pallet.");
}

TEST_F(RollingRepack, NoPalletIsTakenWithoutWhatTheOptionsAskFor)
{
    enter("txtReferenceNo", "47a");
    scan("14000020");
    EXPECT_EQ(alert().message, "Please only use digits for the Reference Number.");
    addSource("14000020");
    EXPECT_EQ(alert().message, "Please only use digits for the Reference Number.");
    enter("txtReferenceNo", "4711");
    enter("txtMarketerCode", "xx");
    alert();
    scan("14000020");
    EXPECT_EQ(alert(), (Told{"Invalid Market", "Cannot find Market XX in masterdata."}));
    tap("btnClearOrder");
    Settings::setDonorRepackForceOrderMarketSelection(true);
    scan("14000020");
    EXPECT_EQ(alert().title, "Invalid Order/Market");

    Settings::setDonorRepackForceOrderMarketSelection(false);
    Settings::setDonorRepackAutoPopulateOrderOnPalletScan(true);
    device.packhouse.order("/api/v4/Rework/PopulateRollingRepalMaterial", refusal());
    scan("14000020");
    EXPECT_EQ(alert().message, "No matching Material available\n\nNot now");
    EXPECT_TRUE(shows("Current Order 100002"));
    tap("btnShowPalletInfo");
    EXPECT_TRUE(shows("Pallet 14000020 info."));
}

TEST_F(RollingRepack, ARefusedPackShowsInTheStatusAndChangesNoCount)
{
    scan("14000003");
    scanPacks("14000003", {1, 2, 3});
    EXPECT_EQ(alerts().size(), 1);
    EXPECT_EQ(told.last().title, "Cannot process Packs");
    scan("14000006");
    for (const auto &[text, title] : {std::pair("12a", "Invalid item"), {"00012", "Oops"}, {" ", "Invalid data"}}) {
        enter("txtSequence", text);
        EXPECT_EQ(alert().title, title);
    }
    EXPECT_TRUE(isUnused("123456"));

    scanPacks("14000003", {1, 2, 3});
    EXPECT_EQ(alert().message, "Go on with pallet 14000006?\n\n123456 was not used.");
    const Fruit before = shownFruit();
    scanPacks("14000003", {4}); // no other line has loose fruit
    EXPECT_EQ(packStatus().title, "Donor Fruit.");
    scan("3");
    EXPECT_EQ(packStatus().message, "Pack sequence 3 cannot be found amongst any of the Source Pallets");
    scanPacks("99999999", {1});
    EXPECT_EQ(packStatus().message, "Cannot find this pack on the Destination Pallet.");
    scanPacks("14000002", {1});
    picture("RollingRepack-refused");
    tap("tileMovePacks");
    EXPECT_EQ(alert(),
        (Told{"Invalid Pack Number 14000002000001",
            "Cannot find this pack on the Destination Pallet.\n\nPack is on pallet 14000002."}));
    EXPECT_FALSE(shows("btnShowPackError"));
    EXPECT_EQ(shownFruit(), before);
    EXPECT_TRUE(shows("3 of 20"));
}

TEST_F(RollingRepack, TakingOffAndClearingGiveBackOwnAndLentFruit)
{
    scan("14000001");
    scan("14000006");
    const Fruit atFirst = shownFruit();
    scanPacks("14000001", {1, 2, 3, 4, 5, 6, 7});
    EXPECT_EQ(packStatus().title, "Pallet line is empty");
    const Fruit withoutPartPack = shownFruit();

    scanPacks("14000001", {13, 13});
    EXPECT_EQ(packStatus(), (Told{"Pack 14000001000013", "Pack is already scanned"}));
    EXPECT_EQ(shownFruit(), (Fruit{{"14000001 10021", 4 * 33 + 5}}));
    tap("btnRemovePackFromScanList");
    EXPECT_EQ(shownFruit(), withoutPartPack);
    scanPacks("14000001", {13});
    EXPECT_EQ(shownFruit(), (Fruit{{"14000001 10021", 4 * 33 + 5}}));
    tap("imgShowPackInfo");
    EXPECT_EQ(rows("gridPacks").size(), 7);
    tap("cmdClose");

    back();
    EXPECT_EQ(alert("No").title, "Cancel transactions?");
    tap("btnClear");
    alert("Yes");
    EXPECT_EQ(shownFruit(), atFirst);
    EXPECT_TRUE(shows("0 of 20"));
    tap("btnSave");
    EXPECT_EQ(alert().message, "There are no packs to Move.");
    tap("btnClear");
    EXPECT_EQ(vm->getStep(), RollingRepackViewModel::DestinationPallet);
}

TEST_F(RollingRepack, AHalfSentSaveKeepsTheRestUntilItIsSavedOrCleared)
{
    scan("14000001");
    scan("14000006");
    scanPacks("14000001", {1, 13, 8});
    device.packhouse.order(movePath, {});
    device.packhouse.order(movePath, {});
    device.packhouse.order(movePath, refusal());
    const Fruit shown = shownFruit();
    tap("btnSave");
    EXPECT_EQ(alert(), (Told{"Error saving Donor Packs", "Packrun 10021:\nNot now\n\nSave process cancelled."}));
    EXPECT_EQ(rows("gridMovePacks"), QStringList{"10021 | 1"});
    EXPECT_EQ(shownFruit(), shown);
    EXPECT_TRUE(shows("3 of 20"));
    scanPacks("14000001", {2});
    EXPECT_EQ(packStatus().title, "Unfinished Save");

    device.packhouse.order(movePath, {});
    device.packhouse.order(movePath, Fault::storedThenHangUp());
    device.packhouse.order("/api/v4/Rework/GetPacksForPallet", Fault::answer(500));
    giveUp("14000001");
    EXPECT_TRUE(alert().message.contains("may have been booked"));
    EXPECT_EQ(vm->getStep(), RollingRepackViewModel::MovePacks);

    tap("btnClear");
    alert("Yes");
    EXPECT_EQ(shownFruit(), shown) << "clearing reads what the packhouse has";
    EXPECT_TRUE(shows("3 of 20"));
    EXPECT_EQ(moves().size(), 4);
}

TEST_F(RollingRepack, AfterARefusalClearShowsWhatAnotherDeviceHasLeft)
{
    scan("14000001");
    scan("14000006");
    {
        const QString elsewhere = books()->addPallet().number;
        const int line = books()->pallet("14000001")->line("10021")->id;
        SecondDevice(device.packhouse)
            .post("/api/v4/Rework/MovePackBetweenPallets",
                QJsonObject{{"sourcePalletNumber", "14000001"}, {"destinationPalletNumber", elsewhere},
                    {"growerLineTransactionId", QString::number(line)}, {"packCount", 2},
                    {"movePackModels", QJsonArray{pack("14000001", 8), pack("14000001", 9)}}});
    }
    scanPacks("14000001", {10, 11, 12});
    tap("btnSave");
    EXPECT_TRUE(alert().message.contains("has only"));
    EXPECT_NE(shownFruit(), bookedFruit({"14000001"}));
    tap("btnClear");
    alert("Yes");
    EXPECT_EQ(shownFruit(), bookedFruit({"14000001"}));
    scanPacks("14000001", {10, 11});
    tap("btnSave");
    EXPECT_EQ(livePacks("14000006").size(), 2);
}

TEST_F(RollingRepack, AFailedRefreshSaysThatTheSaveWasMade)
{
    scan("14000002");
    scan("14000006");
    scanPacks("14000002", {1, 2});
    device.packhouse.order(readPath, refusal());
    tap("btnSave");
    EXPECT_EQ(alert().message, "Unable to refresh pallet 14000002\n\nNot now\n\nThe save was made.");
    EXPECT_EQ(shownFruit(), bookedFruit({"14000002"}));
    scanPacks("14000002", {1});
    EXPECT_TRUE(packStatus().message.endsWith("Pack is on pallet 14000006."));
}

TEST_F(RollingRepack, LossesAreBookedOnTheLinesThatGiveTheFruit)
{
    Settings::setNoREKRecordForCCKPassGrowers(true);
    const QString pallet = books()->addPallet({}, {{"10011", 1, 5}, {"10021", 1, 0, "y"}, {"10031", 2, 0}}).number;
    scan(pallet);
    addSource("14000003");
    giveUp(pallet);
    scanPacks("14000003", {1});
    EXPECT_TRUE(packStatus().message.endsWith("Pack is on pallet 14000003."));
    tap("btnClearPacks");
    EXPECT_EQ(alert().message, "Nothing to clear");

    const Fruit atFirst = shownFruit();
    scan("1");
    scan("2");
    scan("14000006");
    EXPECT_EQ(vm->getStep(), RollingRepackViewModel::FruitLoss) << "staged losses stay in sight";
    tap("btnClearPacks");
    alert("Yes");
    EXPECT_EQ(shownFruit(), atFirst);

    scanPacks(pallet, {3, 1, 2});
    EXPECT_TRUE(shows("Z"));
    choose("cboLossCode", "ROT");
    press(Qt::Key_Escape);
    takeBack(*this, "Z");
    tap("btnSaveLosses");
    EXPECT_EQ(losses(), (QStringList{"10021 [1] 0 0 1 0", "10011 [2] 2 0 1 5", "10011 [0] 0 0 0 28"}));
    EXPECT_EQ(booked(lossPath, {"lossCodes"}).first(), "ROT");
    EXPECT_EQ(bookedFruit({pallet}), (Fruit{{pallet + " 10031", 38}}));

    tap("btnRemove");
    EXPECT_EQ(alert("Yes").message,
        "Pallet " + pallet + " still contains packs\n\nAre you sure you want to remove the pallet?");
    EXPECT_EQ(shownFruit(), bookedFruit({"14000003"}));
    EXPECT_EQ(vm->getStep(), RollingRepackViewModel::MovePacks);
}

TEST_F(RollingRepack, WithEveryPackScannedThePalletIsLostWhole)
{
    scan("14000003");
    giveUp("14000003");
    scanPacks("14000003", {5, 6, 1, 2, 3, 4}); // nobody is left to complete the last one
    tap("btnSaveLosses");
    EXPECT_EQ(alert().title, "Empty Pallet");
    EXPECT_EQ(losses(), (QStringList{"10021 [2] 2 0 2 0", "10011 [4] 4 0 3 5"}));
    EXPECT_EQ(livePacks("14000003"), QStringList());
    EXPECT_EQ(vm->getStep(), RollingRepackViewModel::SourcePallet);

    enter("txtReferenceNo", "4712");
    enter("txtOrderNumber", "100001");
    scan("14000002");
    EXPECT_FALSE(item("txtReferenceNo")->isEnabled());
    giveUp("14000002");
    vm->losses()->chooseCodes({});
    tap("btnSaveLosses");
    EXPECT_EQ(alert().title, "Invalid Fruit Loss Code");
    vm->losses()->SetDefaultLossCodes();
    tap("btnSaveLosses");
    EXPECT_EQ(alert("No").message, "Pallet 14000002 still contains packs\n\nAre you sure you want to Loss all Packs?");
    EXPECT_EQ(losses().size(), 2);
    scanPacks("14000002", {1});
    tap("btnSaveLosses");
    EXPECT_EQ(booked(lossPath, {"referenceField", "orderNumber"}).last(), "4712 100001");
}

TEST_F(RollingRepack, APalletIsEmptyOnceItsLinesAre)
{
    scan("14000003"); // five packs' fruit and five pieces, in six packs
    giveUp("14000003");
    scanPacks("14000003", {1, 2, 3, 4, 5});
    EXPECT_TRUE(shows("5 of 6"));
    tap("btnSaveLosses");
    scanPacks("14000003", {6});
    EXPECT_TRUE(shows("6 of 6"));
    tap("btnSaveLosses");
    EXPECT_EQ(alert(), (Told{"Empty Pallet", "Pallet 14000003 is now empty."}));
    EXPECT_EQ(fruitOn("14000003"), 0);
}

TEST_F(RollingRepack, WhatIsLostWithoutAScanTakesItsLabelsAlong)
{
    for (const QString pallet : {"14000001", "14000009"}) {
        scan(pallet);
        giveUp(pallet);
        tap("btnSaveLosses");
        alert("Yes");
        EXPECT_EQ(alert().title, "Empty Pallet");
        EXPECT_EQ(livePacks(pallet), QStringList());
    }
}

TEST_F(RollingRepack, ANewPalletComesFromASourceThatIsStillThere)
{
    const QString last = books()->addPallet({}, {{"10011", 2}}).number;
    scan(last);
    scan("14000004");
    scanPacks(last, {1, 2});
    tap("btnSave");
    addSource("14000002");
    addSource("14000003");
    scanPacks("14000002", {1});
    tap("btnSave"); // the destination is full
    tap("Cancel");
    const QString first = vm->getSourcePalletHeaders()[0].PalletNumber;
    tap("btnCreateNew");
    EXPECT_EQ(booked("/api/v4/Rework/CreateAndGetNewPallet", {"sourcePalletNumber"}), QStringList{first});
}

TEST_F(RollingRepack, ANewPalletTakesThePlaceOfANumberThatIsTypedBesideIt)
{
    scan("14000001");
    type("txtPalletNumber", "1400");
    tap("btnCreateNew");
    EXPECT_EQ(vm->getStep(), RollingRepackViewModel::MovePacks);
}

TEST_F(RollingRepack, PacksGoOntoThePalletThatWasTypedWithoutReturn)
{
    scan("14000001");
    type("txtPalletNumber", "99999999");
    scanPacks("14000001", {1});
    EXPECT_EQ(alert().title, "Invalid scan");
    type("txtPalletNumber", "14000006");
    scanPacks("14000001", {1, 2});
    EXPECT_TRUE(shows("2 of 20"));
}

TEST_F(RollingRepack, APackTypedWithoutReturnIsSavedBeforeItsSourceIsGivenUp)
{
    scan("14000003");
    scan("14000006");
    type("txtPackNumber", pack("14000003", 2));
    giveUp("14000003");
    EXPECT_EQ(livePacks("14000006"), QStringList{pack("14000003", 2)});
    EXPECT_EQ(vm->getStep(), RollingRepackViewModel::FruitLoss);
}

TEST_F(RollingRepack, ASequenceTypedWithoutReturnCountsBeforeThePackThatIsScanned)
{
    scan("14000001");
    scan("14000006");
    type("txtSequence", "1");
    scanPacks("14000001", {2});
    EXPECT_TRUE(shows("2 of 20"));
}

TEST_F(RollingRepack, ASequenceThatStillAwaitsItsChoiceIsToldWhenAnotherPackIsScanned)
{
    scan("14000001");
    scan("14000006");
    addSource("14000002");
    scan("2"); // both sources have a second pack
    scanPacks("14000001", {3});
    EXPECT_EQ(notice(), "Not used here: 2");
    EXPECT_TRUE(shows("1 of 20"));
}

TEST_F(RollingRepack, AnotherSourceInTheLossStepLeadsBackToTheMoves)
{
    scan("14000001");
    scan("14000006");
    giveUp("14000001");
    scan("14000003");
    alert("Source Pallet");
    scanPacks("14000003", {1});
    EXPECT_TRUE(shows("1 of 20"));
}

TEST_F(RollingRepack, NoPackIsMissedWhileThePageIsBusyOrTellsSomething)
{
    scan("14000002");
    hurry([&] {
        scan("14000006");
        scanPacks("14000002", {1});
    });
    settle();
    device.packhouse.order("/api/v4/Enquiry/EnquiryByPack", Fault::slow(std::chrono::milliseconds(10)));
    hurry([&] {
        scanPacks("14000001", {1}); // of another pallet, which the server is asked about
        scanPacks("14000002", {2});
    });
    settle();
    EXPECT_EQ(sounds.size(), 1) << "the refused one is heard";
    scan("99999999");
    scanPacks("14000002", {3});
    alert();
    EXPECT_EQ(alert().message, "Go on with pallet 14000006?\n\n99999999 was not used.");
    EXPECT_TRUE(shows("3 of 20"));

    device.packhouse.order(movePath, Fault::slow(std::chrono::milliseconds(10)));
    hurry([&] {
        tap("btnSave");
        scanPacks("14000002", {4});
    });
    settle();
    EXPECT_EQ(livePacks("14000006").size(), 3);
    EXPECT_TRUE(shows("4 of 20"));
}

TEST_F(RollingRepack, APalletWaitsUntilTheOneBeforeIsReadOrPrinted)
{
    device.packhouse.order(readPath, Fault::slow(std::chrono::milliseconds(10)));
    hurry([&] { scanAll({"14000003", "14000004", "14000001"}); });
    settle();
    alert("Source Pallet");
    EXPECT_EQ(vm->getNewPalletNumber(), "14000004");
    EXPECT_EQ(vm->getSourcePalletHeaders().size(), 2);

    scanPacks("14000003", {1, 2, 5});
    tap("btnSave"); // it is full
    scan("14000006");
    EXPECT_EQ(vm->getNewPalletNumber(), "14000004");
    tap("Cancel");
    EXPECT_EQ(vm->getNewPalletNumber(), "14000006");
}

TEST_F(RollingRepack, AfterAMissedOrRefusedLabelNoPalletIsTheDestinationUnasked)
{
    scan("14000001");
    EXPECT_TRUE(isUnused("1400000"));
    scan("14000002");
    const QString question = "Please specify what type of pallet is 14000002 ?\n\n1400000 was not used.";
    EXPECT_EQ(leaveQuestion().message, question);
    scan("14000002");
    alert("Source Pallet");
    scan("99999999");
    alert();
    scan("14000003");
    alert("Source Pallet");
    EXPECT_EQ(vm->getSourcePalletHeaders().size(), 3);
    scan("14000003"); // read twice
    EXPECT_EQ(alert().message, "Pallet already scanned as Source Pallet.");
    scan("14000006");
    EXPECT_EQ(vm->getNewPalletNumber(), "14000006");
}

TEST_F(RollingRepack, WhatIsBookedBelongsToTheHeaderAndTheOrderOnScreen)
{
    Settings::setDonorRepackForceOrderMarketSelection(true);
    type("txtOrderNumber", "100001"); // without Return
    addSource("14000002");
    EXPECT_TRUE(shows("Current Order 100001"));
    scan("14000006");
    scanPacks("14000002", {1});
    choose("cboSite", "Hillside Packhouse");
    choose("cboReworkTeam", "Hillside day team");
    tap("btnSave");
    EXPECT_EQ(alert().message, "The pallet is at HARB and does not match the selected Coolstore HILL.");
    choose("cboSite", "Harbour Coolstore");
    choose("cboReworkTeam", "Harbour day team");
    tap("btnSave");
    EXPECT_EQ(alert().title, "Invalid Order/Market") << "the order went with its coolstore";
    enter("txtOrderNumber", "100001");
    tap("btnSave");
    EXPECT_EQ(booked(movePath, {"siteCode", "orderNumber"}), QStringList{"HARB 100001"});
}

TEST_F(RollingRepack, ASaveLeavesTheSourcesInTheirPlacesAndANewPalletIsLabelledAsTheyAre)
{
    const QString shop = [data = books()] {
        return data
            ->addPallet({.material = data->pallet("14000001")->material,
                            .customerLabel = "SHOP",
                            .packLabel = "EXP",
                            .packIndicator = "M"},
                {{"10011", 2}})
            .number;
    }();
    scan("14000001");
    addSource("14000009");
    scan(shop);
    scanPacks("14000001", {1});
    tap("btnSave");
    EXPECT_EQ(vm->getSourcePalletHeaders().first().PalletNumber, "14000001");

    tap("btnClear"); // the destination goes
    tap("btnCreateNew");
    EXPECT_EQ(booked("/api/v4/Rework/CreateAndGetNewPallet", {"customerLabel", "packLabel", "packIndicator"}),
        QStringList{"PLAIN STD P"});
}

TEST_F(RollingRepack, ALabelThatWasChosenIsThatOfEveryNewPallet)
{
    scan("14000001");
    vm->labels()->choose({"EXP", "M", "SHOP"});
    addSource("14000007");
    tap("btnCreateNew");
    tap("btnClear"); // it goes, as a full one does
    scan("14000004");
    tap("btnClear");
    tap("btnCreateNew");
    EXPECT_EQ(booked("/api/v4/Rework/CreateAndGetNewPallet", {"customerLabel"}), (QStringList{"SHOP", "SHOP"}));
}

TEST_F(RollingRepack, ALabelThatWasChosenOutlivesItsSourceWhileTheNewPalletIsOpen)
{
    const QString last = books()->addPallet({}, {{"10011", 1}}).number;
    scan(last);
    choose("cboPPackLabel", "EXP");
    choose("cboCustomerLabel", "SHOP");
    choose("cboPackIndicator", "M");
    tap("btnCreateNew");
    scanPacks(last, {1});
    tap("btnSave");
    EXPECT_TRUE(vm->getSourcePalletHeaders().isEmpty());
    scan("14000003");
    tap("btnClear"); // the destination goes
    tap("btnCreateNew");

    tap("btnClear");
    giveUp("14000003");
    tap("btnRemove");
    alert("Yes");
    scan("14000001"); // begins anew
    tap("btnCreateNew");
    EXPECT_EQ(booked("/api/v4/Rework/CreateAndGetNewPallet", {"customerLabel", "packLabel", "packIndicator"}),
        (QStringList{"SHOP EXP M", "SHOP EXP M", "PLAIN STD P"}));
}

TEST_F(RollingRepack, BesideAChosenLabelTheOthersFollowTheSources)
{
    scan("14000001");
    vm->labels()->choose({"STD", "P", "SHOP"});
    const QString other = [data = books()] {
        const practice::Material material = data->pallet("14000001")->material;
        return data->addPallet({.material = material, .packLabel = "EXP", .packIndicator = "M"}, {{"10011", 2}}).number;
    }();
    addSource(other);
    giveUp("14000001");
    tap("btnRemove");
    alert("Yes");
    tap("btnCreateNew");
    EXPECT_EQ(booked("/api/v4/Rework/CreateAndGetNewPallet", {"customerLabel", "packLabel", "packIndicator"}),
        QStringList{"SHOP EXP M"});
}

TEST_F(RollingRepack, AnOrderThatCameWithASourceLeavesWithIt)
{
    Settings::setDonorRepackAutoPopulateOrderOnPalletScan(true);
    scan("14000020");
    EXPECT_TRUE(shows("Current Order 100002"));
    giveUp("14000020");
    tap("btnRemove");
    alert("Yes");
    scan("14000003");
    tap("btnCreateNew");
    scanPacks("14000003", {2});
    tap("btnSave");
    EXPECT_EQ(booked(movePath, {"sourcePalletNumber", "orderNumber"}), QStringList{"14000003 "});
}

TEST_F(RollingRepack, AMarketThatCameWithAPalletNeedsNoMarketHold)
{
    Settings::setDonorRepackAutoPopulateOrderOnPalletScan(true);
    Rows<MasterdataMarketHold>().remove();
    scan("14000020");
    scan("14000004");
    scanPacks("14000020", {1});
    tap("btnSave");
    EXPECT_EQ(booked(movePath, {"sourcePalletNumber", "orderNumber"}), QStringList{"14000020 100002"});
}

TEST_F(RollingRepack, NoPackOfAnotherCoolstoreGoesOntoADestinationThatWasLeftThere)
{
    scan("14000001");
    scan("14000004");
    giveUp("14000001");
    tap("btnRemove");
    alert("Yes");
    choose("cboSite", "Hillside Packhouse");
    choose("cboReworkTeam", "Hillside day team");
    scan("14000015");
    scanPacks("14000015", {1});
    tap("btnSave");
    EXPECT_EQ(alert().message, "The pallet is at HARB and does not match the selected Coolstore HILL.");
    EXPECT_EQ(moves(), QStringList());
}

TEST_F(RollingRepack, AnOrderThatIsChosenAnewGetsOnlyWhatMayGoThere)
{
    enter("txtOrderNumber", "100002");
    scan("14000019");
    scan("14000004");
    scanPacks("14000019", {1});
    for (const char *site : {"Hillside Packhouse", "Harbour Coolstore"}) // the order goes with its coolstore
        choose("cboSite", site);
    choose("cboReworkTeam", "Harbour day team");
    tap("btnGetOrder");
    tap("btnOrderCancel");
    tap("btnSave");
    EXPECT_EQ(alert().message, "There is no order any more.\n\nPlease choose it again, or clear it.");
    enter("txtOrderNumber", "777777");
    for (const bool saves : {false, true}) {
        if (saves)
            tap("btnSave");
        EXPECT_EQ(alert().message, "Cannot find Order 777777.");
    }
    enter("txtOrderNumber", "100001");
    tap("btnSave");
    EXPECT_TRUE(alert().message.startsWith("The pallet 14000019 has a EU Market Hold"));
    EXPECT_EQ(moves(), QStringList());
    enter("txtOrderNumber", "100002");
    alert("Yes");
    tap("btnSave");
    EXPECT_EQ(booked(movePath, {"orderNumber"}), QStringList{"100002"});
}

TEST_F(RollingRepack, AnotherMarketBesideAnOrderLiftsNoHoldForThatOrder)
{
    enter("txtOrderNumber", "100001");
    enter("txtMarketerCode", "JP");
    scan("14000019");
    EXPECT_TRUE(alert().message.startsWith("The pallet 14000019 has a EU Market Hold"));
}

TEST_F(RollingRepack, NoSourceBringsAnOrderForWhichAnotherOneIsHeld)
{
    Settings::setDonorRepackAutoPopulateOrderOnPalletScan(true);
    const QString held = [data = books()] {
        return data
            ->addPallet({.material = data->pallet("14000001")->material, .holds = {.market = {"JP"}}}, {{"10011", 2}})
            .number;
    }();
    scan(held);
    addSource("14000020"); // whose order goes to JP
    EXPECT_TRUE(alert().message.startsWith("The pallet " + held + " has a JP Market Hold"));
    EXPECT_EQ(vm->getSourcePalletHeaders().size(), 1);
    EXPECT_EQ(vm->orders()->getSelectedOrderCode(), "");

    giveUp(held);
    tap("btnRemove");
    alert("Yes");
    enter("txtOrderNumber", "100001");
    scan(held);
    addSource("14000020");
    alert("No"); // keeps 100001, for which both may go
    EXPECT_EQ(vm->getSourcePalletHeaders().size(), 2);
    EXPECT_EQ(vm->orders()->getSelectedOrderCode(), "100001");
}

TEST_F(RollingRepack, NoPalletThatIsHeldForTheMarketIsTheDestination)
{
    enter("txtOrderNumber", "100001");
    scan("14000001");
    scan("14000019");
    EXPECT_TRUE(alert().message.startsWith("The pallet 14000019 has a EU Market Hold"));
    EXPECT_EQ(vm->getNewPalletNumber(), "");
}

TEST_F(RollingRepack, AnUnknownOrderThatWasNotFinishedKeepsPalletsOut)
{
    type("txtOrderNumber", "999999");
    addSource("14000002");
    EXPECT_EQ(alert().message, "Cannot find Order 999999.");
    EXPECT_TRUE(vm->getSourcePalletHeaders().isEmpty());
    tap("btnClearOrder");
    addSource("14000002");
    EXPECT_EQ(vm->getSourcePalletHeaders().size(), 1);
}

TEST_F(RollingRepack, TheSourceOnScreenIsOneThatIsThereWithItsHolds)
{
    const QString held = books()->addPallet({.holds = {.internal = {"SOFT"}}}, {{"10011", 2}}).number;
    scan(held);
    scan("14000006");
    scan("99999999");
    alert();
    EXPECT_EQ(vm->getSourcePalletNo() + vm->getInternalHolds(), held + "SOFT");
    addSource("14000003");
    giveUp("14000003");
    tap("btnRemove");
    alert("Yes");
    EXPECT_EQ(vm->getSourcePalletNo() + vm->getInternalHolds(), held + "SOFT");
}

TEST_F(RollingRepack, ThePageMayCloseInTheMiddleOfASave)
{
    scan("14000002");
    scan("14000006");
    scanPacks("14000002", {1, 9});
    device.packhouse.order(movePath, Fault::slow(std::chrono::milliseconds(10)));
    hurry([&] {
        tap("btnSave");
        Navigator::instance().pop();
    });
    waitUntil([&] { return !vm; });
    EXPECT_EQ(livePacks("14000006"), (QStringList{pack("14000002", 1), pack("14000002", 9)}));
}

TEST_F(RollingRepack, AHandheldShowsThePanelInWhichTheWorkGoesOn)
{
    shell.resize({800, 480});
    scan("14000003");
    EXPECT_FALSE(shows("gridSourcePallets"));
    tap("btnCreateNew");
    scan("1");
    EXPECT_TRUE(shows("1 of 20"));
    choose("segPanels", "Sources (1)");
    giveUp("14000003");
    enter("txtSequence", "2");
    tap("btnSaveLosses");
    EXPECT_EQ(losses(), QStringList{"10011 [1] 1 0 1 0"});
}
