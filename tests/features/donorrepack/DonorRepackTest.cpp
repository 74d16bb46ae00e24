#include "DonorRepackPage.h"

#include "core/async/NewDay.h"
#include "core/dialogs/TellOperator.h"
#include "core/pages/Navigator.h"
#include "support/InZone.h"
#include "support/Rounds.h"
#include "support/SecondDevice.h"

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>

TEST_F(ValidatingDonorRepack, APalletIsValidatedLosesPacksChangesMaterialAndIsFilledUp)
{
    Settings::setRepackAutoPrintOnFullDestinationCornerBoard(true);
    tap("btnGetOrder");
    choose("orders", "100001");
    picture("DonorRepack-orders");
    tap("btnOrderSelect");
    picture("DonorRepack-1-start");
    scan("000942100000" + failed);

    hurry([&] { scanPacks(failed, {1, 3, 4, 5, 9, 10, 11}); });
    enter("txtRpkSequence", "6"); // deleted, but there
    EXPECT_TRUE(item("txtRpkSequence")->hasActiveFocus()) << "the next one can be typed";
    scan("2");
    tap("cmdSelect");
    scan("019421000000000021" + pack(failed, 12));
    EXPECT_EQ(rows("gridValidated"), (QStringList{"10011 | 6", "10031 | 4"}));
    EXPECT_TRUE(shows("10 of 12")) << "with the one that was found";
    picture("DonorRepack-2-validate");
    tapTwice("btnNext");

    scanPacks(failed, {7});
    tap("btnSavePacks");
    EXPECT_EQ(alert(),
        (Told{"1 more Loss Packs to scan",
            "Loss Packs (1) + Validated Packs (10) do not match the total pallet packs (12)"}));
    scanPacks(failed, {8, 1});
    EXPECT_EQ(packStatus().message,
        "Pack Sequence 1 was Validated in the previous step.\nThe Pack cannot be used in the Loss section.");
    picture("DonorRepack-3-losses");
    choose("cboLossCode", "ROT");
    const QQuickItem *offered = item("Soft");
    EXPECT_EQ(offered->mapToScene({10, 0}).y(), offered->mapToScene({0, 0}).y()) << "the list stands upright";
    tapTwice("btnSavePacks");
    EXPECT_EQ(losses(),
        (QStringList{"10011 [0] 5 0 0 0", "10021 [2] 1 13 1 13", "10021 [0] 0 0 0 20", "10031 [0] 4 20 0 0"}));
    EXPECT_EQ(
        booked(lossPath, {"appUserName", "referenceField", "repackTeam", "orderNumber", "lossCodes", "lossReason"})
            .value(0),
        "anna 4711 HARB1 100001 Z|ROT 06");
    EXPECT_EQ(booked(undeletePath, {"packNumber"}), QStringList{pack(failed, 6)});
    EXPECT_EQ(rows("gridGrowerLines"), (QStringList{"10011 | 5 | 0", "10021 | 0 | 0", "10031 | 4 | 0"}));
    EXPECT_EQ(bookedLines(failed), rows("gridGrowerLines"));
    EXPECT_TRUE(shows("2 of 2") && shows("9 of 14"));

    choose("cboNewMaterial", "721002");
    picture("DonorRepack-4-material");
    tapTwice("btnSave");
    EXPECT_EQ(alert(), (Told{"Change Material", "Pallet material successfully changed to 721002."}));
    scan(donor);
    scanPacks(donor, {11, 1});
    scan("10");
    EXPECT_TRUE(shows("12 of 12"));
    scanPacks(donor, {2});
    EXPECT_EQ(alert(), (Told{"Rework Pallet 21000001 is full", "Cannot scan any more packs."}));
    picture("DonorRepack-5-topup");
    tap("imgValidatePallet");
    EXPECT_EQ(rows("gridPacks").size(), 3);
    picture("DonorRepack-packs");
    tap("btnClose");

    tapTwice("btnTopUpSave");
    tap("Print");
    EXPECT_EQ(alert().title, "Printing");
    EXPECT_EQ(moves(), (QStringList{"[1] 1 0 33", "[2] 1 25 58", "[0] 0 8 8"}));
    EXPECT_EQ(booked(movePath, {"materialNumber", "packType", "packLabel", "isDonorRepack"}).value(0),
        "721002 ENTRCA7 STD true");
    EXPECT_EQ(fruitOn(failed), 12 * 33);
    EXPECT_EQ(bookedLines(donor), (QStringList{"10041 | 7 | 0", "10021 | 0 | 0", "10031 | 2 | 0"}));
    EXPECT_TRUE(livePacks(failed).contains(pack(donor, 11)));
    ASSERT_EQ(books()->prints.size(), 1);
    EXPECT_EQ(books()->prints.first().subject, failed);
    EXPECT_EQ(step(), Step::Start);
    EXPECT_TRUE(rows("gridGrowerLines").isEmpty() && rows("gridLost").isEmpty() && rows("gridValidated").isEmpty());
}

