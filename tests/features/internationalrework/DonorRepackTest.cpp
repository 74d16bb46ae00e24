#include "features/internationalrework/InternationalDonorRepackViewModel.h"
#include "packhouse/areas/international/ReworkAbroad.h"
#include "support/EachFault.h"
#include "support/ErrorPages.h"
#include "support/OnItsSide.h"
#include "support/TakeBack.h"

namespace
{
const QString NoDonor = "/api/v4/International/SaveRepackNoDonor";
const QString WithDonor = "/api/v4/International/SaveRepackWithFruitLoss";
const QString SaveLosses = "containerRepackLosses > btnSave";
const QString SaveTopUp = "containerSave > btnSave";

QString label(const QString &pallet)
{
    return "000942100000" + pallet;
}

QString pack(const QString &pallet, int sequence)
{
    return pallet + QString::number(sequence).rightJustified(6, '0');
}

struct RepackAbroad : ScreenTest<InternationalDonorRepackViewModel> {
    RepackAbroad()
        : ScreenTest("olga")
    {
        shell.resize({1280, 800});
        open(PermissionTypeEnum::DonorRepack);
    }

    void chooseCodes(const QStringList &codes)
    {
        for (const QString &code : codes) {
            choose("cmbLossCodes", code);
            press(Qt::Key_Escape); // the list stays open for more
        }
    }
    /// Up to the losses' Save.
    void lose(const QString &pallet, const QList<int> &sequences)
    {
        scan(pallet);
        for (const int sequence : sequences)
            scan(pack(pallet, sequence));
        chooseCodes({"ROT"});
    }
    void turnToDonor()
    {
        lose("34000001", {1, 2});
        tap(SaveLosses);
    }

    int packsOn(const QString &number) { return device.packhouse.data()->pallet(number)->wholePacks(); }
    QStringList lost()
    {
        QStringList packs;
        for (const auto &pack : QList(device.packhouse.data()->own<practice::ReworkAbroad>().lostPacks))
            packs << pack.number + ' ' + pack.reason + ' ' + pack.codes.join('+');
        return packs;
    }
    QString losses() { return vm->packs()->getXofY(); }
    QString topUp() { return vm->donorPacks()->getXofY(); }
};
}

TEST_F(RepackAbroad, TwoPalletsAreToppedUpInARowFromOneDonor)
{
    EXPECT_EQ(losses(), "0 of 0");
    scan("34000001");
    enter("txtSeq", "21");
    scan("010942100000000021" + pack("34000001", 3));
    scan(pack("34000001", 22));
    chooseCodes({"SOFT", "ROT"});
    EXPECT_EQ(rows("gridPacksLoss"), (QStringList{"10021 | 2", "10011 | 1"}));
    EXPECT_TRUE(shows("3 of 40"));
    picture("InternationalDonorRepackLosses");
    EXPECT_TRUE(isInSightOnItsSide(*this, SaveLosses));
    tapTwice(SaveLosses);

    scan("34000011"); // a bare number is ignored while a pallet is held
    EXPECT_EQ(vm->getDonorMaterial(), "");
    scan(label("34000011"));
    scan(pack("34000011", 7)); // deleted
    EXPECT_EQ(alert(), (Told{"Validation Failed", "Invalid Pack Number."}));
    for (const char *sequence : {"8", "1", "2", "3"})
        enter("txtSeq", sequence);
    EXPECT_EQ(alert().message, "Cannot overfill the pallet.");
    picture("InternationalDonorRepackTopUp");
    EXPECT_TRUE(isInSightOnItsSide(*this, "containerSave > btnSave"));
    tap("containerSave > imgValidatePallets");
    EXPECT_TRUE(shows("Top Up Pack list"));
    EXPECT_TRUE(rows("gridPacks").value(2).startsWith("8 | 34000011000008 | 10021"));
    picture("InternationalDonorRepackPacks");
    tap("btnClose");
    tapTwice(SaveTopUp);
    ASSERT_EQ(device.packhouse.requests(WithDonor).size(), 1);
    EXPECT_EQ(device.packhouse.requests(WithDonor)[0].query,
        "donorPallet=34000011&lossPacks=34000001000003%2C34000001000021%2C34000001000022"
        "&movePacks=34000011000001%2C34000011000002%2C34000011000008"
        "&fruitLossReasonId=1&fruitLossCodes=SOFT%20%2CROT%20&appUserId=7");
    EXPECT_EQ((QStringList{losses(), topUp()}), (QStringList{"", "0 of 7"}));

    scan("34000011");
    EXPECT_TRUE(alert("No").message.startsWith("Source Pallet cannot be the same as the Donor Pallet."));
    lose("34000002", {5});
    tap(SaveLosses);
    scan(pack("34000011", 1)); // has left the donor
    EXPECT_EQ(alert().message, "Invalid Pack Number.");
    scan(pack("34000011", 3));
    tap(SaveTopUp);
    EXPECT_EQ((QList{packsOn("34000001"), packsOn("34000002"), packsOn("34000011")}), (QList{40, 38, 6}));
    EXPECT_EQ(lost().value(3), "34000002000005 06 ROT");
}

