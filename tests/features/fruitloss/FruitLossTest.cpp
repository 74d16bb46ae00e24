#include "core/async/NewDay.h"
#include "core/pages/Navigator.h"
#include "device/DeviceInfo.h"
#include "features/fruitloss/FruitLossViewModel.h"
#include "support/EachFault.h"
#include "support/InZone.h"
#include "support/OnItsSide.h"
#include "support/Seed.h"

#include <QJsonArray>
#include <QJsonObject>
#include <QTest>

using practice::Fault;

namespace
{
constexpr auto bookingPath = "/api/v4/Rework/SetRepackPallet";
const Told success{"Transaction Success", "Transaction Success"};

Told failed(const QString &message)
{
    return {"Validation Failed", message};
}

struct FruitLoss : ScreenTest<FruitLossViewModel> {
    FruitLoss()
    {
        open(PermissionTypeEnum::FruitLoss);
        enter("txtReference", "4711");
    }

    void take(const QString &pallet, const QString &packrun)
    {
        scan("00000000000A" + pallet);
        choose("gridGrowerLines", packrun);
    }
    void save()
    {
        tap("btnSave");
        EXPECT_EQ(alert(), success);
    }
    /// Checked packs and pieces, then the lost ones.
    QList<int> quantities() const
    {
        return {
            vm->getFullPacksChecked(), vm->getFruitPiecesChecked(), vm->getFullPacksLoss(), vm->getFruitPiecesLoss()};
    }
    QList<QJsonValue> bookings() { return device.packhouse.data()->booked(bookingPath); }
    int fruitLost() { return device.packhouse.data()->fruitLost; }
    void expectBooked(const QJsonObject &members)
    {
        ASSERT_FALSE(bookings().isEmpty());
        const QJsonValue booking = bookings().last();
        for (const QString &name : members.keys())
            EXPECT_EQ(booking[name], members[name]) << name.toStdString();
    }
};
}

TEST_F(FruitLoss, RepackWithLossBooksTheMarkedPacksAndReadsThePalletAgain)
{
    picture("FruitLoss-empty");
    scan("14000001");
    EXPECT_TRUE(shows("710001 Z HW 1 CK 33 ENTRCA1 CON"));
    EXPECT_EQ(rows("gridLossPacks").size(), 12) << "the deleted pack is not listed";
    choose("gridGrowerLines", "10021");
    EXPECT_EQ(quantities(), (QList{4, 13, 0, 0}));

    scan("14000001000008");
    scan("00000000000000000A14000001000009");
    enter("txtSeqNumber", "10");
    enter("txtSeqNumber", "10");
    choose("gridLossPacks", "14000001000009");
    EXPECT_TRUE(shows("Scanned 2 of 11"));
    enter("txtFruitPiecesLoss", "5");
    choose("cboLossCode", "ROT");
    type("txtNotes", "Dropped");
    tap("chkDonor");
    picture("FruitLoss");
    EXPECT_TRUE(isInSightOnItsSide(*this, "btnSave"));
    EXPECT_TRUE(isInSightOnItsSide(*this, "txtPackScan"));
    vm->setTransactionDate(DateTime(2024, 3, 5));
    type("txtPallet", "14000002");
    tap("btnSave");
    EXPECT_EQ(alert("No").message, "Not saved: 2 marked packs.\n\nGo on with pallet 14000002 without saving?");
    EXPECT_TRUE(bookings().isEmpty()) << "Save was pressed with another pallet's number beside it";
    tapTwice("btnSave");
    EXPECT_EQ(alert(), success);

    EXPECT_EQ(bookings().size(), 1);
    expectBooked({{"coolstoreIntegrationId", 1}, {"appUserName", "anna"}, {"siteCode", "HARB"},
        {"referenceField", "4711"}, {"repackTeam", "HARB1"}, {"reworkFunctionEnum", 1}, {"palletNumber", "14000001"},
        {"packrun", "10021"}, {"packNumbers", QJsonArray{"14000001000008", "14000001000010"}}, {"countPacksChecked", 4},
        {"countFruitChecked", 13}, {"countPackLoss", 2}, {"countFruitLoss", 5}, {"lossCodes", "Z |ROT "},
        {"lossReason", "06"}, {"abandonCode", "N"}, {"reasonNote", "Dropped"}, {"isDonor", true},
        {"extendOtherGrowers", false}, {"orderNumber", QJsonValue::Undefined}});
    const QString time = bookings().last()["transactionDateTime"].toString();
    EXPECT_TRUE(time.startsWith("2024-03-05T") && time.size() == 19) << time.toStdString();

    EXPECT_EQ(rows("gridGrowerLines").at(1), QString("G102 | 10021 | 2 | 8"));
    EXPECT_EQ(quantities(), (QList{0, 0, 0, 0}));
    EXPECT_EQ(vm->getLosses()->codes(), QStringList{"Z"});
    EXPECT_FALSE(vm->getIsSaveEnabled() || vm->getIsDonor());
}