TEST_F(DonorRepack, ADonorGivesPacksUntilItHasRunOutOrThePalletIsFull)
{
    Settings::setRepackSelectivePrintOnFullDestination(false);
    Settings::setRepackAutoPrintOnFullDestinationCornerBoard(true);
    enter("txtReworkPalletNo", failed);
    scanPacks(failed, {1});
    tap("btnSavePacks");

    enter("txtDonorPalletNo", "21000003");
    scanPacks("21000003", {1, 2});
    tap("btnTopUpSave");
    EXPECT_EQ(step(), Step::MaterialOrDonorPallet) << "it has run out";

    scan(donor);
    scanPacks(donor, {9});
    tap("btnTopUpSave");
    EXPECT_EQ(booked(undeletePath, {"packNumber"}), QStringList{pack(donor, 9)});
    EXPECT_TRUE(shows("13 of 14"));
    EXPECT_EQ(vm->getDonorPalletNo(), donor);
    scan(donor);
    EXPECT_EQ(alert(), (Told{"Donor Repack - Invalid Scan", "A Pallet cannot be scanned at this stage [TopUp]."}));
    tap("btnTopUpSave");
    EXPECT_EQ(alert().message, "There are no TopUp Packs scanned.");

    scanPacks(donor, {9});
    EXPECT_EQ(alert().message, "Pack Number entered is not a valid Donor Pack.\n\nPack is on pallet 21000001.");
    scan("1");
    tap("btnTopUpSave");
    EXPECT_EQ(books()->prints.size(), 1);
    EXPECT_EQ(livePacks(failed).size(), 14);
    EXPECT_EQ(step(), Step::Start);
}

TEST_F(DonorRepack, APalletsLossesAndItsTopUpGoUnderOneReferenceAlsoOverMidnight)
{
    Settings::setAutoPopulateISODate(true);
    const InZone evening("WEST+12");
    NewDay::instance().look();
    back();
    open(PermissionTypeEnum::DonorRepack);
    const QString reference = ReworkReference::first();
    scan(failed);
    scanPacks(failed, {1});
    tap("btnSavePacks");
    const InZone night("EAST-12");
    NewDay::instance().look();
    scan(donor);
    scanPacks(donor, {1});
    tap("btnTopUpSave");
    EXPECT_EQ(booked(lossPath, {"referenceField"}).value(0), reference);
    EXPECT_EQ(booked(movePath, {"referenceField"}), QStringList{reference});

    tap("btnTopUpClear");
    tap("btnTopUpClear");
    EXPECT_EQ(vm->getReferenceNo(), ReworkReference::first()) << "the next pallet's";
}

TEST_F(DonorRepack, APalletWithoutLossesIsToppedUpUnderTheReferenceOfThatDay)
{
    Settings::setAutoPopulateISODate(true);
    const InZone evening("WEST+12");
    NewDay::instance().look();
    back();
    open(PermissionTypeEnum::DonorRepack);
    skipLosses();
    const InZone morning("EAST-12");
    NewDay::instance().look();
    scan(donor);
    scanPacks(donor, {1});
    tap("btnTopUpSave");
    EXPECT_EQ(booked(movePath, {"referenceField"}), QStringList{ReworkReference::first()});
}

TEST_F(DonorRepack, WhatIsScannedDuringASaveIsTakenAfterIt)
{
    scan(failed);
    scanPacks(failed, {1, 2});
    device.packhouse.order(lossPath, Fault::slow(std::chrono::milliseconds(10)));
    hurry([&] {
        tap("btnSavePacks");
        scan(donor);
        scanPacks(donor, {1});
    });
    settle();
    EXPECT_TRUE(shows("10 of 14"));
    device.packhouse.order(movePath, Fault::slow(std::chrono::milliseconds(10)));
    hurry([&] {
        tap("btnTopUpSave");
        scanPacks(donor, {2, 3});
    });
    settle();
    EXPECT_TRUE(shows("12 of 14"));
    EXPECT_EQ(moves(), QStringList{"[1] 1 0 33"});
}

