#include "ConditionCheckPage.h"

#include "features/conditioncheck/DonorDifferences.h"
#include "support/TakeBack.h"

namespace
{
struct ConditionRules : ConditionCheck {
    void expectRefused(const QString &pallet, const QString &message)
    {
        scan(pallet);
        EXPECT_EQ(alert(), failed(message)) << pallet.toStdString();
    }
};

struct ConditionDonor : ConditionRules {
    ConditionDonor()
    {
        scan("22000001");
        passForADonor();
    }

    QStringList taken() const
    {
        QStringList numbers;
        for (const Line &pack : vm->getPackScannedCollection())
            numbers << pack.PackNumber;
        return numbers;
    }
};
}

TEST_F(ConditionRules, TheFormIsCheckedInItsOrderBeforeTheServerIsAsked)
{
    Settings::setForceMarketOrder(true);
    expectRefused("22000001", "Please select a valid Order/Market.\r\nSettings require an Order to be specified");
    enter("txtPallet", "");
    EXPECT_EQ(alert(), failed("Pallet Number is required."));
    for (const auto &[reference, message] : {std::pair("-12", "Reference is not Digit."),
             {"12a", "Reference must be numeric."}, {"", "Reference is required."}}) {
        enter("txtReference", reference);
        expectRefused("22000001", message);
    }
    vm->getSample()->setSelectedSampleTeam({});
    expectRefused("22000001", "Sample Team is required.");
    vm->getHeader()->setSelectedSite({});
    expectRefused("22000001", "Coolstore is required.");
    tap("btnGetOrder");
    EXPECT_EQ(alert(), (Told{"Invalid header data", "Please select a valid Coolstore."}));
    vm->getHeader()->setSelectedMaterialGroup({});
    expectRefused("22000001", "Material Group is required.");
    EXPECT_TRUE(device.packhouse.requests("/api/v4/Enquiry/PalletData").isEmpty());
}

TEST_F(ConditionRules, ARefusedOrMisreadPalletLeavesTheCheckAsItWas)
{
    scan("22000001");
    const std::pair<const char *, const char *> refusals[] = {
        {"14000011", "Pallet is owned by Tarsel."},
        {"14000012", "Pallet, likely NIR, has a grower line awaiting clearance."},
        {"14000013", "Pallet is preloaded or loaded out."},
        {"14000014", "Pallet is not instore - You cannot perform this function with this pallet"},
        {"14000015", "Pallet has incorrect Coolstore : HILL"},
        {"14000016", "Pallet has incorrect Material Group : ORCHARD"},
    };
    for (const auto &[pallet, message] : refusals) {
        enter("txtPallet", pallet);
        EXPECT_EQ(alert(), failed(message));
    }
    scan("2200000");
    scan("3");
    scan("99999999");
    EXPECT_TRUE(shows("Pallet does not exist"));
    back();
    device.packhouse.order("/api/v4/Enquiry/PalletData", Fault::answer(200, "{}"));
    scan("22000002");
    EXPECT_EQ(alert(), (Told{"Invalid scan", "Pallet has no Header"}));
    EXPECT_EQ(vm->getPalletNumber(), QString("22000001"));
    EXPECT_TRUE(vm->getIsLineOpen());

    scan("14000011");
    scan("22000002");
    alert();
    EXPECT_EQ(rows(lines).size(), 3) << "the scan under the alert has waited";
    tap("btnSourceHold");
    EXPECT_TRUE(shows("JP"));
    picture("ConditionCheck-holds");
    tap("btnClosePopup");
}