TEST_F(FruitLoss, WhatWasEnteredForALineIsBookedWithNoOther)
{
    take("14000001", "10021");
    choose("cboLossCode", "ROT");
    type("txtNotes", "Dropped");
    tap("chkDonor");
    choose("gridGrowerLines", "10031");
    enter("txtFruitPiecesLoss", "3");
    save();
    expectBooked({{"packrun", "10031"}, {"lossCodes", "Z "}, {"reasonNote", ""}, {"isDonor", false}});
}

TEST_F(FruitLoss, HandheldShowsWhatAScanDidAndAfterTheSaveTheLines)
{
    take("14000001", "10021");
    scan("14000001000001");
    EXPECT_EQ(alert().message, "Invalid Pack Number.");
    EXPECT_TRUE(isInSight(*this, "txtPallet")) << "turned to the packs, though the scan did nothing";
    scan("14000001000008");
    EXPECT_TRUE(isInSight(*this, "chkSelectAllPacks"));
    EXPECT_TRUE(isInSight(*this, "txtFruitPiecesLoss"));
    EXPECT_FALSE(isInSight(*this, "txtPallet"));
    for (int i = 0; i < 2; ++i) { // takes the mark off, and sets it again
        choose("cmbFunction", "Repack with FruitLoss");
        EXPECT_FALSE(isInSight(*this, "chkSelectAllPacks"));
        scan("14000001000008");
        EXPECT_TRUE(isInSight(*this, "chkSelectAllPacks"));
    }
    save();
    EXPECT_TRUE(isInSight(*this, "txtPallet"));
}

TEST_F(FruitLoss, RepackWithoutLossAndLossWithoutRepack)
{
    take("14000007", "10021");
    choose("cmbFunction", "Repack with No FruitLoss");
    EXPECT_FALSE(vm->getIsLossPacksEnabled());
    save();
    expectBooked({{"reworkFunctionEnum", 2}, {"countPacksChecked", 9}, {"countFruitChecked", 4}, {"countPackLoss", 0},
        {"packNumbers", QJsonArray()}});
    EXPECT_TRUE(rows("gridGrowerLines").isEmpty()) << "a pallet of one line is done";

    take("14000001", "10031");
    choose("cmbFunction", "FruitLoss with No Repack");
    enter("txtFruitPiecesLoss", "3");
    save();
    expectBooked({{"reworkFunctionEnum", 3}, {"countFruitChecked", 0}, {"countFruitLoss", 3}});

    // The function stays, and single fruit alone opens the save again.
    choose("gridGrowerLines", "10031");
    enter("txtFruitPiecesLoss", "4");
    save();
    EXPECT_EQ(fruitLost(), 7);
}

TEST_F(FruitLoss, AThousandFruitCheckAsksAboutTheOtherGrowersExpiry)
{
    take("14000008", "10021");
    choose("cmbAbandon", "Low Loss");
    EXPECT_EQ(alert("Yes"), (Told{"Please confirm", "Is this a 1000 fruit check?"}));
    EXPECT_EQ(alert(), failed("The Source Pallet does not have enough for a 1000 fruit check."));
    choose("cmbAbandon", "High Loss");
    EXPECT_EQ(quantities(), (QList{0, 0, 0, 0}));

    for (const bool extends : {false, true}) {
        choose("gridGrowerLines", "10011");
        choose("cmbAbandon", "Nothing");
        choose("cmbAbandon", "Low Loss");
        alert("Yes");
        enter("txtFruitPiecesLoss", "6");
        tap("btnSave");
        EXPECT_TRUE(shows("Amend Expiry Date for the following Grower Line(s)?"));
        picture("FruitLoss-expiry");
        back();
        tap("btnSave");
        tap(extends ? "Yes" : "No");
        EXPECT_EQ(alert(), success);
        expectBooked({{"countPacksChecked", 30}, {"countFruitChecked", 10}, {"abandonCode", "L"},
            {"extendOtherGrowers", extends}});
        EXPECT_EQ(rows("gridGrowerLines").isEmpty(), extends);
    }
}

TEST_F(FruitLoss, APalletIsRefusedByTheFirstRuleThatItBreaks)
{
    using practice::Pallet, practice::SampleData;
    const std::pair<const char *, std::function<void(Pallet &, SampleData &)>> mends[] = {
        {"Pallet is owned by Tarsel.", [](Pallet &pallet, SampleData &) { pallet.owner = Pallet::Coolstore; }},
        {"Pallet, likely NIR, has a grower line awaiting clearance.",
            [](Pallet &pallet, SampleData &) { pallet.isCleared = true; }},
        {"Pallet is preloaded or loaded out.",
            [](Pallet &pallet, SampleData &) { pallet.loading = Pallet::NotLoaded; }},
        {"Pallet is not instore - You cannot perform this function with this pallet",
            [](Pallet &pallet, SampleData &) { pallet.status = "INSTORE"; }},
        {"Pallet has no Fruit Quantity.",
            [](Pallet &pallet, SampleData &data) {
                data.addLine(pallet, {"10011", 0, 5});
                pallet.packs.clear();
            }},
        {"Pallet has incorrect Coolstore : HILL", [](Pallet &pallet, SampleData &) { pallet.site = "HARB"; }},
        {"Pallet has incorrect Material Group : ORCHARD", [](Pallet &pallet, SampleData &) { pallet.material = {}; }},
    };
    take("14000007", "10021");
    {
        const auto data = device.packhouse.data();
        data->addPallet({.number = "14000098",
            .material = data->material("710006"),
            .site = "HILL",
            .owner = Pallet::Packhouse,
            .status = "Carded",
            .isCleared = false,
            .loading = Pallet::Preloaded});
    }
    for (const auto &[words, mend] : mends) {
        enter("txtPallet", "14000098");
        EXPECT_EQ(alert(), failed(words));
        EXPECT_TRUE(rows("gridGrowerLines").isEmpty() && vm->getMaterial().isEmpty() && !vm->getIsSaveEnabled());
        const auto data = device.packhouse.data();
        mend(*data->pallet("14000098"), *data);
    }
    scan("14000098");
    EXPECT_EQ(alert(), (Told{"No Packs", "Pallet 14000098 has no PackId(s)."}));
    EXPECT_EQ(rows("gridGrowerLines"), QStringList{"G101 | 10011 | 0 | 5"});
}