TEST_F(DonorRepack, AnotherCoolstoreInTheHeaderBooksNothing)
{
    scan(failed);
    scanPacks(failed, {1});
    choose("cboSite", "Hillside Packhouse");
    choose("cboReworkTeam", "Hillside day team");
    tap("btnSavePacks");
    EXPECT_EQ(alert().message.left(26), "The pallet is at HARB and ");
    EXPECT_TRUE(losses().isEmpty());
    choose("cboSite", "Harbour Coolstore");
    choose("cboReworkTeam", "Harbour day team");
    tap("btnSavePacks");
    EXPECT_EQ(losses().size(), 3);
}

TEST_F(DonorRepack, AnOrderThatIsChosenAnewMustSuitThePallet)
{
    enter("txtSelectedOrderCode", "100002");
    scan("14000019");
    scanPacks("14000019", {1});
    for (const char *site : {"Hillside Packhouse", "Harbour Coolstore"})
        choose("cboSite", site);
    choose("cboReworkTeam", "Harbour day team");
    enter("txtSelectedOrderCode", "100001");
    tap("btnSavePacks");
    EXPECT_TRUE(alert().message.startsWith("The pallet 14000019 has a EU Market Hold"));
    EXPECT_EQ(losses(), QStringList());
}

TEST_F(DonorRepack, NoPalletThatIsHeldForTheMarketIsTheDonor)
{
    enter("txtSelectedOrderCode", "100001");
    skipLosses("14000004");
    scan("14000019");
    EXPECT_TRUE(alert().message.startsWith("The pallet 14000019 has a EU Market Hold"));
    EXPECT_EQ(step(), Step::MaterialOrDonorPallet);
}

TEST_F(DonorRepack, AMaterialThatWasChosenAndNotSavedIsAskedAbout)
{
    skipLosses();
    const QString own = vm->getSelectedNewMaterial()->Material;
    choose("cboNewMaterial", "721002");
    scan(donor);
    EXPECT_EQ(alert("No").message, "Not saved: the material 721002.\n\nGo on with donor " + donor + " without saving?");
    EXPECT_EQ(step(), Step::MaterialOrDonorPallet);
    scan(donor);
    alert("Yes");
    EXPECT_EQ(step(), Step::TopUp);
    EXPECT_EQ(vm->getSelectedNewMaterial()->Material, own);

    scanPacks(donor, {1});
    tap("btnTopUpSave");
    tap("btnTopUpClear"); // which has nothing to ask
    EXPECT_EQ(step(), Step::MaterialOrDonorPallet);
}

TEST_F(DonorRepack, AHalfSentRecordWithoutLossesIsNotLeftBehindUnasked)
{
    scan(failed);
    choose("cboRepackType", "Repack with No FruitLoss");
    device.packhouse.order(lossPath, {});
    device.packhouse.order(lossPath, refusal());
    tap("btnSavePacks");
    alert();
    back();
    EXPECT_EQ(alert("No").title, "Cancel transactions?");
    tap("btnSavePacks");
    EXPECT_EQ(losses().size(), 3);
}

TEST_F(ValidatingDonorRepack, OnAHandheldASecondTapOnNextSavesNothing)
{
    shell.resize({480, 800});
    scan(failed);
    scanPacks(failed, {1});
    tap("btnNext");
    EXPECT_TRUE(shows("btnSavePacks") && shows(failed));
    shell.tapAgain();
    settle();
    EXPECT_EQ(alerts(), QList<Told>());
}

