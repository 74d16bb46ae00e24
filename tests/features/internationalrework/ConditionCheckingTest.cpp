#include "features/internationalrework/ConditionCheckingViewModel.h"
#include "packhouse/areas/international/ReworkAbroad.h"
#include "support/EachFault.h"
#include "support/ErrorPages.h"

#include <QJsonArray>

namespace
{
const QString LookUp = "/api/v4/Enquiry/PackhousePalletData";
const QString LiteSave = "/api/v4/International/SaveConditionCheckLite";
const QString FullSave = "/api/v4/International/SaveConditionCheck";
const Fault refusal = Fault::answer(200, R"({"result":false,"errorMessage":"Locked"})");
const Told Processed{"Save Success", "Transaction Processed Successfully"};

struct CheckAbroad : ScreenTest<ConditionCheckingViewModel> {
    CheckAbroad()
        : ScreenTest("olga")
    {
    }
    practice::Pallet pallet(const QString &number) { return *device.packhouse.data()->pallet(number); }
};

struct LiteCheck : CheckAbroad {
    LiteCheck() { open(PermissionTypeEnum::ConditionCheck); }
};

struct FullCheck : CheckAbroad {
    FullCheck()
    {
        shell.resize({1280, 800});
        open("ConditionChecking");
    }

    void begin()
    {
        scan("34000007");
        choose("gridPalletGrowerLines", "10021");
        choose("cmbSampleSize", "50");
    }
    QStringList lines() { return rows("gridPalletGrowerLines"); }
};
}

TEST_F(LiteCheck, ASavedFirmnessIsShownByTheNextScan)
{
    scan("3400000"); // misread
    EXPECT_EQ(sounds.size(), 1);
    scan("00094210000034000003");
    tap("btnFirmnessD");
    tap("btnFirmnessK");
    picture("ConditionCheckingLite");
    tapTwice("btnLiteSave");
    scan("34000003"); // under the alert
    EXPECT_EQ(alert(), Processed);
    ASSERT_EQ(device.packhouse.requests(LiteSave).size(), 1);
    EXPECT_EQ(device.packhouse.requests(LiteSave)[0].query, "maturityIndicator=K&appUserId=7");
    EXPECT_EQ(item("tileFirmness")->property("value"), "K");
    EXPECT_TRUE(shows("710001 Z HW 1 CK 33 ENTRCA1 CON"));
    EXPECT_FALSE(item("btnLiteSave")->isEnabled());
}

TEST_F(LiteCheck, WhatIsSavedIsThePalletWhoseDetailsAreShown)
{
    scan("34000003");
    scan("34000002"); // one is held
    EXPECT_EQ(notice(), "Pallet 34000003 is still open. Type 34000002 to change to it.");
    EXPECT_EQ(device.packhouse.requests(LookUp).size(), 1);
    enter("txtPallet", "34000004");
    alert();
    EXPECT_EQ(vm->getPalletNumber(), "34000003");
    tap("btnFirmnessP");
    tap("btnLiteSave");
    EXPECT_EQ(alert("Yes").message, "Go on with pallet 34000003?\n\n34000004 was not used.");
    EXPECT_EQ(alert(), Processed);
    EXPECT_EQ(pallet("34000003").maturityIndicator, "P");

    scan("34000002");
    tap("btnFirmnessP");
    const Told question{
        "Condition Check", "Not saved: the check of pallet 34000002.\n\nGo on with pallet 34000003 without saving?"};
    enter("txtPallet", "34000003");
    EXPECT_EQ(alert("No"), question);
    EXPECT_EQ(vm->getPalletNumber() + vm->getSelectedMaturityIndicatorCode(), "34000002P");
    enter("txtPallet", "34000003");
    EXPECT_EQ(alert("Yes"), question);
    EXPECT_FALSE(item("btnLiteSave")->isEnabled()) << "that was about another pallet";
    tap("btnFirmnessP");
    tap("btnLiteCancel");
    tap("btnLiteSave");
    EXPECT_EQ(alert(), (Told{"SaveLiteTransaction Error", "Maturity Indicator is required."}));
    type("txtPallet", "34000002");
    tap("btnFirmnessD");
    tap("btnLiteSave");
    EXPECT_TRUE(notice().startsWith("Look at it first")) << "that was about another pallet";
    EXPECT_EQ(device.packhouse.requests(LiteSave).size(), 1);
}

