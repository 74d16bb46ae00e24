#include "ConditionCheckPage.h"
#include "support/OnItsSide.h"
#include "support/SecondDevice.h"

#include "core/pages/Navigator.h"
#include "core/pages/TileEntry.h"
#include "core/records/IsoDate.h"

#include <QQuickWindow>

namespace
{
QJsonObject defect(int id, const QString &description, int quantity)
{
    return {{"defectID", id}, {"description", description}, {"qty", quantity}};
}

bool hasRowIn(QQuickItem *grid, const QColor &colour)
{
    const QImage screen = grid->window()->grabWindow();
    const QPoint top = grid->mapToScene({4, 0}).toPoint();
    for (int y = 0; y < grid->height(); ++y)
        if (screen.pixelColor(top.x(), top.y() + y) == colour)
            return true;
    return false;
}
}

TEST_F(ConditionCheck, ThreeLinesAreFailedPassedWithADonorAndPassedByAManualQuantity)
{
    picture("ConditionCheck-new");
    EXPECT_TRUE(shows("Quentin"));
    enter("txtOrderCode", "100001");
    scan("00000000000A22000002");
    EXPECT_TRUE(shows("710001 Z HW 1 CK 33 ENTRCA1 CON"));

    choose(lines, "10021");
    choose("cmbSampleSize", "50");
    count("Outside", "Scar", {"btnPlus5", "btnPlus1"});
    count("Inside", "Rot", {"btnPlus1"});
    tap("Notes");
    type("notesEditor", "Wet");
    picture("ConditionCheck-counting");
    tap("btnFail");
    EXPECT_FALSE(hasRowIn(item(lines), QColor("lightsalmon")));
    tapTwice("btnSave");
    EXPECT_EQ(alert(), saved("G102"));
    EXPECT_TRUE(hasRowIn(item(lines), QColor("lightsalmon")));
    EXPECT_TRUE(hasRowIn(item(lines), QColor("lightgreen")));
    expectLastCheck({{"referenceNumber", "2463"}, {"qcPin", "4711"}, {"qcPinID", 1}, {"palletNumber", "22000002"},
        {"growerCode", "G102"}, {"packrunCode", "10021"}, {"maturityAreaCode", "B1"}, {"donorPallet", ""},
        {"donorPacks", ""}, {"resultIsPass", "False"}, {"sampleSizeID", "1"}, {"sampleSize", "50"},
        {"siteCode", "HARB"}, {"autoPassAllGrowers", "False"}, {"orderNumber", "100001"}, {"market", "EU"},
        {"sampleTeamID", "22000000-0000-4000-8000-000000000001"}, {"notes", "Wet"}});
    EXPECT_EQ(checks().last()["defectsFound"], QJsonValue(QJsonArray{defect(3, "Scar", 6), defect(1, "Rot", 1)}));

    choose(lines, "10011");
    EXPECT_FALSE(item("txtLessThanTwoHundred")->isEnabled());
    passForADonor();
    EXPECT_EQ(device.packhouse.requests(donorPath).last().query, "defects=2%20%3D%2010&sampleTypeID=1");
    scan("22000011");
    EXPECT_FALSE(item("btnSave")->isEnabled());
    choose(donorLines, "10021");
    enter("txtSeqNo", "3");
    scan("00000000000000000A22000011000001");
    picture("ConditionCheck-donor");
    EXPECT_TRUE(isInSightOnItsSide(*this, "btnSave"));
    tap("btnSave");
    leaveQuestion();
    EXPECT_EQ(checks().size(), 1);
    tap("btnSave");
    EXPECT_EQ(alert("No"),
        (Told{"Please confirm",
            "There are 2 unpassed Grower Line(s)\r\n\r\nFailed: 10021\r\n\r\n"
            "Do you wish to automatically pass all Grower Line(s)?"}));
    EXPECT_EQ(alert(), saved("G101"));
    expectLastCheck({{"resultIsPass", "True"}, {"donorPallet", "22000011"}, {"donorGrowerCode", "G102"},
        {"donorPackrunCode", "10021"}, {"donorMaturityAreaCode", "B1"},
        {"donorPacks", "22000011000003|3,22000011000001|1"}, {"notes", ""}});
    EXPECT_EQ(checks().last()["defectsFound"], QJsonValue(QJsonArray{defect(2, "Soft", 10)}));
    EXPECT_EQ(rows(lines), (QStringList{"10011 | 10 | 0 | P", "10021 | 4 | 0 | F", "10031 | 3 | 12 | "}));

    choose(lines, "10031");
    enter("txtLessThanTwoHundred", "112");
    tap("btnFail");
    EXPECT_EQ(alert(), (Told{"Sample Size Error", "This Grower Line has only 111 fruit."}));
    EXPECT_FALSE(item("btnSave")->isEnabled());
    enter("txtLessThanTwoHundred", "111");
    tap("btnPass");
    tap("btnSave");
    alert("No");
    EXPECT_EQ(alert(), saved("G103"));
    expectLastCheck({{"sampleSizeID", "3"}, {"sampleSize", "111"}, {"donorPallet", ""}, {"donorPacks", ""}});
    EXPECT_EQ(checks().last()["defectsFound"], QJsonValue(QJsonArray()));
    EXPECT_EQ(checks().size(), 3);
    EXPECT_TRUE(rows(lines).isEmpty());

    scan("22000002");
    EXPECT_EQ(rows(lines), (QStringList{"10011 | 10 | 0 | P", "10021 | 6 | 0 | F", "10031 | 3 | 12 | P"}));
}