TEST(DonorRepackTypes, EachSendsItsOwnRecordsAndEndsInItsOwnStep)
{
    struct Case {
        const char *type;
        QList<int> lost;
        std::function<void(DonorRepack &)> prepare;
        const char *answer;
        QStringList sent;
        Step step;
    };
    const auto asks = [](DonorRepack &) { Settings::setDonorRepackPromptREKForOtherGrowersOnPallet(true); };
    const auto spares = [](DonorRepack &) { Settings::setNoREKRecordForCCKPassGrowers(true); };
    const auto lossOnly = [](DonorRepack &) { Settings::setDonorRepackUseFruitLossSectionOnly(true); };
    const auto noDonor = [](DonorRepack &page) { page.tap("chkNoDonor"); };
    const QString first = "10011 [0] 5 0 0 0", second = "10021 [0] 1 13 0 0", third = "10031 [0] 4 20 0 0";
    const QString firstLoses = "10011 [1] 5 0 1 0";
    const Step on = Step::MaterialOrDonorPallet;
    const Case cases[] = {
        {"Repack with FruitLoss", {1}, asks, "Yes", {firstLoses, second, third}, on},
        {"Repack with FruitLoss", {1}, asks, "No", {firstLoses}, on},
        {"Repack with FruitLoss", {9}, spares, nullptr, {first, second, "10031 [1] 0 0 1 0"}, on},
        {"Repack with FruitLoss", {1}, noDonor, nullptr, {firstLoses, second, third}, Step::Start},
        {"Repack with No FruitLoss", {}, spares, nullptr, {first, second}, Step::Start},
        {"No FruitLoss & No Repack", {}, noDonor, nullptr, {}, on},
        {"FruitLoss with No Repack", {7, 8}, lossOnly, nullptr, {"10021 [2] 0 0 1 13", "10021 [0] 0 0 0 20"},
            Step::Start},
    };
    for (const Case &each : cases) {
        SCOPED_TRACE(each.type);
        RoundOf<DonorRepack> page;
        page.scan(failed);
        each.prepare(page);
        page.choose("cboRepackType", each.type);
        page.scanPacks(failed, each.lost);
        page.tap("btnSavePacks");
        if (each.answer) {
            EXPECT_EQ(page.leaveQuestion().message, "Have all Grower lines been reworked?");
            EXPECT_TRUE(page.losses().isEmpty());
            page.tap("btnSavePacks");
            page.alert(each.answer);
        }
        EXPECT_EQ(page.losses(), each.sent);
        EXPECT_EQ(page.step(), each.step);
        EXPECT_EQ(page.vm->getNoDonorToggled(), each.sent.isEmpty());
    }
}

TEST_F(DonorRepack, LossesAreCheckedAgainstTheirTypeAndWithoutARepackMovesCarryNoCounts)
{
    scan(failed);
    tap("btnSavePacks");
    EXPECT_EQ(alert().message, "There are no Loss Packs scanned.");
    scanPacks(failed, {1});
    vm->losses()->chooseCodes({});
    tap("btnSavePacks");
    EXPECT_EQ(alert().message, "No Loss Codes specified");
    vm->losses()->setSelectedFruitLossReason({});
    tap("btnSavePacks");
    EXPECT_EQ(alert().message, "No Loss Reason specified");
    choose("cboRepackType", "Repack with No FruitLoss");
    tap("btnSavePacks");
    EXPECT_EQ(alert().message, "There should be No Loss Packs for this Repack Type");

    choose("cboRepackType", "FruitLoss with No Repack");
    tap("btnSavePacks");
    EXPECT_FALSE(books()->booked(lossPath).value(0)["lossReason"].isString());
    scan(donor);
    choose("cboPackIndicator", "P");
    choose("cboCustomerLabel", "PLAIN");
    choose("cboPackLabel", "STD");
    scanPacks(donor, {10, 11});
    tap("btnTopUpSave");
    EXPECT_EQ(moves(), (QStringList{"[2] 0 0 58", "[0] 0 8 8"}));
}

TEST_F(DonorRepack, APalletIsRefusedForTheFirstRuleThatItBreaks)
{
    const auto refusalOf = [&](const QString &pallet) {
        scan(pallet);
        const QString message = alert().message;
        EXPECT_EQ(step(), Step::Start);
        return message;
    };
    enter("txtReferenceNo", "47a");
    EXPECT_EQ(refusalOf(failed), "The Reference Number must be a number with 6 Digits or less.");
    enter("txtReferenceNo", "1");
    Settings::setDonorRepackForceOrderMarketSelection(true);
    EXPECT_EQ(refusalOf(failed), "Please select a valid Order/Market before scanning a pallet.");
    Settings::setDonorRepackForceOrderMarketSelection(false);
    enter("txtSelectedMarketCode", "EU");

    EXPECT_EQ(refusalOf("99999999"), "The scanned Pallet Number does not exist.\n99999999");
    EXPECT_TRUE(isUnused("2100001"));
    scanPacks(failed, {1, 2});
    EXPECT_EQ(alerts(), (QList<Told>{{"Invalid Scan", "A Pack cannot be scanned at this stage."}}));

    // One pallet that breaks them all, mended rule by rule.
    using practice::Pallet;
    Settings::setPreventNoCCFailPalletsBeingUsed(true);
    Settings::setRepackPreventInDateRepackedPalletFromBeingUsed(true);
    books()->addPallet({.number = "21000099",
        .material = {.group = "ORCHARD"},
        .site = "HILL",
        .status = "Carded",
        .loading = Pallet::Preloaded,
        .holds = {.market = {"EU"}}});
    const std::pair<const char *, std::function<void(Pallet &, practice::SampleData &)>> rules[] = {
        {"Material Group of ORCHARD", [](Pallet &pallet, auto &) { pallet.material.group = "ZOVEVA"; }},
        {"is at HILL", [](Pallet &pallet, auto &) { pallet.site = "HARB"; }},
        {"is empty",
            [](Pallet &pallet, auto &data) {
                data.addLine(pallet, {"10011", 2});
            }},
        {"has not failed a CC Check", [](Pallet &pallet, auto &) { pallet.lines[0].checkStatus = "F"; }},
        {"is still In Date", [](Pallet &pallet, auto &) { pallet.okUntil = practice::inDays(-2); }},
        {"has a EU Market Hold", [](Pallet &pallet, auto &) { pallet.holds = {}; }},
        {"is preloaded", [](Pallet &pallet, auto &) { pallet.loading = Pallet::NotLoaded; }},
        {"is not instore",
            [](Pallet &pallet, auto &) {
                pallet.status = "Instore";
                pallet.packs.clear();
            }},
        {"No packs on the pallet", [](Pallet &, auto &) {}},
    };
    for (const auto &[words, mend] : rules) {
        const QString message = refusalOf("21000099");
        EXPECT_TRUE(message.contains(words)) << qPrintable(message);
        const auto data = books();
        mend(*data->pallet("21000099"), *data.operator->());
    }
}