TEST_F(FruitLoss, NothingIsLookedUpWithoutTeamAndReference)
{
    enter("txtReference", "47a");
    scan("14000001");
    EXPECT_EQ(alert(), failed("Reference must be numeric."));
    enter("txtReference", "");
    scan("14000001");
    EXPECT_EQ(alert(), failed("Reference is required."));
    choose("cboSite", "Riverside Coolstore");
    scan("14000001");
    EXPECT_EQ(alert(), failed("Rework Team is required."));
    EXPECT_TRUE(device.packhouse.requests("/api/v4/Enquiry/PalletData").isEmpty());

    choose("cboSite", "Harbour Coolstore");
    choose("cboMaterialGroup", vm->getHeader()->getMaterialGroups().last().MaterialGroupDescription);
    choose("cboReworkTeam", "Harbour apple team");
    enter("txtReference", "1");
    take("14000016", "10011");
    scan("14000016000001");
    save();
    expectBooked({{"coolstoreIntegrationId", 2}, {"repackTeam", "HARB3"}});
    EXPECT_EQ(Settings::StickyReworkTeam(), QString("HARB3"));
    EXPECT_EQ(Settings::StickyCoolstoreIntegrationId(), 1);
}

TEST_F(FruitLoss, APageThatIsOpenOverNightBooksTheNewDayUnlessWorkIsBegun)
{
    const auto isOfToday = [this] {
        NewDay::instance().look();
        return vm->getTransactionDate().date() == DateTime::today();
    };
    const InZone evening("WEST+12");
    take("14000001", "10021");
    scan("14000001000008");
    save(); // the pallet stays
    EXPECT_TRUE(isOfToday());
    const InZone morning("EAST-12");
    EXPECT_TRUE(isOfToday());
    vm->setTransactionDate(DateTime::today()); // behind yesterday's fruit
    const InZone nextMorning("WEST+12");
    EXPECT_TRUE(isOfToday());
    scan("14000001000001");
    const InZone oneMore("EAST-12");
    EXPECT_FALSE(isOfToday());
}

TEST_F(FruitLoss, YesterdaysLossesCanBeBookedEachMorning)
{
    const auto bookYesterdays = [this](const QString &pack) {
        NewDay::instance().look();
        const DateTime yesterday = DateTime::today().addDays(-1);
        vm->setTransactionDate(yesterday);
        take("14000001", "10021");
        scan(pack);
        save();
        EXPECT_TRUE(bookings().last()["transactionDateTime"].toString().startsWith(yesterday.format("yyyy-MM-dd")));
    };
    const InZone oneMorning("WEST+12");
    bookYesterdays("14000001000008");
    const InZone nextMorning("EAST-12");
    bookYesterdays("14000001000009");
}

TEST_F(FruitLoss, AnotherCoolstoreInTheHeaderBooksNothing)
{
    take("14000001", "10021");
    scan("14000001000008");
    choose("cboSite", "Hillside Packhouse");
    choose("cboReworkTeam", "Hillside day team");
    tap("btnSave");
    EXPECT_EQ(alert(), failed("Pallet has incorrect Coolstore : HARB"));
    EXPECT_TRUE(bookings().isEmpty());
}

TEST_F(FruitLoss, AnUnknownPalletIsShownOnTheErrorPageAndTheNextScanWorks)
{
    scan("99999999");
    EXPECT_TRUE(shows("Pallet does not exist"));
    scan("14000007");
    back();
    EXPECT_EQ(rows("gridGrowerLines").size(), 1);
}

TEST_F(FruitLoss, OnATabletSequencesAreTypedInARow)
{
    const auto restore = qScopeGuard([real = DeviceInfo::current()] { DeviceInfo::setCurrent(real); });
    DeviceInfo::setCurrent({.idiom = DeviceInfo::Tablet});
    back();
    open(PermissionTypeEnum::FruitLoss);
    enter("txtReference", "4711");
    take("14000001", "10011");
    enter("txtSeqNumber", "3");
    enter("4");
    EXPECT_TRUE(isUnused("1400000")) << "a misread label is no sequence";
    enter("5");
    EXPECT_TRUE(shows("Scanned 3 of 11"));
}