TEST_F(ConditionRules, ThePalletsOrderIsHeldAgainstTheChosenOneAsTheSettingsSay)
{
    Settings::setForceMarketOrder(true);
    enter("txtOrderCode", "999");
    const Told unknown{"Invalid Order", "Cannot find Order 999."};
    EXPECT_EQ(alert(), unknown);
    choose("cmbMarketHold", "KR");
    scan("22000001");
    EXPECT_EQ(alert(), unknown);
    EXPECT_EQ(rows(lines), QStringList());

    tap("btnGetOrder");
    choose("orders", "100001");
    picture("ConditionCheck-orders");
    tap("btnOrderSelect");
    EXPECT_EQ(vm->getSelectedMarketHold()->Code, QString("EU"));
    expectRefused("22000003", "Pallet is Allocated to Order 100002 but user has chosen Order 100001.");
    Settings::setValidatePreAllocatedOrderAgainstChosenOrder(true);
    expectRefused("22000001", "Pallet Order  does not match the selected Order 100001.");

    Settings::setAutoPopulateOrderOnPalletScan(true);
    scan("22000003");
    EXPECT_EQ(vm->getOrders()->getSelectedOrderCode(), QString("100002"));
    expectRefused("22000002", "Order must be selected.");
    Settings::setForceMarketOrder(false);
    scan("22000002");
    EXPECT_EQ(vm->getOrders()->getSelectedOrderCode(), QString()) << "that was the other pallet's";

    const QString held = "Pallet has a Market Hold of 'JP' and cannot be Condition Checked.";
    enter("txtOrderCode", "100001");
    device.packhouse.data()->addPallet(
        {.number = "22000090", .order = "100002"}, {{"10011", 2, 0, "", {.market = {"JP"}}}});
    expectRefused("22000090", held);
    device.packhouse.data()->order("100002")->isOpen = false;
    scan("22000003");
    EXPECT_EQ(alert(), (Told{"Error", "Order 100002 is not an Open Order."}));
    EXPECT_EQ(rows(lines).size(), 2);
}

TEST_F(ConditionRules, AnOrderThatIsChosenAfterTheScanIsHeldAgainstThePalletToo)
{
    scan("22000003");
    choose(lines, "10011");
    choose("cmbSampleSize", "100");
    tap("btnFail");
    enter("txtOrderCode", "999");
    EXPECT_EQ(alert().message, "Cannot find Order 999.");
    tap("btnSave");
    EXPECT_EQ(alert().message, "Cannot find Order 999.");
    enter("txtOrderCode", "100001");
    tap("btnSave");
    EXPECT_EQ(alert(), failed("Pallet is Allocated to Order 100002 but user has chosen Order 100001."));
    EXPECT_TRUE(checks().isEmpty());

    Settings::setValidatePreAllocatedOrderAgainstChosenOrder(true);
    enter("txtOrderCode", "100002");
    tap("btnGetOrder");
    choose("orders", "100001");
    back();
    tap("btnSave");
    EXPECT_EQ(alert().title, "Transaction Saved") << "the other order was only looked at";
}

TEST_F(ConditionRules, AnotherMarketBesideAnOrderLiftsNoHoldForThatOrder)
{
    enter("txtOrderCode", "100002");
    choose("cmbMarketHold", "KR");
    scan("22000002");
    choose(lines, "10021");
    EXPECT_EQ(alert(), failed("Pallet has a Market Hold of 'JP' and cannot be Condition Checked."));
}

TEST_F(ConditionRules, AMarketThatWasTakenBackIsNotSent)
{
    choose("cmbMarketHold", "KR");
    scan("22000001");
    choose("cmbSampleSize", "50");
    tap("btnFail");
    takeBack(*this, "cmbMarketHold");
    tap("btnSave");
    EXPECT_EQ(alert().title, "Transaction Saved");
    expectLastCheck({{"orderNumber", ""}, {"market", ""}});
}

TEST_F(ConditionRules, AnOrderThatWasTypedWithoutReturnCounts)
{
    Settings::setForceMarketOrder(true);
    type("txtOrderCode", "100002");
    tap("OPTIONS");
    scan("22000002");
    choose(lines, "10021");
    EXPECT_EQ(alert(), failed("Pallet has a Market Hold of 'JP' and cannot be Condition Checked."));
}