TEST_F(RepackAbroad, ThePalletThatWasScannedFirstIsBookedOnlyWhenItIsStillMeant)
{
    Settings::setInternationalRepackNoDonorRequired(true);
    scan("34000001");
    enter("txtSeq", "1");
    chooseCodes({"ROT"});
    scan("34000002");
    EXPECT_EQ(notice(), "Pallet 34000001 is still open. Type 34000002 to change to it.");
    tap(SaveLosses);
    EXPECT_EQ(alert("No").message, "Go on with pallet 34000001?\n\n34000002 was not used.");
    EXPECT_EQ(lost(), QStringList());
    scan(pack("34000001", 2));
    tap(SaveLosses);
    EXPECT_EQ(lost().size(), 2);
}

TEST_F(RepackAbroad, APalletThatOnlyGainsPacksIsAskedAboutBeforeItsDonor)
{
    scan("34000002");
    choose("cmbRepackType", "Top up");
    scan("34000001");
    tap(SaveLosses);
    EXPECT_EQ(alert("No").message, "Go on with pallet 34000002?\n\n34000001 was not used.");
    EXPECT_FALSE(item("txtDonorPallet")->isEnabled());
    tap(SaveLosses);
    alert("Yes");
    scan(label("34000011"));
    scan(pack("34000011", 1));
    tap(SaveTopUp);
    EXPECT_EQ((QList{packsOn("34000002"), packsOn("34000011")}), (QList{39, 9}));
}

TEST_F(RepackAbroad, WithoutADonorRequiredTheLossesAreSavedAtOnce)
{
    Settings::setInternationalRepackNoDonorRequired(true);
    scan("34000001");
    tap(SaveLosses);
    EXPECT_EQ(alert(), (Told{"Validation Failed.", "At least one Fruit Loss Code is required."}));
    chooseCodes({"ROT"});
    tap(SaveLosses);
    EXPECT_EQ(alert(), (Told{"SaveLossesTransaction Error", "At least 1 loss pack needs to be scanned."}));
    enter("txtSeq", "4");
    choose("cmbLossReason", "07");
    device.packhouse.order(NoDonor, Fault::answer(200, R"({"result":false,"errorMessage":"Locked"})"));
    tap(SaveLosses);
    EXPECT_EQ(alert(), (Told{"SaveRepackNoDonorAsync Error", "Locked"}));
    enter("txtSeq", "5");
    tapTwice(SaveLosses);
    EXPECT_EQ(lost(), (QStringList{"34000001000004 07 ROT", "34000001000005 07 ROT"}));
    EXPECT_FALSE(item("txtSeq")->isEnabled() || item(SaveLosses)->isEnabled());
    EXPECT_EQ(rows("gridPalletGrowerLines"), QStringList());
}