TEST_F(FruitLoss, PacksStayUnderTheFingerWhenTheOnScreenKeyboardCloses)
{
    take("14000001", "10011");
    shell.raiseKeyboard(150);
    tap("txtSeqNumber");
    const QPoint first = item("gridLossPacks")->mapToScene({100, 50}).toPoint();
    shell.tapAt(first);
    shell.raiseKeyboard(0);
    settle();
    shell.tapAt(first + QPoint(0, 41));
    settle();
    EXPECT_EQ(rows("gridLossPacks").first(2), QStringList({"1 | 14000001000001 | true", "2 | 14000001000002 | true"}));
    save();
    EXPECT_TRUE(isInSight(*this, "txtPallet"));
}

TEST_F(FruitLoss, OnALowTabletAQuickTapMissesWhatHasComeDownWithThePage)
{
    shell.resize({1024, 600});
    take("14000001", "10011");
    const QPoint selectAll = item("chkSelectAllPacks")->mapToScene({20, 20}).toPoint();
    const std::pair<int, int> taps[] = {{0, 450}, {50, 350}}; // twice on one pack, and on the next one
    int scanned = 0;
    for (const auto &[below, pace] : taps) {
        const QString ticked = QString("Scanned %1 of 11").arg(++scanned);
        tap("txtSeqNumber");
        shell.raiseKeyboard(320);
        settle();
        shell.tapAt(selectAll + QPoint(0, below));
        EXPECT_TRUE(shows(ticked)) << "packs lie there while the page is up";
        shell.raiseKeyboard(0);
        settle();
        QTest::lastMouseTimestamp += pace - QTest::mouseDoubleClickInterval; // which QTest has added
        QTest::mouseClick(shell.window(), Qt::LeftButton, {}, selectAll);
        EXPECT_TRUE(shows(ticked)) << pace;
    }
    shell.tapAt(selectAll);
    EXPECT_FALSE(shows("Scanned 2 of 11"));
}

TEST_F(FruitLoss, MarksBelongToTheirLineAndPallet)
{
    hurry([&] {
        scan("14000001");
        scan("14000001000001");
    });
    settle();
    scan("14000001");
    EXPECT_TRUE(notice().isEmpty());
    scan("14000002");
    EXPECT_EQ(notice(), "Pallet 14000001 is still open. Type 14000002 to change to it.");
    EXPECT_EQ(sounds.size(), 1);
    EXPECT_TRUE(isUnused("12345"));
    EXPECT_TRUE(shows("Scanned 1 of 11")) << "a bare number doesn't replace the pallet";

    choose("gridGrowerLines", "10021");
    EXPECT_EQ(vm->getFullPacksLoss(), 0);
    scan("14000001000002");
    scan("14000001000008");
    EXPECT_EQ(alert(), failed("Invalid Pack Number."));
    EXPECT_EQ(vm->getFullPacksLoss(), 1) << "the scan under the alert counts";
    scan("14000001000008");
    enter("txtSeqNumber", "2");
    EXPECT_EQ(alert(), failed("Invalid Sequence Number."));
    tap("chkSelectAllPacks");
    EXPECT_TRUE(shows("Scanned 5 of 11"));
    EXPECT_EQ(quantities(), (QList{4, 13, 4, 13})) << "the fifth label is that of the part pack";
    tap("chkSelectAllPacks");
    EXPECT_EQ(quantities(), (QList{4, 13, 0, 0}));
    scan("14000001000009");
    choose("gridGrowerLines", "10011");
    EXPECT_EQ(vm->getFullPacksLoss(), 1);

    back();
    EXPECT_EQ(alert("No").title, QString("Cancel transactions?"));
    tap("btnCancel");
    EXPECT_TRUE(shows("Scanned 0 of 11"));
    choose("gridGrowerLines", "10011");
    EXPECT_TRUE(vm->getIsMovementEnabled()) << "the same line is open again";
    scan("14000001000001");
    scan("00000000000A14000002");
    EXPECT_EQ(alert("No").message, "Not saved: 1 marked pack.\n\nGo on with pallet 14000002 without saving?");
    EXPECT_TRUE(shows("Scanned 1 of 11"));
    scan("00000000000A14000002");
    alert("Yes");
    choose("gridGrowerLines", "10011");
    EXPECT_EQ(quantities(), (QList{8, 0, 0, 0}));
    back();
    EXPECT_FALSE(Navigator::instance().isOpen("FruitLoss"));
}

TEST_F(FruitLoss, WhatIsMissingOrTooMuchIsNamedAndNothingIsSent)
{
    const auto refusal = [&] {
        tap("btnSave");
        const Told told = alert();
        EXPECT_EQ(told.title, QString("Validation Failure"));
        return told.message.toStdString();
    };
    scan("14000007");
    scan("14000007000001");
    EXPECT_EQ(refusal(), "Grower Line is required.");
    choose("gridGrowerLines", "10021");
    enter("txtFullPacksLoss", "10");
    EXPECT_EQ(alert(), failed("Selected Grower Line 10021 only has 9 packs."));
    EXPECT_EQ(refusal(), "At least 1 Pack or Fruit Piece must be entered for Fruit Loss.");
    enter("txtFullPacksChecked", "10");
    alert();
    enter("txtFruitPiecesChecked", "");
    EXPECT_EQ(refusal(), "At least 1 Pack or Fruit Piece must be entered for Repack.");
    enter("txtFruitPiecesLoss", "-2");
    EXPECT_EQ(refusal(), "Quantities cannot be negative.");
    choose("cboSite", "Riverside Coolstore");
    EXPECT_EQ(refusal(), "Rework Team is required.");
    vm->getLosses()->chooseCodes({});
    EXPECT_EQ(refusal(), "At least 1 Fruit Loss Code required.");
    EXPECT_TRUE(device.packhouse.requests(bookingPath).isEmpty());
}