TEST_F(DonorRepack, AnOrderThatWasTypedWithoutReturnCountsBeforeThePallet)
{
    Settings::setDonorRepackForceOrderMarketSelection(true);
    type("txtSelectedOrderCode", "4711");
    scan(failed);
    EXPECT_EQ(alert().message, "Cannot find Order 4711.");
    EXPECT_EQ(step(), Step::Start);
    type("txtSelectedOrderCode", "100001");
    scan("14000019");
    EXPECT_TRUE(alert().message.contains("has a EU Market Hold"));
}

TEST_F(DonorRepack, AnotherOrderIsAskedAboutUnlessTheOrderComesFromThePallet)
{
    Settings::setValidatePreAllocatedAllocatedOrderAgainstChosenOrder(true);
    scan("14000021");
    EXPECT_EQ(alert("No").title, "Order mismatch");
    EXPECT_EQ(step(), Step::Start);
    scan("14000021");
    alert("Yes");
    EXPECT_EQ(step(), Step::Losses);
    tap("btnClear");

    Settings::setDonorRepackAutoPopulateOrderOnPalletScan(true);
    Settings::setDonorRepackForceOrderMarketSelection(true);
    scan("14000021");
    EXPECT_EQ(vm->orders()->getSelectedOrderCode() + vm->orders()->getSelectedMarketCode(), "100002JP");
    vm->OnReworkPalletClear();
    settle();
    EXPECT_EQ(vm->orders()->getSelectedOrderCode() + vm->getReworkPalletNo(), "");
    EXPECT_EQ(step(), Step::Losses);
}

TEST_F(DonorRepack, ADonorThatIsThereFirstIsKeptOrGivenUp)
{
    vm->setDonorPallet({{.PalletNumber = failed}, {}, {}, {}});
    scan(failed);
    EXPECT_TRUE(alert("Yes").message.startsWith("The Rework Pallet and the Donor Pallet are the same."));
    EXPECT_EQ(step(), Step::Start);
    EXPECT_EQ(vm->getDonorPalletNo(), failed);
    scan("21000004");
    leaveQuestion();
    EXPECT_EQ(vm->getDonorPalletNo(), failed);
    scan("21000004");
    EXPECT_TRUE(alert("No").message.startsWith("Brand does not match."));
    EXPECT_EQ(step(), Step::Losses);
    EXPECT_EQ(vm->getDonorPalletNo(), "");
}