TEST_F(ConditionCheck, WhatAnotherCheckerHasDecidedMeanwhileIsNotUndoneUnseen)
{
    const auto checkElsewhere = [this](const QString &packrun, const QString &isPass) {
        const QJsonObject check{{"palletNumber", "22000002"}, {"packrunCode", packrun}, {"qcPin", "4711"},
            {"qcPinID", 1}, {"resultIsPass", isPass}};
        SecondDevice(device.packhouse).post(savePath, QJsonObject{{"header", check}});
    };
    const QString question = "There are 1 unpassed Grower Line(s)\r\n\r\nFailed: 10021\r\n\r\n"
                             "Do you wish to automatically pass all Grower Line(s)?";
    scan("22000002");
    choose(lines, "10031");
    choose("cmbSampleSize", "100");
    tap("btnPass");
    checkElsewhere("10021", "False");
    device.packhouse.order(savePath, Fault::answer(503));
    tap("btnSave");
    EXPECT_EQ(alert("No").message, question);
    EXPECT_EQ(alert().title, "Save Error");
    checkElsewhere("10031", "False");
    tap("btnSave");
    EXPECT_EQ(alert(),
        (Told{"Changed Meanwhile",
            "Grower Line 10031 has been failed meanwhile.\n\n"
            "To save it as passed all the same, press Save again."}));
    EXPECT_EQ(rows(lines), (QStringList{"10011 | 10 | 0 | P", "10021 | 4 | 0 | F", "10031 | 3 | 12 | F"}));
    tap("btnSave");
    EXPECT_EQ(alert("No").message, question) << "it names what still stands failed";
    EXPECT_EQ(alert(), saved("G103"));
    EXPECT_EQ(rows(lines), (QStringList{"10011 | 10 | 0 | P", "10021 | 4 | 0 | F", "10031 | 3 | 12 | P"}));
    EXPECT_EQ(device.packhouse.data()->pallet("22000002")->line("10021")->checkStatus, QString("F"));
}

TEST_F(ConditionCheck, OneSavePassesAWholePalletAndThePinIsAskedAgain)
{
    Settings::setStickyQCPin(false);
    scan("22000003");
    choose(lines, "10021");
    choose("cmbSampleSize", "200");
    tap("btnPass");
    EXPECT_EQ(device.packhouse.requests(donorPath).last().query, "defects=&sampleTypeID=1");
    type("txtPallet", "22000001"); // the next one
    tap("btnSave");
    EXPECT_TRUE(alert("No").message.endsWith("Go on with pallet 22000001 without saving?"));
    tap("btnSave");
    alert("Yes");
    EXPECT_EQ(alert(), saved("G102"));
    expectLastCheck({{"palletNumber", "22000003"}, {"autoPassAllGrowers", "True"}, {"orderNumber", ""}});
    EXPECT_EQ(device.packhouse.data()->pallet("22000003")->checkStatus(), QString("P"));

    enter("txtPallet", "22000001");
    EXPECT_EQ(alert(), (Told{"Invalid QC Pin", "Please enter a valid QC Pin."}));
    enter("txtQCPin", "4712");
    choose(lines, "10011");
    EXPECT_TRUE(vm->getIsLineOpen());
}