TEST_F(FruitLoss, WhatWasTypedWithoutReturnIsCheckedWithTheSave)
{
    const Told tooMany = failed("Selected Grower Line 10021 only has 4 packs.");
    take("14000001", "10021");
    scan("14000001000009");
    for (const char *quantity : {"txtFullPacksChecked", "txtFullPacksLoss"}) {
        type(quantity, "99");
        tap("btnSave");
        EXPECT_EQ(alert(), tooMany);
        EXPECT_TRUE(bookings().isEmpty());
        type(quantity, "1");
    }
    type("txtReference", "");
    tap("btnSave");
    EXPECT_EQ(alert(), failed("Reference is required."));
    type("txtReference", "4712");
    save();
    expectBooked({{"referenceField", "4712"}, {"countPacksChecked", 1}, {"countPackLoss", 1}});

    choose("gridGrowerLines", "10031");
    choose("cmbFunction", "FruitLoss with No Repack");
    type("txtFruitPiecesLoss", "3");
    save();
    EXPECT_EQ(fruitLost(), 36);
}

TEST_F(FruitLoss, PacksAreThoseOfThePalletThatWasTypedWithoutReturn)
{
    scan("14000001");
    type("txtPallet", "14000002");
    scan("14000002000001");
    EXPECT_EQ(vm->getPalletNumber() + ' ' + vm->getPacksScannedXofY().left(9), "14000002 Scanned 1");
}

TEST_F(FruitLoss, NoMorePacksAreMarkedThanTheLineHas)
{
    take("14000009", "2"); // of the two lines with this packrun the one with two packs
    for (const char *pack : {"14000009000001", "14000009000002"})
        scan(pack);
    const QList<int> marked = quantities();
    scan("14000009000005");
    EXPECT_EQ(alert().title, "Validation Failed");
    tap("chkSelectAllPacks");
    EXPECT_EQ(alert().title, "Validation Failed");
    EXPECT_EQ(quantities(), marked);
    EXPECT_FALSE(vm->getIsAllPacksChecked());
}

TEST_F(FruitLoss, WhatWasEnteredForOneBookingIsNeverBookedWithTheNext)
{
    for (const bool isSaved : {true, false}) {
        take("14000008", "10021");
        scan(isSaved ? "14000008000036" : "14000008000037");
        choose("cboLossCode", "ROT");
        press(Qt::Key_Escape);
        type("txtNotes", "Dropped by a forklift");
        tap("chkDonor");
        choose("cmbAbandon", "High Loss");
        enter("txtFullPacksChecked", "1");
        if (isSaved) {
            tap("btnSave");
            tap("No");
            EXPECT_EQ(alert(), success);
            expectBooked({{"abandonCode", "H"}, {"reasonNote", "Dropped by a forklift"}});
        } else {
            scan("00000000000A14000007");
            alert("Yes");
        }
        choose("gridGrowerLines", isSaved ? "10011" : "10021");
        type("txtFullPacksLoss", "1");
        save();
        expectBooked(
            {{"abandonCode", "N"}, {"reasonNote", ""}, {"isDonor", false}, {"lossCodes", "Z "}, {"countFruitLoss", 0}});
    }
}

TEST_F(FruitLoss, TypedLossesAreNotLostToTheNextPalletUnasked)
{
    take("14000009", "10021");
    enter("txtFruitPiecesLoss", "7");
    scan("00000000000A14000007");
    EXPECT_TRUE(alert("No").message.startsWith("Not saved: the losses of line 10021."));
    EXPECT_EQ(quantities().last(), 7);
    choose("cmbFunction", "Repack with No FruitLoss");
    tap("btnSave");
    EXPECT_EQ(alert(), (Told{"Validation Failed", "No packs can be lost under \"Repack with No FruitLoss\"."}));
    EXPECT_EQ(bookings().size(), 0);
}