TEST_F(RepackAbroad, TheOtherTypesCheckNoLossAndAreRemembered)
{
    scan("34000001");
    choose("cmbRepackType", "Repack only");
    EXPECT_FALSE(item("txtSeq")->isEnabled());
    scan(pack("34000001", 1));
    tap(SaveLosses);
    EXPECT_EQ(alert().message, "No packs can be lost under \"Repack only\".");
    scan(pack("34000001", 1)); // takes the mark back
    tap(SaveLosses);
    EXPECT_EQ(
        device.packhouse.requests(NoDonor).last().query, "lossPacks=&fruitLossReasonId=1&fruitLossCodes=&appUserId=7");

    back();
    open(PermissionTypeEnum::DonorRepack);
    scan("34000002");
    EXPECT_TRUE(shows("Repack only"));
    scan(pack("34000002", 1)); // marked before the type is changed
    choose("cmbRepackType", "Top up");
    tap(SaveLosses);
    EXPECT_EQ(alert().message, "No packs can be lost under \"Top up\".");
    scan(pack("34000002", 1));
    tap(SaveLosses);
    EXPECT_FALSE(item(SaveTopUp)->isEnabled());
    enter("txtDonorPallet", "34000011");
    for (const char *sequence : {"1", "2", "3"})
        enter("txtSeq", sequence);
    tap(SaveTopUp);
    EXPECT_EQ(alert(), (Told{"SaveTopUpTransaction Error", "Pallet 34000002 takes no more than 1320 fruit"}));
    scan(pack("34000011", 3));
    tap(SaveTopUp);
    EXPECT_EQ((QList{packsOn("34000002"), packsOn("34000011")}), (QList{40, 8}));
}

TEST_F(RepackAbroad, PacksAreMarkedAndTakenBack)
{
    device.packhouse.order("/api/v4/Enquiry/PackhousePalletData", Fault::slow(std::chrono::milliseconds(10)));
    hurry([&] {
        scan(label("34000001"));
        scan(pack("34000001", 1));
        shell.keys(pack("34000001", 1) + '\r', Shell::ofScanner); // read twice
    });
    settle();
    EXPECT_EQ(losses(), "1 of 40");
    scan(pack("34000001", 1).chopped(1)); // misread
    EXPECT_EQ(sounds.size(), 1);
    enter("txtSeq", "12345");
    for (const char *invalid : {"0", "abc"}) {
        enter("txtSeq", invalid);
        EXPECT_EQ(alert().message, "Invalid Sequence Number.");
    }
    enter("txtSeq", "99");
    tap("btnShowPackError");
    EXPECT_EQ(alert().message, "The pallet has no pack 99.");
    enter("txtSeq", "33");
    enter("txtSeq", "1");
    EXPECT_EQ(losses(), "2 of 40");
    tap("btnRemovePack");
    EXPECT_EQ(rows("gridPacksLoss"), QStringList{"10031 | 1"});
    scan(pack("34000001", 33));
    EXPECT_EQ(rows("gridPacksLoss"), QStringList());

    choose("cmbLossCodes", "ROT");
    scan(pack("34000001", 2)); // while its list is open
    EXPECT_EQ(losses(), "1 of 40");
    EXPECT_EQ(vm->getSelectedFruitLossCode().size(), 1);
    if (item("cmbLossCodes")->property("isOpen").toBool())
        press(Qt::Key_Escape);
    tap("containerRepackLosses > btnCancel");
    EXPECT_EQ(losses(), "0 of 40");
    EXPECT_TRUE(vm->getSelectedFruitLossCode().isEmpty());
    scan(pack("34000001", 2));
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: 1 marked pack.");
    scan(label("34000001")); // it hangs among the packs
    EXPECT_EQ(losses(), "1 of 40");
    const Told question{"Donor Repack", "Not saved: 1 marked pack.\n\nGo on with pallet 34000002 without saving?"};
    enter("txtPallet", "34000002");
    EXPECT_EQ(alert("No"), question);
    EXPECT_EQ(vm->getPalletNumber() + ' ' + losses(), "34000001 1 of 40");
    chooseCodes({"ROT"});
    scan(label("34000002"));
    EXPECT_EQ(alert("Yes"), question);
    EXPECT_EQ(losses(), "0 of 38");
    EXPECT_TRUE(vm->getSelectedFruitLossCode().isEmpty());
    scan(pack("34000001", 3));
    EXPECT_EQ(alert().message, "Invalid Pack Number.");
}