TEST_F(ConditionCheck, APinCountsWithoutReturnAndWhatIsTakenAwayBeforeSaveIsNamed)
{
    type("txtQCPin", "4711");
    scan("22000001");
    EXPECT_TRUE(isUnused("2200000"));
    for (const QString button : {"btnPass", "btnFail"}) {
        tap(button);
        EXPECT_EQ(alert(), (Told{"Sample Size Error", "Sample Size is required."}));
    }
    choose("cmbSampleSize", "50");
    tap("btnFail");
    const auto refusal = [this] {
        tap("btnSave");
        return alert().message;
    };
    type("txtQCPin", "1234");
    EXPECT_EQ(refusal(), QString("QC Pin not found."));
    EXPECT_EQ(refusal(), QString("Please enter a valid QC Pin."));
    type("txtQCPin", "4712");

    choose("cboSampleTypeGroup", "Packing");
    EXPECT_FALSE(item("btnSave")->isEnabled()) << "the type has gone, and with it the result";
    choose("cboSampleType", "Line check");
    choose("cmbSampleSize", "30");
    tap("btnFail");
    vm->getSample()->setSelectedSampleTeam(MasterdataSampleTeam{"T1", "Nights"});
    EXPECT_EQ(refusal(), QString("Sample Team Nights has no valid ID."));
    choose("cboSampleTeam", "Late shift");
    EXPECT_TRUE(device.packhouse.requests(savePath).isEmpty());

    EXPECT_EQ(refusal(), QString("Go on with pallet 22000001?\n\n2200000 was not used."));
    EXPECT_EQ(alert(), saved("G101"));
    expectLastCheck({{"qcPin", "4712"}, {"qcPinID", 2}, {"sampleSizeID", "6"}});
    back();
    open(PermissionTypeEnum::ConditionCheck);
    for (const QString remembered : {"Late shift", "Packing", "Line check"})
        EXPECT_TRUE(shows(remembered)) << remembered.toStdString();
}

TEST_F(ConditionCheck, DefectsAreCountedByGroupAndByTheTappedRow)
{
    scan("22000001");
    choose("cmbDefect", "Scar");
    EXPECT_FALSE(item("btnPlus1")->isEnabled()) << "a defect needs its group";
    count("Outside", "Rot", {"btnMinus1", "btnPlus1", "btnPlus5", "btnMinus5", "btnMinus5"});
    count("Inside", "Rot", {"btnPlus5"});
    EXPECT_EQ(rows("gridDefects"), (QStringList{"Outside | Rot | 1", "Inside | Rot | 5"}));

    choose("gridDefects", "Outside");
    for (const QString step : {"btnPlus1", "btnMinus1", "btnMinus1", "btnPlus1", "btnClearSelectedDefect"})
        tap(step);
    EXPECT_EQ(rows("gridDefects"), QStringList{"Inside | Rot | 6"});
    choose("gridDefects", "Inside");
    count("Inside", "Soft", {"btnPlus1"});
    EXPECT_EQ(vm->getDefects()->getDefectTotal(), 7);
    choose("gridDefects", "Rot");
    tap("btnClearSelectedDefect");
    EXPECT_EQ(rows("gridDefects"), QStringList{"Inside | Soft | 1"});
    tap("btnClearDefects");
    EXPECT_EQ(vm->getDefects()->getDefectTotal(), 0);

    choose("cboSampleType", "Second check");
    EXPECT_EQ(vm->getSample()->getFilteredSampleSizes().size(), 2);
    count("Storage faults", "Soft", {"btnPlus1"});
    EXPECT_EQ(vm->getSample()->getFilteredDefects().size(), 2);
}