TEST_F(FruitLoss, WhatWasEnteredForALineIsThereWhenThatIsChosenAgain)
{
    take("14000001", "10021");
    choose("cmbFunction", "FruitLoss with No Repack");
    choose("cmbAbandon", "High Loss");
    choose("cboLossCode", "ROT");
    press(Qt::Key_Escape);
    type("txtNotes", "Dropped");
    tap("chkDonor");
    scan("14000001000008");
    enter("txtFullPacksChecked", "2");
    enter("txtFruitPiecesLoss", "7");
    choose("gridGrowerLines", "10031");
    EXPECT_EQ(quantities(), (QList{0, 0, 0, 0}));
    choose("cmbFunction", "Repack with FruitLoss");
    enter("txtFruitPiecesLoss", "3");
    choose("gridGrowerLines", "10011");
    scan("14000001000001");
    save();
    expectBooked({{"packrun", "10011"}, {"reasonNote", ""}, {"lossCodes", "Z "}, {"countFruitLoss", 0}});

    choose("gridGrowerLines", "10021");
    tap("btnSave");
    tap("No"); // the other growers' expiry dates stay
    EXPECT_EQ(alert(), success);
    expectBooked({{"packrun", "10021"}, {"reworkFunctionEnum", 3}, {"packNumbers", QJsonArray{"14000001000008"}},
        {"countPacksChecked", 2}, {"countFruitChecked", 0}, {"countPackLoss", 1}, {"countFruitLoss", 7},
        {"lossCodes", "Z |ROT "}, {"abandonCode", "H"}, {"reasonNote", "Dropped"}, {"isDonor", true}});
    back();
    EXPECT_EQ(alert("No").title, "Cancel transactions?") << "line 10031 isn't saved";
    scan("00000000000A14000007");
    EXPECT_TRUE(alert("No").message.startsWith("Not saved: the losses of line 10031.\n")) << "the others are";
    choose("gridGrowerLines", "10031");
    EXPECT_EQ(quantities().last(), 3);
    choose("gridGrowerLines", "10011");
    tap("btnCancel");
    choose("gridGrowerLines", "10031");
    EXPECT_EQ(quantities().last(), 0) << "all was cleared";
}

TEST_F(FruitLoss, TheLastFruitOfAPackrunTakesItsLabelsAlong)
{
    take("14000001", "10021"); // four packs and 13 pieces
    scan("14000001000008");
    enter("txtFullPacksLoss", "4");
    enter("txtFruitPiecesLoss", "13");
    save();
    EXPECT_EQ(bookings().last()["packNumbers"].toArray().size(), 5);
}

TEST_F(FruitLoss, WhyFruitIsLostLeavesTheTypedQuantitiesAlone)
{
    take("14000001", "10021");
    type("txtFullPacksChecked", "2");
    type("txtFruitPiecesChecked", "0");
    type("txtFruitPiecesLoss", "3");
    choose("cboLossCode", "ROT");
    press(Qt::Key_Escape);
    choose("gridGrowerLines", "10021");
    EXPECT_EQ(quantities(), (QList{2, 0, 0, 3}));
    choose("gridGrowerLines", "10011");
    EXPECT_EQ(quantities(), (QList{6, 0, 0, 0})) << "those of another line are counted anew";
}

TEST_F(FruitLoss, AFunctionWithoutLossTakesNoPacks)
{
    const Told refused = failed("No packs can be lost under \"Repack with No FruitLoss\".");
    take("14000001", "10021");
    scan("14000001000008");
    choose("cmbFunction", "Repack with No FruitLoss");
    tap("btnSave");
    EXPECT_EQ(alert(), refused);
    scan("14000001000008");
    scan("14000001000009");
    EXPECT_EQ(alert(), refused);
    save();
    expectBooked({{"reworkFunctionEnum", 2}, {"countPackLoss", 0}, {"packNumbers", QJsonArray()}});
}

TEST_F(FruitLoss, PacksThatWereMarkedForTwoLinesAreSavedOneLineAfterTheOther)
{
    scan("14000001");
    for (const char *pack : {"14000001000001", "14000001000008", "14000001000002"})
        scan(pack);
    choose("gridGrowerLines", "10021");
    EXPECT_EQ(vm->getFullPacksLoss(), 1);
    save();
    back();
    EXPECT_EQ(alert("No").title, "Cancel transactions?");
    choose("gridGrowerLines", "10011");
    EXPECT_EQ(vm->getFullPacksLoss(), 2);
    save();
    expectBooked({{"packNumbers", QJsonArray{"14000001000001", "14000001000002"}}});
}

TEST_F(FruitLoss, AnswersThatLackWhatIsNeededAreTold)
{
    const auto answerWith = [&](const QByteArray &lineId) {
        device.packhouse.order("/api/v4/Enquiry/PalletData",
            Fault::answer(200,
                R"({"palletData":{"palletHeader":[{
            "palletNumber":"14000007","siteCode":"HARB","materialGroupCode":"ZOVEVA","palletStatus":"Instore",
            "isClearedAndNotAwaitingNIRClearance":true,"quantityFruitOnPallet":1200,"fruitPerPack":0}],
            "palletGrowerLines":[{"packrun":"10021","quantityFruitOnPallet":1200,"growerLineTransactionID":")"
                    + lineId + "\"}]}}"));
    };
    device.packhouse.order("/api/v4/Enquiry/PalletData", Fault::answer(200, "{}"));
    scan("14000007");
    EXPECT_EQ(alert().message, QString("Pallet has no Header"));
    answerWith("x");
    scan("14000007");
    EXPECT_EQ(alert().title, QString("Validation Failed"));
    EXPECT_TRUE(rows("gridGrowerLines").isEmpty());

    answerWith("5");
    take("14000007", "10021");
    choose("cmbAbandon", "Low Loss");
    alert("Yes");
    EXPECT_EQ(alert().title, QString("Validation Failed"));
    EXPECT_EQ(quantities(), (QList{0, 0, 0, 0}));
}