TEST_F(LiteCheck, APalletThatMayNotBeCheckedIsRefusedAndTheNextScanWorks)
{
    choose("cmbMarket", "JP");
    const struct {
        bool isEurope;
        QString reference, pallet, refusal;
    } cases[]{
        {true, "", "34000003", "Reference is required."},
        {true, "24a1", "34000003", "Reference must be numeric."},
        {true, "-245", "34000003", "Reference is not Digit."},
        {true, "1", "", "Pallet Number is required"},
        {true, "1", "34000004", "Pallet has incorrect Status :Comitted"},
        {true, "1", "34000005", "Pallet has an incorrect Pallet Status of Shipped and cannot be used."},
        {true, "1", "34000006", "Pallet 34000006 has a Market Hold of JP and cannot be used"},
        {false, "1", "34000003", "Pallet has incorrect Status :InStore"},
    };
    for (const auto &[isEurope, reference, number, refusal] : cases) {
        Settings::setUseEuropeCCKLayout(isEurope);
        enter("txtReference", reference);
        enter("txtPallet", number);
        EXPECT_EQ(alert(), (Told{"Validation Failed", refusal}));
    }
    device.packhouse.order(LookUp, Fault::answer(200, "{}"));
    scan("34000002");
    EXPECT_FALSE(vm->getSource());

    choose("cmbMarket", "EU");
    scan("99999999");
    scan("34000006"); // under the error page
    EXPECT_TRUE(readErrorPage(*this).contains("Pallet 99999999 does not exist"));
    tap("btnSourceHold");
    EXPECT_TRUE(shows("KR,JP") && shows("SOFT"));
    tap("btnClosePopup");
}

TEST_F(LiteCheck, AChoiceMadeDuringTheDownloadStays)
{
    const QString masterdata = "/api/v4/Masterdata/MasterdataInternational";
    back();
    device.packhouse.data()->markets << practice::Coded{"CN", "China"};
    device.packhouse.order(masterdata, Fault::slow(std::chrono::milliseconds(20)));
    hurry([&] { open(PermissionTypeEnum::ConditionCheck); });
    waitUntil([&] { return !vm->getMarketHolds().isEmpty(); });
    vm->setSelectedMarketHold(firstWith(vm->getMarketHolds(), &MasterdataTZMarket::Code, "JP"));
    settle();
    EXPECT_TRUE(firstWith(vm->getMarketHolds(), &MasterdataTZMarket::Code, "CN"));
    EXPECT_EQ(item("cmbMarket")->property("editText"), "JP");
}