TEST_F(ConditionCheck, TypedCountsAndQuantitiesHaveRulesOfTheirOwn)
{
    scan("22000002");
    choose(lines, "10031");
    count("Inside", "Rot", {"btnPlus1"});
    vm->setDefectCount(7);
    vm->AddDefect();
    vm->AddDefect();
    EXPECT_EQ(rows("gridDefects"), QStringList{"Inside | Rot | 8"});

    choose("cmbSampleSize", "50");
    enter("txtLessThanTwoHundred", "199");
    vm->SampleSizeValidation("50");
    alert("No");
    EXPECT_FALSE(vm->getSample()->getSampleSizeFilter());
    EXPECT_EQ(vm->getLessThanTwoHundred(), 199);
    enter("txtLessThanTwoHundred", "200");
    vm->LessThanTwoHundredValidation();
    EXPECT_EQ(alert(), (Told{"Invalid Value", "Value must be less than 200."}));
    EXPECT_EQ(vm->getLessThanTwoHundred(), 0);
}

TEST_F(ConditionCheck, ARecentCheckIsAskedAboutUntilTheCheckerAgrees)
{
    const Told question{
        "Please confirm", "This grower line was checked in the last three days, are you sure you wish to continue?"};
    scan("22000002");
    choose(lines, "10011");
    EXPECT_EQ(alert("No"), question);
    EXPECT_FALSE(vm->getIsLineOpen());
    choose(lines, "10011");
    EXPECT_EQ(alert("Yes"), question);
    choose(lines, "10031");
    EXPECT_TRUE(vm->getIsLineOpen());
    EXPECT_EQ(device.packhouse.requests(mayCheckPath).size(), 2);
    EXPECT_EQ(device.packhouse.requests(mayCheckPath).last().query,
        "palletNumber=22000002&packRun=10011&sampleTypeID=1&messageToUser=&errorMessage=&delReqNumber=0");

    device.packhouse.order(mayCheckPath, Fault::answer(200, R"({"result":false,"wsResult":null})"));
    scan("22000001");
    EXPECT_TRUE(vm->getIsLineOpen()) << "a no without words is no warning";
}

TEST_F(ConditionCheck, AnotherLineOrPalletNeedsItsOwnResultAndDonor)
{
    scan("22000003");
    choose(lines, "10011");
    passForADonor();
    scan("22000011");
    choose(donorLines, "10021");
    scan("22000011000001");
    choose(lines, "10021");
    EXPECT_EQ(alert("No").message,
        "Not saved: the check of line 10011 on pallet 22000003.\n\nGo on with line 10021 without saving?");
    EXPECT_TRUE(item("btnSave")->isEnabled());
    choose(lines, "10021");
    alert("Yes");
    EXPECT_FALSE(item("btnSave")->isEnabled());
    EXPECT_TRUE(rows(donorLines).isEmpty());
    EXPECT_TRUE(rows("gridDefects").isEmpty()) << "they were of the other line's fruit";

    choose("cmbSampleSize", "100");
    count("Inside", "Soft", {"btnPlus5"});
    tap("btnFail");
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: the check of line 10021 on pallet 22000003.");
    tap("btnCancel");
    alert("Keep");
    scan("22000003");
    scan("22000002");
    EXPECT_EQ(alert("No").message,
        "Not saved: the check of line 10021 on pallet 22000003.\n\nGo on with pallet 22000002 without saving?");
    EXPECT_EQ(rows("gridDefects").size(), 1);
    EXPECT_TRUE(item("btnSave")->isEnabled());
    scan("22000002");
    alert("Yes");
    EXPECT_FALSE(vm->getIsLineOpen());
    EXPECT_FALSE(item("btnSave")->isEnabled());
    EXPECT_TRUE(rows("gridDefects").isEmpty()) << "they were of the other pallet's fruit";
    tap("btnCancel");
    EXPECT_TRUE(rows(lines).isEmpty());
}