TEST_F(FruitLoss, OfTwoLinesWithOnePackrunTheOneThatWasTappedLosesFruit)
{
    scan("14000009");
    choose("gridGrowerLines", "5");
    scan("14000009000001");
    enter("txtFruitPiecesLoss", "4");
    save();
    EXPECT_EQ(bookings().size(), 1);
    EXPECT_EQ(
        rows("gridGrowerLines"), (QStringList{"G101 | 10011 | 2 | 0", "G102 | 10021 | 1 | 9", "G101 | 10011 | 2 | 1"}));
}

TEST_F(FruitLoss, AnUnansweredSaveIsFinishedOrClearedButNotChanged)
{
    const auto saveUnanswered = [&] {
        choose("gridGrowerLines", "10021");
        enter("txtFruitPiecesLoss", "4");
        device.packhouse.order(bookingPath, Fault::storedThenHangUp());
        device.packhouse.order("/api/v4/Enquiry/PalletData", Fault::answer(500));
        tap("btnSave");
        EXPECT_TRUE(alert().message.contains("may have been booked"));
    };
    scan("14000001");
    saveUnanswered();
    scan("14000001000008");
    EXPECT_EQ(alert().title, QString("Unfinished Save"));
    EXPECT_FALSE(item("txtFruitPiecesLoss")->isEnabled());
    save();
    EXPECT_EQ(fruitLost(), 4);

    saveUnanswered();
    tap("btnCancel");
    EXPECT_EQ(rows("gridGrowerLines")[1], "G102 | 10021 | 4 | 5");
}

TEST_F(FruitLoss, FitsAHandheldThatIsTurnedSideways)
{
    shell.resize({800, 480});
    take("14000001", "10021");
    enter("txtSeqNumber", "8");
    enter("txtFruitPiecesLoss", "1");
    save();
    EXPECT_EQ(fruitLost(), 34);
}

TEST(FruitLossPage, StaysShutWithoutTheDefaultSettings)
{
    const RoundOf<ScreenTest<FruitLossViewModel>> screen;
    Settings::setDefaultMaterialGroupCode("");
    EXPECT_EQ(errorMessage(finished(errorOf(Navigator::instance().open("FruitLoss")))),
        QString("Please set default Material Group in the Application Settings."));
    EXPECT_FALSE(Navigator::instance().isOpen("FruitLoss"));
}

namespace
{
struct FaultyLoss : FruitLoss {
    void job()
    {
        scan("14000009");
        choose("gridGrowerLines", "G101");
        enter("txtFruitPiecesLoss", "4");
        tap("btnSave");
        alert();
    }
    void check(const Mishap &)
    {
        if (!told.contains(success) && vm->getIsSaveEnabled()) {
            save();
        } else if (!told.contains(success)) {
            EXPECT_EQ(told.size(), 1) << "a failed look-up is told";
            job();
        }
        EXPECT_EQ(bookings().size(), 1);
        EXPECT_EQ(fruitLost(), 4);
    }
};
}

TEST(FruitLossFaults, ALossIsBookedOnceWhateverFails)
{
    withEachFault<FaultyLoss>();
}

namespace
{
/// An operator who marks, types, turns to other lines and pallets and saves at random, on a poor network. Half the time
/// Return is left out.
struct RandomLosses : FruitLoss {
    QRandomGenerator random{printedSeed()};
    QStringList pallets;
    int booked = 0;

    template <class List> auto anyOf(const List &list) { return list[random.bounded(int(list.size()))]; }

    RandomLosses()
    {
        shell.resize({1280, 800});
        const QList<Fault> faults{Fault::answer(500), Fault::answer(200, "?"), Fault::storedThenHangUp()};
        for (int request = 0; request < 300; ++request)
            device.packhouse.order(bookingPath, random.bounded(4) == 0 ? anyOf(faults) : Fault());
    }

    void fill(const QString &entry, const QString &text)
    {
        if (random.bounded(2))
            enter(entry, text);
        else
            type(entry, text);
    }

    void takePallet()
    {
        QList<practice::Fill> lines;
        for (const char *packrun : {"10011", "10021", "10011", "10031"})
            lines.append({packrun, random.bounded(4) + lines.isEmpty(), random.bounded(2) * random.bounded(33)});
        pallets << device.packhouse.data()->addPallet({}, lines).number;
        const QString pallet = anyOf(pallets);
        if (random.bounded(2))
            scan("00000000000A" + pallet);
        else
            enter("txtPallet", pallet);
    }

    void enterPack()
    {
        const auto pack = anyOf(vm->getPacks().rows());
        const int way = random.bounded(4);
        if (way == 0)
            enter("txtSeqNumber", QString::number(pack->SeqNumber));
        else if (way == 1)
            choose("gridLossPacks", pack->PackNumber);
        else
            scan(pack->PackNumber);
    }

    void typeQuantity()
    {
        const bool isPacks = random.bounded(2);
        const QString name
            = QString("txt%1%2").arg(isPacks ? "FullPacks" : "FruitPieces", random.bounded(3) ? "Loss" : "Checked");
        fill(name, QString::number(random.bounded(isPacks ? 5 : 40)));
    }