TEST_F(DonorRepack, ADonorIsRefusedInWordsOfItsOwnButNotForPreloadOrHolds)
{
    books()->addPallet({"21000098", {.group = "ORCHARD"}, "HILL"}, {{"10011", 1}});
    books()->addPallet({"21000099"}, {{"10011", 1}}).packs.clear();
    skipLosses();
    const std::pair<QString, Told> cases[] = {
        {"123", {"Invalid scan", "Invalid Pallet Number.\n123"}},
        {"99999999", {"Invalid scan", "The scanned Donor Pallet Number does not exist."}},
        {"14000017", {"Rework and Donor pallet are different", "Fruit Size does not match."}},
        {failed, {"Invalid Donor Pallet", "The Rework Pallet and the Donor Pallet are the same."}},
        {"14000006", {"Invalid Donor Pallet", "The Donor Pallet 14000006 is empty."}},
        {"21000098",
            {"Invalid Material Group",
                "Pallet has a Material Group of ORCHARD which does not match the selected Material Group ZOVEVA"}},
        {"14000015",
            {"Invalid Coolstore", "Pallet has a Coolstore of HILL which does not match the selected Coolstore HARB"}},
        {"21000099", {"Empty Pallet 21000099", "No packs on pallet 21000099"}},
    };
    for (const auto &[pallet, words] : cases) {
        enter("txtDonorPalletNo", pallet);
        EXPECT_EQ(alert(), words);
    }
    scan("14000013");
    EXPECT_EQ(step(), Step::TopUp);
}

TEST_F(DonorRepack, APalletThatHasFailedItsCheckIsTheDonorOnlyWithTheOperatorsYes)
{
    skipLosses();
    books()->pallet(donor)->lines.first().checkStatus = "F";
    scan(donor);
    EXPECT_EQ(alert("No"),
        (Told{"Donor Pallet",
            "Pallet 21000002 has failed its condition check.\n\nDo you want to take packs from it all the same?"}));
    EXPECT_EQ(step(), Step::MaterialOrDonorPallet);
    scan(donor);
    alert("Yes");
    EXPECT_EQ(step(), Step::TopUp);
}

TEST_F(DonorRepack, ALossIsRefusedAsTheStatusAndATopUpWithAnAlert)
{
    for (const QString &number : {failed, donor}) { // a label more than the line has fruit for
        const auto data = books();
        data->pallet(number)->packs << practice::Pack{data->newId(), pack(number, 50), 50, "10021"};
    }
    scan(failed);
    scanPacks(failed, {7, 8});
    const std::pair<QString, QString> refused[] = {
        {pack(failed, 50), "No more packs available to Loss for this Packrun 10021"},
        {pack(failed, 6), "Pack Number entered/scanned is a Deleted Pack and cannot be lossed."},
        {"6", "Sequence entered is a Deleted Pack and cannot be lossed."},
        {"77", "Sequence entered is not a valid Pack sequence"},
        {pack(donor, 1), "Pack Number entered is not a valid Donor Pack.\n\nPack is on pallet 21000002."},
    };
    for (const auto &[text, words] : refused) {
        scan(text);
        tap("tileLost");
        EXPECT_EQ(alert().message, words);
    }
    scan("7");
    tap("btnRemovePack");
    EXPECT_EQ(rows("gridLost"), QStringList{"10021 | 1"});
    tap("btnSavePacks");

    scan(donor);
    scanPacks(donor, {10, 11, 50});
    scanPacks(donor, {1}); // under the alert
    EXPECT_EQ(alert().message, "No more Packs available for this Packrun 10021");
    EXPECT_EQ(rows("gridTopUp"), (QStringList{"10021 | 2", "10041 | 1"}));
    shell.tapAt(item("gridTopUp")->mapToScene({item("gridTopUp")->width() - 20, 15}).toPoint()); // the heading "Packs"
    settle();
    EXPECT_EQ(rows("gridTopUp"), (QStringList{"10041 | 1", "10021 | 2"}));
    scanPacks(donor, {9});
    EXPECT_EQ(rows("gridTopUp"), (QStringList{"10021 | 2", "10041 | 2"})) << "deleted, but there";
    device.packhouse.order("/api/v4/Enquiry/EnquiryByPack", Fault::answer(500));
    scanPacks(failed, {1});
    EXPECT_EQ(alert().message, "Pack Number entered is not a valid Donor Pack.");
}

TEST(DonorRepackFinds, APackThatWasFoundIsBroughtBackWhicheverWayTheOthersAreEntered)
{
    struct Case {
        const char *type;
        QStringList lost;
    };
    const Case cases[] = {{"Repack with FruitLoss", {DonorRepack::pack(failed, 7), DonorRepack::pack(failed, 8)}},
        {"Repack with FruitLoss", {"7", "8"}}, {"FruitLoss with No Repack", {"7"}}, {"No FruitLoss & No Repack", {}}};
    for (const Case &each : cases) {
        SCOPED_TRACE(each.type);
        RoundOf<ValidatingDonorRepack> page;
        page.scan(failed);
        page.scanPacks(failed, {1, 2, 3, 4, 5, 6, 9, 10, 11, 12});
        page.tap("btnNext");
        page.choose("cboRepackType", each.type);
        page.scanAll(each.lost);
        page.tap("btnSavePacks");
        EXPECT_EQ(page.step(), Step::MaterialOrDonorPallet);
        EXPECT_EQ(page.livePacks(failed).size(), 12 - each.lost.size());
        EXPECT_TRUE(page.livePacks(failed).contains(page.pack(failed, 6)));
    }
}