TEST_F(RepackAbroad, RefusedPalletsChangeNothingThatIsSaved)
{
    Settings::setDonorPalletISOCheck(true);
    enter("txtReference", "");
    scan("34000001");
    EXPECT_EQ(alert().message, "Reference is required");
    enter("txtReference", "7");
    choose("cmbMarket", "JP");
    lose("34000001", {1});
    scan(label("34000006"));
    EXPECT_EQ(alert().message, "Pallet 34000006 has a Market Hold of JP and cannot be used.");
    enter("txtPallet", "34000003");
    EXPECT_EQ(alert().message, "Pallet has incorrect Status : InStore");
    EXPECT_EQ(vm->getPalletNumber(), "34000001") << "its packs are marked";
    device.packhouse.order("/api/v4/Enquiry/PackhousePalletData", Fault::answer(200, "{}"));
    scan(label("34000002"));
    EXPECT_TRUE(readErrorPage(*this).contains("34000002"));
    tap(SaveLosses);

    scan(label("34000011"));
    scan(pack("34000011", 1));
    const QString undated = device.packhouse.data()->addPallet({.status = "Transferred", .okUntil = {}}).number;
    const QString today
        = device.packhouse.data()->addPallet({.status = "Transferred", .okUntil = practice::inDays(0)}).number;
    const QList<std::pair<QString, QString>> refusals{
        {"34000001", "Donor Pallet cannot be the same as the Source Pallet."},
        {"34000012", "Source Pallet '33' and Donor Pallet '30' Size mismatch."},
        {undated, "Donor Pallet has an invalid Ok Until ISO Date ."},
        {today, "Donor Pallet has an invalid Ok Until ISO Date 2"},
        {"", "Pallet Number is required."},
    };
    for (const auto &[number, refusal] : refusals) {
        enter("txtDonorPallet", number);
        EXPECT_EQ(alert().message.left(refusal.size()), refusal);
        EXPECT_EQ(vm->getDonorPalletNumber(), "34000011") << "its packs are marked";
    }
    tap("btnDonorHold");
    EXPECT_TRUE(shows("LABEL"));
    tap("btnClosePopup");
    tap(SaveTopUp);
    EXPECT_EQ(alert("Yes").message, "Go on with pallet 34000001?\n\n" + today + " was not used.");
    EXPECT_EQ((QList{packsOn("34000001"), packsOn("34000011")}), (QList{40, 9}));
    EXPECT_EQ(lost(), QStringList{"34000001000001 06 ROT"});
}

TEST_F(RepackAbroad, OnlyAClearedDonorLetsTheLossesGoAlone)
{
    const Told noTopUp{"SaveTopUpTransaction Error", "At least 1 topup pack needs to be scanned."};
    turnToDonor();
    type("txtDonorPallet", "34000011");
    tap(SaveTopUp);
    EXPECT_EQ(alert(), noTopUp);
    scan(label("34000011"));
    scan(pack("34000011", 1));
    scan(label("34000011"));
    EXPECT_EQ(topUp(), "1 of 10");
    scan(label("34000013"));
    alert("Yes");
    EXPECT_EQ(topUp(), "0 of 10");
    tap(SaveTopUp);
    EXPECT_EQ(alert(), noTopUp);
    tap("containerSave > btnCancel");
    tap(SaveTopUp);
    EXPECT_EQ(alert("Yes").message, "Do you want to save the repack without a donor?");
    EXPECT_EQ(packsOn("34000001"), 38);
}

TEST_F(RepackAbroad, PacksAreThoseOfThePalletThatWasTypedWithoutReturn)
{
    type("txtPallet", "34000001");
    scan(pack("34000001", 1));
    EXPECT_EQ(losses(), "1 of 40");
    chooseCodes({"ROT"});
    tap(SaveLosses);
    type("txtDonorPallet", "34000011");
    scan(pack("34000011", 1));
    EXPECT_EQ(topUp(), "1 of 10");
    tap(SaveTopUp);
    EXPECT_EQ(packsOn("34000011"), 9);

    lose("34000002", {1});
    tap(SaveLosses);
    scan(pack("34000011", 2));
    type("txtDonorPallet", "34000013");
    enter("txtSeq", "2");
    alert("No");
    EXPECT_EQ(topUp(), "1 of 9");
}