TEST_F(ConditionDonor, MustBeAnotherPalletOfTheSameFruitInDateAndFreeForTheMarket)
{
    const std::pair<practice::Material, const char *> materials[] = {
        {{.brand = "V", .variety = "BR"}, "'Z' and Donor Pallet 'V' Brand"},
        {{.variety = "BR"}, "'HW' and Donor Pallet 'BR' Variety"},
        {{.fruitClass = "2"}, "'1' and Donor Pallet '2' Class"},
        {{.growMethod = "OB"}, "'CK' and Donor Pallet 'OB' Grow Method"},
        {{.fruitSize = "30"}, "'33' and Donor Pallet '30' Size"},
    };
    for (const auto &[material, words] : materials) {
        const QString donor = device.packhouse.data()->addPallet({.material = material}, {{"10011", 1}}).number;
        expectRefused(donor, QString("Source Pallet %1 mismatch.").arg(words));
        device.packhouse.data()->pallet(donor)->material = {};
    }
    expectRefused("22000001", "Donor Pallet cannot be the same as the Source Pallet.");
    choose("cmbMarketHold", "KR");
    expectRefused(
        "22000013", "The pallet 22000013 has a KR Market Hold\r\nPallet is restricted from the specified market.");

    Settings::setDonorPalletISOCheck(true);
    scan("22000014");
    EXPECT_TRUE(alert().message.startsWith("Donor Pallet has an invalid Ok Until ISO Date 2"));
    Settings::setDonorPalletISOCheck(false);
    enter("txtPallet", "22000014");
    EXPECT_EQ(vm->getDestPalletNumber(), QString("22000014"));
    EXPECT_EQ(vm->getPalletNumber(), QString("22000001"));

    scan("22000014000002");
    tap("btnFail");
    expectRefused("22000014", "Source Pallet cannot be the same as the Donor Pallet.");
    tap("btnSave");
    alert();
    expectLastCheck({{"donorPallet", ""}, {"donorPackrunCode", ""}, {"donorPacks", "22000014000002|2"}});
}

TEST_F(ConditionDonor, SaveWaitsForALineOfThePresentDonorThatTheCheckerAccepts)
{
    enter("txtDOnor", "22000012");
    EXPECT_TRUE(vm->getIsDryMatterDifferent());
    choose(donorLines, "10021");
    EXPECT_TRUE(alert("No").message.contains("become M and downgrade the pallet."));
    EXPECT_FALSE(vm->getIsSaveEnabled());
    choose(donorLines, "10021");
    alert("Yes");
    EXPECT_TRUE(vm->getIsSaveEnabled());
    scan("22000012000001");

    scan("22000012");
    scan("22000013");
    EXPECT_EQ(alert("Yes").message, "Not saved: 1 scanned pack.\n\nGo on with pallet 22000013 without saving?");
    EXPECT_FALSE(vm->getIsSaveEnabled() || vm->getIsDryMatterDifferent());
    EXPECT_TRUE(taken().isEmpty());
    choose(donorLines, "10021");
    EXPECT_TRUE(alert("No").message.contains("added to the Source Pallet :\r\nKR\r\n"));
    choose("cmbMarketHold", "KR");
    choose(donorLines, "10021");
    EXPECT_EQ(alert(), failed("Pallet has a Market Hold of 'KR' and cannot be Condition Checked."));
    EXPECT_FALSE(vm->getIsSaveEnabled());

    scan("22000013000001");
    tap("btnClearDefects");
    tap("btnPass");
    tap("btnSave");
    alert();
    expectLastCheck({{"resultIsPass", "True"}, {"donorPallet", ""}, {"donorPacks", ""}});
}

TEST_F(ConditionDonor, OneThatIsNoLongerNeededIsNotBooked)
{
    scan("22000011");
    choose(donorLines, "10021");
    scan("22000011000001");
    tap("btnClearDefects");
    tap("btnSave");
    EXPECT_EQ(alert().title, "Donor Pallet not required");
    EXPECT_TRUE(checks().isEmpty());
    tap("btnSave");
    alert();
    expectLastCheck({{"resultIsPass", "True"}, {"donorPallet", ""}, {"donorPacks", ""}});
}