TEST_F(DonorRepack, WhatWasSetForAPalletTakesNoLossFromTheNext)
{
    scan("14000007");
    tap("chkNoDonor");
    choose("cboRepackType", "No FruitLoss & No Repack");
    tap("btnClear");
    EXPECT_FALSE(vm->getNoDonorToggled());

    scan("14000004");
    scanPacks("14000004", {1, 2});
    tap("btnSavePacks");
    EXPECT_EQ(alert(), (Told{"Invalid Loss packs", "There should be No Loss Packs for this Repack Type"}));
    EXPECT_EQ(vm->lossPacks()->getCount(), 2);
}

TEST_F(ValidatingDonorRepack, WithoutALossThePalletIsBookedOnlyWhenItIsStillMeant)
{
    scan("21000004");
    scan(donor.chopped(1));
    scanPacks("21000004", {1}); // which tells that it is meant
    tap("btnNext");
    choose("cboRepackType", "Repack with No FruitLoss");
    scan(donor);
    EXPECT_EQ(alert().message, "A Pallet cannot be scanned at this stage [Losses].");
    tap("btnSavePacks");
    EXPECT_EQ(alert("No").message, "Go on with pallet 21000004?\n\n21000002 was not used.");
    EXPECT_EQ(losses(), QStringList());
    tap("btnSavePacks");
    alert("Yes");
    EXPECT_EQ(losses(), QStringList{"10011 [0] 9 0 0 0"});
}

TEST_F(DonorRepack, WhoHasNoDonorFinishesThePalletAndBeginsTheNext)
{
    scan(failed);
    scanPacks(failed, {1});
    tap("btnSavePacks");
    tap("Finish");
    scan("21000004");
    EXPECT_EQ(step(), Step::Losses);
    EXPECT_EQ(vm->getReworkPalletNo(), "21000004");
}

TEST_F(ValidatingDonorRepack, ClearingDropsThePacksOfAStepAndThenGoesBackOne)
{
    scan(failed);
    scanPacks(failed, {1, 2});
    tap("btnNext");
    scanPacks(failed, {3});
    tap("btnClear");
    EXPECT_EQ(alert("Yes").message, "There are 1 unsaved Loss Packs.\n\nYou sure you want to cancel Pack Loss");
    EXPECT_TRUE(shows("0 of 9") && shows("2 of 11"));
    tap("btnClear");
    EXPECT_EQ(step(), Step::Validate);
    scanPacks(failed, {1});
    tap("btnClearValidated");
    alert("No");
    tap("btnClearValidated");
    alert("Yes");
    tap("btnClearValidated");
    EXPECT_EQ(step(), Step::Start);
    EXPECT_EQ(vm->getReworkPalletNo(), failed);
}

TEST_F(DonorRepack, LeavingAsksOnlyWhilePacksAreUnsaved)
{
    scan(failed);
    scanPacks(failed, {1});
    back();
    EXPECT_EQ(alert("No").title, "Cancel transactions?");
    tap("btnSavePacks");
    scan(donor);
    scanPacks(donor, {1});
    back();
    alert("No");
    scanPacks(donor, {1});
    tap("btnRemovePack");
    back();
    EXPECT_FALSE(Navigator::instance().isOpen("DonorRepack"));
}

TEST_F(DonorRepack, AMaterialThatHoldsTooLittleLeavesTheStepAsItWas)
{
    skipLosses();
    EXPECT_EQ(vm->getValidUpdateMaterialCount(), 3);
    tap("btnSave");
    EXPECT_EQ(alert().message, "Materials are identical.\nNothing to change.");
    choose("cboNewMaterial", "721003");
    EXPECT_TRUE(shows("E2TR"));
    tap("btnSave");
    EXPECT_TRUE(alert().message.endsWith("Fruit on pallet: 363\nMaterial Max Fruit Per Pallet: 132"));
    EXPECT_EQ(device.packhouse.requests("/api/v4/Rework/PopulateRollingRepalMaterial").size(), 2);
    choose("cboNewMaterial", "721001");
    scan(donor);
    EXPECT_EQ(step(), Step::TopUp);
}