TEST_F(RepackAbroad, TheLossesStayWhileTheDonorsPacksAreMarked)
{
    turnToDonor();
    scan("34000012");
    EXPECT_EQ(notice(), "Scan the label of donor 34000012, or type its number under DONOR PALLET.");
    scan(label("34000011"));
    enter("txtSeq", "5");
    tap("containerRepackLosses > btnCancel");
    EXPECT_EQ((QStringList{losses(), topUp()}), (QStringList{"2 of 40", "1 of 10"}));
    scan(pack("34000001", 3)); // one more is found
    tap(SaveLosses);
    tap(SaveTopUp);
    EXPECT_EQ(lost(), (QStringList{"34000001000001 06 ROT", "34000001000002 06 ROT", "34000001000003 06 ROT"}));
    EXPECT_EQ((QList{packsOn("34000001"), packsOn("34000011")}), (QList{38, 9}));
}

TEST_F(RepackAbroad, ATopUpNeedsItsTypeAndWithFruitLossALoss)
{
    scan("34000002");
    choose("cmbRepackType", "Top up");
    tap(SaveLosses);
    scan(label("34000011"));
    scan(pack("34000011", 1));
    takeBack(*this, "cmbRepackType");
    tap(SaveTopUp);
    EXPECT_EQ(alert().message, "Repack Type is required.");
    choose("cmbRepackType", "Repack with fruit loss");
    tap(SaveTopUp);
    EXPECT_EQ(alert(), (Told{"Validation Failed.", "At least one Fruit Loss Code is required."}));
    chooseCodes({"ROT"});
    tap(SaveTopUp);
    EXPECT_EQ(alert().message, "At least 1 loss pack needs to be scanned.");
    EXPECT_EQ(device.packhouse.requests(WithDonor).size(), 0);
}

TEST_F(RepackAbroad, ADonorThatStayedCanBePutAwayForTheNextPallet)
{
    const auto topUpOnce = [&] {
        turnToDonor();
        scan(label("34000011"));
        scan(pack("34000011", 1));
        tap(SaveTopUp);
        scan("34000007");
        return alert("No");
    };
    EXPECT_EQ(topUpOnce(),
        (Told{"Validation Failed",
            "Source Pallet and Donor pallet Material mismatch.\n\nDo you want to put donor 34000011 away?"}));
    EXPECT_FALSE(vm->getSource());
    tap("containerSave > btnCancel");
    scan("34000007");
    EXPECT_EQ(vm->getSourcePalletNumber(), "34000007");
    EXPECT_EQ(vm->getDonorMaterial(), "");
}

TEST_F(RepackAbroad, ADonorServesOnePalletAfterTheOtherWithoutAnyLoss)
{
    scan("34000002");
    choose("cmbRepackType", "Top up");
    tap(SaveLosses);
    scan(label("34000011"));
    enter("txtSeq", "1");
    tap(SaveTopUp);
    scan("34000002");
    EXPECT_FALSE(item("txtSeq")->isEnabled()) << "it would be lost";
    tap(SaveLosses);
    enter("txtSeq", "2");
    tap(SaveTopUp);
    EXPECT_EQ((QList{packsOn("34000002"), packsOn("34000011")}), (QList{40, 8}));
}

TEST_F(RepackAbroad, WhatIsMarkedAfterALostAnswerIsNotBookedWithWhatWas)
{
    Settings::setInternationalRepackNoDonorRequired(true);
    lose("34000001", {1, 2});
    device.packhouse.order(NoDonor, Fault::storedThenHangUp());
    tap(SaveLosses);
    alert();
    scan(pack("34000001", 3));
    tap(SaveLosses);
    alert();
    EXPECT_EQ(lost(), (QStringList{"34000001000001 06 ROT", "34000001000002 06 ROT"}));
    lose("34000001", {3});
    tap(SaveLosses);
    EXPECT_EQ(lost().size(), 3);
}