    void step()
    {
        const int dice = random.bounded(16);
        if (vm->getGrowerLines().isEmpty() || dice == 0)
            takePallet();
        else if (!vm->getIsUserSelectionEnabled() || dice == 1)
            choose("gridGrowerLines", anyOf(anyOf(rows("gridGrowerLines")).split(" | ")));
        else if (dice == 2)
            choose("cmbFunction", anyOf(vm->getRepackTypes().rows()).Description);
        else if (dice == 3)
            choose("cmbAbandon", anyOf(QStringList{"Nothing", "High Loss"}));
        else if (dice == 4)
            type("txtNotes", QString::number(random.bounded(100)));
        else if (dice == 5 && vm->getIsLossPacksEnabled())
            tap("chkSelectAllPacks");
        else if (dice < 9 && !vm->getPacks().isEmpty())
            enterPack();
        else if (dice < 12)
            typeQuantity();
        else if (item("txtSeqNumber")->property("isUnfinished").toBool()) // a save would mark its pack first
            enterPack();
        else if (vm->getIsSaveEnabled())
            saveAtRandom();
        answer();
    }

    void answer()
    {
        while (const DialogRequest *request = Dialogs::instance().current())
            alert(!request->cancelText.isEmpty() && random.bounded(2) ? request->cancelText : "confirm");
    }

    /// What the entries say now, whatever the view model makes of it.
    QList<int> typed()
    {
        QList<int> quantities;
        for (const char *entry :
            {"txtFullPacksChecked", "txtFruitPiecesChecked", "txtFullPacksLoss", "txtFruitPiecesLoss"})
            quantities << item(entry)->property("typed").toInt();
        return quantities;
    }

    /// The fruit of each line and the live packs of all pallets.
    std::pair<QMap<int, int>, QSet<QString>> stock()
    {
        QMap<int, int> fruit;
        QSet<QString> packs;
        const auto data = device.packhouse.data();
        for (const QString &number : std::as_const(pallets)) {
            for (const practice::GrowerLine &line : data->pallet(number)->lines)
                fruit[line.id] = line.fruit;
            for (const practice::Pack &pack : data->pallet(number)->packs)
                if (!pack.deleted)
                    packs << pack.number;
        }
        return {fruit, packs};
    }

    /// The labels of this line's packrun, once it has no fruit.
    QSet<QString> leftBehind(int line, const QMap<int, int> &fruit)
    {
        const auto data = device.packhouse.data();
        QSet<QString> labels;
        for (const QString &number : std::as_const(pallets)) {
            const practice::Pallet &pallet = *data->pallet(number);
            const auto lost = std::ranges::find(pallet.lines, line, &practice::GrowerLine::id);
            if (lost == pallet.lines.end())
                continue;
            const auto hasFruit
                = [&](const practice::GrowerLine &each) { return each.packrun == lost->packrun && fruit[each.id] > 0; };
            if (std::ranges::none_of(pallet.lines, hasFruit))
                for (const practice::Pack &pack : pallet.packs)
                    if (pack.packrun == lost->packrun)
                        labels << pack.number;
        }
        return labels;
    }

    void saveAtRandom()
    {
        const auto before = stock();
        const QList<int> shown = typed();
        const QString notes = vm->getNotes();
        const QString abandon = vm->getSelectedAbandon()->Code;
        const int line = vm->getSelectedGrowerLine() ? vm->getSelectedGrowerLine()->GrowerLineTransactionID : 0;
        QSet<QString> marked;
        for (const auto &pack : vm->getPacks())
            if (pack->getSelected())
                marked << pack->PackNumber;
        const qsizetype bookingsBefore = bookings().size();

        told.clear();
        do {
            tap("btnSave");
            if (shows("Amend Expiry Date for the following Grower Line(s)?"))
                tap("No");
            alerts();
        } while (vm->getIsSaveUnfinished() && told.last().title != "Error saving Fruit Losses");
        if (vm->getIsSaveUnfinished())
            tap("btnCancel");

        auto expected = before;
        if (told.contains(success)) {
            ++booked;
            expected.first[line] -= shown[2] * 33 + shown[3];
            expected.second -= marked;
            expected.second -= leftBehind(line, expected.first);
            expectBooked({{"growerLineTransactionId", QString::number(line)}, {"countPacksChecked", shown[0]},
                {"countFruitChecked", shown[1]}, {"countPackLoss", shown[2]}, {"countFruitLoss", shown[3]},
                {"reasonNote", notes}, {"abandonCode", abandon}});
        }
        // Where nothing is lost the line can't tell whether an unanswered request was booked.
        const qsizetype made = bookings().size() - bookingsBefore;
        EXPECT_TRUE(made == told.contains(success) || (made > 1 && shown[2] + shown[3] == 0)) << made;
        EXPECT_EQ(stock(), expected);
    }
};
}

TEST(FruitLossFaults, WhateverTheOperatorDoesWhatThePageShowedIsBooked)
{
    const int rounds = isThorough() ? 100 : 2;
    int booked = 0;
    for (int round = 0; round < rounds && !testing::Test::HasFailure(); ++round) {
        RoundOf<RandomLosses> work;
        for (int step = 0; step < 150 && !testing::Test::HasFailure(); ++step)
            work.step();
        booked += work.booked;
    }
    EXPECT_GT(booked, 5 * rounds) << "hardly anything can be saved";
}