TEST_F(DonorRepack, ANormalPalletIsLeftToTheServerAndAChangeThatWasMadeIsToldAsMade)
{
    skipLosses("21000004");
    EXPECT_EQ(device.packhouse.requests("/api/v4/Rework/PopulateRollingRepalMaterial").size(), 1);
    choose("cboNewMaterial", "721003");
    tap("btnSave");
    EXPECT_EQ(alert().title, "Material change error");

    choose("cboNewMaterial", "721001");
    device.packhouse.order(readPath, {}); // the look before the change
    device.packhouse.order(readPath, refusal());
    tap("btnSave");
    EXPECT_TRUE(alert().message.endsWith("Pallet material successfully changed to 721001."));
    EXPECT_TRUE(shows("9 of 14"));

    choose("cboNewMaterial", "721002");
    device.packhouse.order(materialPath, Fault::storedThenHangUp());
    tap("btnSave");
    EXPECT_EQ(alert().title, "Change Material");
    EXPECT_TRUE(shows("9 of 12"));
}

TEST_F(DonorRepack, AnotherMaterialTakesBackNoLabelOfAnotherDevice)
{
    skipLosses("21000004");
    choose("cboNewMaterial", "721001");
    const practice::Material material = books()->pallet("21000004")->material;
    SecondDevice(device.packhouse)
        .post(materialPath,
            QJsonObject{{"palletNumber", "21000004"}, {"siteCode", "HARB"}, {"materialNumber", material.number},
                {"packType", material.packType}, {"customerLabel", "SHOP"}, {"packLabel", "EXP"}});
    tap("btnSave");
    EXPECT_EQ(alert(),
        (Told{"Material change error",
            "Pallet 21000004 was changed meanwhile:\nCustomer Label: SHOP\nPack Label: EXP\n\n"
            "Please check what is chosen, and try again."}));
    const auto labels = [this] { return vm->labels()->codes().packLabel + ' ' + vm->labels()->codes().customerLabel; };
    EXPECT_EQ(labels(), "EXP SHOP");
    vm->labels()->choose({.packLabel = "STD", .packIndicator = "P", .customerLabel = "SHOP"}); // for the top-up
    tap("btnSave");
    EXPECT_EQ(alert().title, "Change Material");
    const practice::Pallet changed = *books()->pallet("21000004");
    EXPECT_EQ(changed.material.number + ' ' + changed.customerLabel + ' ' + changed.packLabel, "721001 SHOP EXP");
    EXPECT_EQ(labels(), "STD SHOP");
}

TEST_F(DonorRepack, WithoutADefaultProduceThePageStaysClosed)
{
    back();
    Settings::setDefaultProduceCode("");
    hurry([&] {
        launch(nullptr, []() -> QCoro::Task<> {
            if (const auto error = co_await errorOf(Navigator::instance().open("DonorRepack")))
                co_await tellOperator(error, "Error");
        });
    });
    EXPECT_EQ(alert(), (Told{"Error Init", "Please set default Produce in the Application Settings."}));
    EXPECT_FALSE(Navigator::instance().isOpen("DonorRepack"));
}

TEST_F(DonorRepack, ItsOwnChoosersFollowThePage)
{
    QQuickItem *place = item("borderRepackPallet");
    QQmlComponent component(qmlEngine(place));
    component.setData(R"(import QtQuick
        import Quorvel.Features.Donorrepack
        Item { id: root; required property var vm
            DonorOrderPopup { repack: root.vm }
            ShowSequencePacksPopup { repack: root.vm } })",
        {});
    const std::unique_ptr<QObject> popups(component.createWithInitialProperties(
        {{"vm", QVariant::fromValue(vm.data())}, {"parent", QVariant::fromValue(place->parentItem())}}));
    ASSERT_TRUE(popups) << qPrintable(component.errorString());
    const auto openTitles = [&] {
        QStringList titles;
        for (QObject *popup : popups->children())
            if (popup->property("isShown").toBool())
                titles << popup->property("title").toString();
        return titles;
    };
    tap("btnGetOrder");
    EXPECT_EQ(openTitles(), QStringList{"Available Orders"});
    scan(failed);
    scan("2");
    EXPECT_EQ(openTitles(), QStringList{"Packs for Sequence: 2."});
    vm->packEntry()->ProcessSequencePacksPopupAcceptCommand();
    settle();
    EXPECT_EQ(rows("gridLost"), QStringList{"10011 | 1"});
}