TEST_F(ConditionCheck, AResultEndsWithTheTypeOfItsSampleAndTheDefectsStayWithTheirLine)
{
    scan("22000002");
    choose(lines, "10031");
    enter("txtLessThanTwoHundred", "50");
    choose(lines, "10021");
    EXPECT_EQ(vm->getLessThanTwoHundred(), 0);

    choose(lines, "10031");
    enter("txtLessThanTwoHundred", "50");
    count("Outside", "Scar", {"btnPlus1"});
    tap("btnPass");
    EXPECT_TRUE(vm->getHasPassed());
    choose("cboSampleType", "Second check");
    EXPECT_EQ(vm->getLessThanTwoHundred(), 50);
    EXPECT_FALSE(vm->getHasPassed());
    EXPECT_FALSE(item("btnSave")->isEnabled());
    EXPECT_TRUE(vm->getSelectedPalletGrowerLine()) << "the line is the same";
    EXPECT_EQ(rows("gridDefects"), QStringList{"Outside | Scar | 1"}) << "and its fruit, too";
}

TEST_F(ConditionCheck, APalletIsBookedOnlyForTheCoolstoreAtWhichItStands)
{
    scan("22000002");
    choose(lines, "10021");
    choose("cmbSampleSize", "100");
    tap("btnFail");
    choose("cboSite", "Hillside Packhouse");
    tap("btnSave");
    EXPECT_EQ(alert(), failed("Pallet has incorrect Coolstore : HARB"));
    EXPECT_EQ(checks().size(), 0);
}

TEST_F(ConditionCheck, WhatChangesAfterPassIsJudgedBeforeItIsSaved)
{
    scan("22000002");
    choose(lines, "10021");
    choose("cmbSampleSize", "100");
    tap("btnPass");
    choose("cmbMarketHold", "JP");
    tap("btnSave");
    EXPECT_EQ(alert(), failed("Pallet has a Market Hold of 'JP' and cannot be Condition Checked."));
    choose("cmbMarketHold", "KR");

    count("Inside", "Soft", {"btnPlus5", "btnPlus5"});
    tap("btnSave");
    EXPECT_EQ(alert().title, "Donor Pallet required");
    scan("22000011");
    choose(donorLines, "10021");
    EXPECT_TRUE(checks().isEmpty());
    tap("btnSave");
    alert("No");
    EXPECT_EQ(alert(), saved("G102"));
    expectLastCheck({{"resultIsPass", "True"}, {"donorPallet", "22000011"}});
}

TEST_F(ConditionCheck, ARefusedDonorQuestionClosesSaveAndAnUnansweredOneChangesNothing)
{
    scan("22000001");
    choose("cmbSampleSize", "50");
    tap("btnFail");
    device.packhouse.order(donorPath, Fault::answer(500));
    tap("btnPass");
    alert();
    EXPECT_TRUE(vm->getHasFailed() && vm->getIsSaveEnabled());
    device.packhouse.order(donorPath, Fault::answer(200, R"({"errorMessage":"No rules"})"));
    tap("btnPass");
    EXPECT_EQ(alert(), (Told{"Do I Need A Donor Error", "No rules"}));
    EXPECT_FALSE(vm->getIsSaveEnabled());
}

TEST_F(ConditionCheck, FitsAHandheldThatIsTurnedSideways)
{
    shell.resize({800, 480});
    scan("22000001");
    choose("cmbSampleSize", "50");
    choose("segPanels", "Result");
    tap("btnFail");
    tap("btnSave");
    EXPECT_EQ(alert(), saved("G101"));
    EXPECT_TRUE(shows("txtQCPin"));
}

TEST_F(ConditionCheck, OpensWithTheLongDateAndOnlyWhereItIsTheRightPage)
{
    back();
    Settings::setAutoPopulateISODate(true);
    DeviceState::instance().setReported(DeviceState::None);
    open("ConditionCheck");
    EXPECT_EQ(item("txtReference")->property("typed").toString(), Utils::DateToISO(DateTime::now(), Utils::LongYear));
    back();

    Settings::setDefaultProduceCode("");
    EXPECT_EQ(failure(Navigator::instance().open("ConditionCheck")),
        QString("Please set default Produce in the Application Settings."));

    const auto isOurs = [] {
        const TileEntry::Target *target = TileEntry::find(PermissionTypeEnum::ConditionCheck);
        return target && QString(target->page) == "ConditionCheck";
    };
    Settings::setBackendType("InterNational");
    Settings::setUseEuropeCCKLayout(true);
    EXPECT_FALSE(isOurs());
    Settings::setUseEuropeCCKLayout(false);
    EXPECT_TRUE(isOurs());
}