TEST_F(FullCheck, TheSelectedLineIsSavedWithItsDefectsAndTheUncheckedOnesWithIt)
{
    scan("34000007");
    choose("gridPalletGrowerLines", "10031");
    EXPECT_FALSE(item("btnPass")->isEnabled());
    choose("gridPalletGrowerLines", "10021");
    tap("btnPass");
    EXPECT_EQ(alert(), (Told{"Validation Failed", "Sample Size is required."}));
    choose("cmbSampleSize", "50");
    for (const auto &[defect, step] : {std::pair{"Botrytis", "btnPlus5"}, {"Soft", "btnPlus1"},
             {"Other major defects", "btnPlus5"}, {"Sunburn", "btnPlus1"}}) {
        choose("cmbDefect", defect);
        tap(step);
    }
    choose("gridDefects", "Botrytis");
    tap("btnMinus1");
    tap("btnPass");
    tap("btnFail");
    picture("ConditionChecking");
    tapTwice("btnSave");

    EXPECT_EQ(lines(), (QStringList{"10011 | 8 | F", "10021 | 7 | F", "10031 | 5 | P"}));
    const QList<practice::GrowerLine> booked = pallet("34000007").lines;
    const auto checks = device.packhouse.data()->own<practice::ReworkAbroad>().checks;
    ASSERT_EQ(checks.size(), 2);
    const auto countsOf = [&](const practice::GrowerLine &line) {
        QStringList counts;
        for (const QString &key : checks[line.id].keys())
            if (const int count = checks[line.id][key].toInt())
                counts << QString("%1 %2").arg(key).arg(count);
        return line.checkStatus + ": " + counts.join(", ");
    };
    EXPECT_EQ(countsOf(booked[0]), "F: sampleSize 50");
    EXPECT_EQ(countsOf(booked[1]), "F: quantityBotrytis 4, quantityOtherMajorDefects 5, quantitySoft 1, sampleSize 50");
    EXPECT_EQ(rows("gridDefects"), QStringList());
    EXPECT_FALSE(item("btnSave")->isEnabled() || item("btnPass")->isEnabled() || item("btnPlus1")->isEnabled());
}

TEST_F(FullCheck, NothingIsSavedThatNobodyChose)
{
    begin();
    tap("btnPass");
    tap("btnCancel");
    choose("cmbSampleSize", "50");
    tap("btnSave");
    EXPECT_EQ(alert(), (Told{"SaveTransaction Error", "Please select PASS or FAIL."}));
    tap("btnPass");
    device.packhouse.order(FullSave, refusal);
    tap("btnSave");
    alert();
    tap("btnSave");
    EXPECT_EQ(alert().message, "Please select a Grower Line.");
    enter("txtPallet", "34000002");
    alert("Yes");
    EXPECT_FALSE(item("btnSave")->isEnabled() || vm->getHasPassed()) << "that was about another pallet";
    EXPECT_EQ(device.packhouse.requests(FullSave).size(), 1);
}

TEST_F(FullCheck, AHandheldReachesEveryColumn)
{
    shell.resize({480, 800});
    begin();
    choose("segPanels", "Result");
    tap("btnPass");
    tap("btnSave");
    EXPECT_EQ(lines().value(0), "10011 | 8 | P");
}

namespace
{
struct FaultyFullCheck : FullCheck {
    void job()
    {
        begin();
        tap("btnPass");
        tap("btnSave");
    }
    void check(const Mishap &mishap)
    {
        const bool isFoundOut = mishap.wasStored && mishap.path == FullSave;
        EXPECT_EQ(told.size(), !isFoundOut);
        if (mishap.path == LookUp) {
            job();
        } else if (!isFoundOut) {
            EXPECT_EQ(lines().value(0), "10011 | 8 | ");
            choose("gridPalletGrowerLines", "10021");
            tap("btnSave");
        }
        EXPECT_EQ(lines().value(0), "10011 | 8 | P");
        EXPECT_EQ(device.packhouse.requests(FullSave).last().json().toArray().size(), 2);
        EXPECT_EQ(pallet("34000007").checkStatus(), "P");
    }
};

struct FaultyLiteCheck : LiteCheck {
    void job()
    {
        scan("34000003");
        tap("btnFirmnessD");
        tap("btnLiteSave");
    }
    void check(const Mishap &mishap)
    {
        EXPECT_TRUE(told.size() == 1 && told[0] != Processed);
        if (mishap.path == LookUp)
            job();
        else
            tap("btnLiteSave");
        EXPECT_EQ(alert(), Processed);
        EXPECT_EQ(pallet("34000003").maturityIndicator, "D");
    }
};
}

TEST(ConditionCheckingFaults, ARetrySendsAllLinesAgain)
{
    withEachFault<FaultyFullCheck>();
}

TEST(ConditionCheckingFaults, AFirmnessStaysUntilItIsSaved)
{
    withEachFault<FaultyLiteCheck>();
}