TEST_F(RepackAbroad, APalletWithoutPacksIsLoadedAndASaveNeedsTypeAndReason)
{
    back();
    Settings::setStickyInternationalRepackType(9);
    Settings::setStickyInternationalFruitLossReason("none");
    open(PermissionTypeEnum::DonorRepack);
    device.packhouse.order("/api/v4/Rework/GetPacksForPallet", Fault::answer(200, R"({"errorMessage":"No"})"));
    scan("34000008");
    EXPECT_EQ(alerts(),
        (QList<Told>{
            {"Packs Failed", "Error getting Packs for Pallet 34000008"}, {"Packs Failed", "No packs on the pallet"}}));
    tap(SaveLosses);
    EXPECT_EQ(alert().message, "Repack Type is required.");
    choose("cmbRepackType", "Repack only");
    tap(SaveLosses);
    EXPECT_EQ(alert().message, "Loss Reason is required.");
    choose("cmbLossReason", "06");
    tap(SaveLosses);
    EXPECT_EQ(device.packhouse.data()->booked(NoDonor).size(), 1);
}

TEST_F(RepackAbroad, AHandheldFollowsTheWorkFromColumnToColumn)
{
    shell.resize({480, 800});
    turnToDonor();
    enter("txtDonorPallet", "34000011");
    enter("txtSeq", "1");
    EXPECT_TRUE(shows("1 of 10"));
    picture("InternationalDonorRepackHandheld");
    EXPECT_TRUE(isInSightOnItsSide(*this, SaveTopUp));
    tap(SaveTopUp);
    EXPECT_EQ(packsOn("34000001"), 39);
    EXPECT_TRUE(shows("txtPallet"));
}

TEST_F(RepackAbroad, OnAHandheldASecondTapDoesNotBookTheLossesWithoutTheirDonor)
{
    shell.resize({480, 800});
    turnToDonor();
    shell.tapAgain();
    settle();
    EXPECT_EQ(lost().size(), 0);
    tap(SaveTopUp);
    alert("Yes");
    EXPECT_EQ(lost().size(), 2);
}

namespace
{
struct FaultyTopUp : RepackAbroad {
    void job()
    {
        turnToDonor();
        topUpAndSave();
    }
    void topUpAndSave()
    {
        scan(label("34000011"));
        if (Dialogs::instance().current())
            return;
        scan(pack("34000011", 1));
        tap(SaveTopUp);
    }
    void check(const Mishap &mishap)
    {
        EXPECT_FALSE(told.isEmpty());
        EXPECT_EQ(packsOn("34000001") + packsOn("34000011") + lost().size(), 50);
        if (mishap.path == WithDonor) {
            EXPECT_EQ((QStringList{losses(), topUp()}), (QStringList{"2 of 40", "1 of 10"}));
            tap(SaveTopUp);
        } else if (vm->getSource()) {
            EXPECT_EQ(vm->getDonorMaterial(), "");
            topUpAndSave();
        } else {
            job();
        }
        EXPECT_EQ(device.packhouse.data()->booked(WithDonor).size(), 1);
        EXPECT_EQ((QList{packsOn("34000001"), packsOn("34000011")}), (QList{39, 9}));
        EXPECT_EQ(topUp(), "0 of 9");
    }
};

struct FaultyLosses : RepackAbroad {
    FaultyLosses()
    {
        Settings::setInternationalRepackNoDonorRequired(true);
        lose("34000001", {1, 2});
    }
    void job() { tap(SaveLosses); }
    void check(const Mishap &)
    {
        EXPECT_EQ(told.value(0).title, "SaveRepackNoFruitLossTransaction Error");
        EXPECT_EQ(losses(), "2 of 40");
        EXPECT_TRUE(item("txtSeq")->isEnabled());
        job();
        EXPECT_EQ(lost().size(), 2);
        EXPECT_FALSE(vm->getSource());
    }
};
}

TEST(RepackAbroadFaults, OneMoreSaveBooksATopUpOnce)
{
    withEachFault<FaultyTopUp>();
}

TEST(RepackAbroadFaults, OneMoreSaveBooksTheLossesOnce)
{
    withEachFault<FaultyLosses>();
}