TEST_F(ConditionDonor, PacksAreTakenOnceAndOnlyFromTheDonor)
{
    scan("22000011000001");
    EXPECT_EQ(alert(), (Told{"Invalid Pack", "Please scan the Donor Pallet before its packs."}));
    type("txtDOnor", "22000011"); // without Return
    hurry([&] {
        scan("22000011000002");
        scan("22000011000004");
    });
    settle();
    enter("txtSeqNo", "2");
    EXPECT_EQ(
        alert("No").message, QString("Pack 22000011000002 has already been entered/scanned, do you wish to remove?"));
    enter("txtPackNumber", "22000011000004");
    alert("Yes");
    enter("txtSeqNo", "77");
    EXPECT_EQ(alert().title, QString("Invalid Sequence Number"));
    scan("22000003000001");
    EXPECT_EQ(alert(),
        (Told{"Invalid Pack",
            "Pack 22000003000001 has a Packrun of 10011, is attached to Pallet 22000003 and cannot be moved onto "
            "Pallet 22000001"}));
    scan("99999999000001");
    EXPECT_EQ(alert().message, QString("Pack does not appear to be attached to a Pallet and cannopt be used."));
    tap("imgSearch");
    picture("ConditionCheck-packs");
    EXPECT_EQ(rows("gridScannedPack"), QStringList{"2 | 22000011000002 | 10021 | 22000011"});
    tap("btnClosePopup");
}

TEST_F(ConditionDonor, ADeletedPackIsBroughtBackAndTakenUnlessTheServerIsSilent)
{
    const QString undelete = "/api/v4/Rework/SetPackAsNotDeleted";
    device.packhouse.order("/api/v4/Enquiry/Packs/14000001", Fault::answer(200, R"({"packs":[
        {"packNumber":"14000001000007","sequence":7,"packStatus":"D"},
        {"packNumber":"99999999000008","sequence":8,"packStatus":"D"}]})"));
    scan("14000001");
    device.packhouse.order(undelete, Fault::answer(500));
    enter("txtSeqNo", "7");
    EXPECT_EQ(alert().title, QString("Oops"));
    EXPECT_TRUE(taken().isEmpty());
    enter("txtSeqNo", "7");
    EXPECT_FALSE(device.packhouse.data()->pallet("14000001")->pack("14000001000007")->deleted);
    enter("txtSeqNo", "8");
    alert();
    EXPECT_EQ(taken(), (QStringList{"14000001000007", "99999999000008"}));
}

TEST_F(ConditionDonor, ARefusedSaveChangesNothingAndAFullPalletLosesWhatItsDonorReplaces)
{
    scan("22000011");
    choose(donorLines, "10021");
    scan("22000011000001");
    scan("22000011000002");
    {
        const auto data = device.packhouse.data();
        data->pallet("22000011")->pack("22000011000002")->deleted = true;
        data->addLine(*data->pallet("22000001"), {"10031", 8});
    }
    tap("btnSave");
    EXPECT_EQ(alert(), (Told{"Save Error", "Pack 22000011000002 is deleted"}));
    EXPECT_EQ(rows(lines), QStringList{"10011 | 12 | 0 | "});

    scan("22000011000002");
    alert("Yes");
    tap("btnSave");
    EXPECT_EQ(alert(), saved("G101"));
    EXPECT_TRUE(device.packhouse.data()->pallet("22000001")->pack("22000011000001"));
    EXPECT_EQ(device.packhouse.data()->fruitLost, 33);
}

TEST(DonorDifferences, OnlyALowerGradeOrANewHoldIsWorthAQuestion)
{
    using namespace DonorDifferences;
    for (const auto &[source, donor] : {std::pair("L", "Y"), {"T", "T"}, {"X", "L"}, {"", ""}, {"Y", "X"}})
        EXPECT_TRUE(ofDryMatter(source, donor).isEmpty()) << source << donor;
    EXPECT_TRUE(ofDryMatter("Y", "R").contains("become R "));
    EXPECT_TRUE(ofMarketHolds("AB", "A").isEmpty());
    EXPECT_TRUE(ofMarketHolds("A", "").isEmpty());
    EXPECT_TRUE(ofMarketHolds("A", "A,B,C").contains("\r\nB,C\r\n"));
}
