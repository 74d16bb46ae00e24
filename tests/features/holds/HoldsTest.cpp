#include "core/errors/CustomException.h"
#include "features/holds/PalletInternalHoldsViewModel.h"
#include "support/EachFault.h"
#include "support/ErrorPages.h"
#include "support/OnItsSide.h"

#include <QJsonArray>
#include <QJsonObject>

namespace
{
constexpr auto savePath = "/api/v4/Rework/SetPalletInternalHolds";
constexpr auto enquiryPath = "/api/v4/Enquiry";
const QString held = "26000021", preloaded = "26000020";

struct HoldsDevice : ScreenTest<PalletInternalHoldsViewModel> {
    HoldsDevice() { shell.resize({1280, 800}); }

    void add(const QString &code) { tapCell("gridInternalHolds", code, "Add"); }
    void lift(const QString &code) { tapCell("gridInternalHolds", code, "Remove"); }
    /// On the pallet, to add and to remove.
    QStringList holds()
    {
        return {vm->getInternalHoldsString(), vm->getInternalHoldsAdded(), vm->getInternalHoldsRemoved()};
    }
    practice::Pallet stored(const QString &number) { return *device.packhouse.data()->pallet(number); }
};

struct Holds : HoldsDevice {
    Holds() { open(PermissionTypeEnum::PalletInternalHolds); }
};
}

TEST_F(Holds, HoldsAreAddedAndLiftedInOneSaveOfThePalletThatIsShown)
{
    EXPECT_FALSE(item("btnSave")->isEnabled());
    scan("009421234567" + held);
    EXPECT_EQ(rows("gridGrowerLines"), (QStringList{"10011 | 5 | 0", "10021 | 3 | 0"}));
    EXPECT_TRUE(shows("710001 Z HW 1 CK 33 ENTRCA1 CON"));
    add("SOFT");
    add("CLAIM");
    lift("LABEL");
    EXPECT_EQ(holds(), (QStringList{"LABEL", "CLAIM,SOFT", "LABEL"}));
    picture("Holds");

    type("txtPallet", preloaded);
    tap("btnSave");
    EXPECT_TRUE(alert("No").message.endsWith("Go on with pallet " + preloaded + " without saving?"));
    tapTwice("btnSave");
    EXPECT_EQ(alert(), (Told{"Success", "Applied 2 holds to the pallet. Removed 1 holds from the pallet. "}));
    EXPECT_EQ(holds(), (QStringList{"CLAIM,SOFT", "", ""}));
    const auto hold = [](int id, const char *code) { return QJsonObject{{"internalHoldId", id}, {"code", code}}; };
    const QJsonObject request{{"coolstoreIntegrationId", Settings::StickyCoolstoreIntegrationId()},
        {"appUserName", "anna"}, {"palletId", stored(held).id},
        {"internalHoldsToAdd", QJsonArray{hold(3, "CLAIM"), hold(1, "SOFT")}},
        {"internalHoldsToRemove", QJsonArray{hold(2, "LABEL")}}};
    EXPECT_EQ(device.packhouse.data()->booked(savePath), QList<QJsonValue>{request});

    open("PalletEnquiryDetails");
    scan(held);
    EXPECT_TRUE(shows("CLAIM,SOFT"));
}

TEST_F(Holds, OnlyAHoldThatThePalletLacksIsAddedAndOnlyOneThatItHasIsLifted)
{
    enter("txtPallet", held);
    add("LABEL");
    lift("SOFT");
    EXPECT_EQ(holds(), (QStringList{"LABEL", "", ""}));
    EXPECT_TRUE(
        std::ranges::none_of(vm->getInternalHolds(), [](const auto &hold) { return hold.IsAdded || hold.IsRemoved; }));

    add("SOFT");
    tap("btnClearAll");
    add("LABEL");
    EXPECT_EQ(holds(), (QStringList{"LABEL", "", ""})) << "the pallet still has it";
    tap("btnSave");
    EXPECT_EQ(alert(), (Told{"Success", "No hold was switched, so the pallet keeps those it has."}));
    tap("btnClearAll");
    lift("LABEL");
    EXPECT_EQ(holds(), (QStringList{"LABEL", "", "LABEL"}));
}

TEST_F(Holds, BlockingAPreloadedPalletIsConfirmedAndTakesItOffItsEnvelope)
{
    scan(preloaded);
    add("LABEL");
    add("CLAIM");
    EXPECT_EQ(alert("No"),
        (Told{"Please Confirm",
            "The following Pallet is Preloaded: 26000020. Applying internal holds that are Blocked level will result "
            "in this pallet being removed from their envelopes. Do you wish to continue?"}));
    EXPECT_EQ(vm->getInternalHoldsAdded(), "LABEL");
    add("CLAIM");
    alert("Yes");
    lift("CLAIM"); // springs back, and doesn't ask again
    tap("btnSave");
    EXPECT_EQ(alert().message, "Applied 2 holds to the pallet. ");
    EXPECT_EQ(stored(preloaded).loading, practice::Pallet::NotLoaded);
}

TEST_F(Holds, ARefusedScanTakesThePalletBeforeOffTheScreen)
{
    const std::pair<QString, QString> refusals[] = {
        {"26000011", "Pallet is owned by Tarsel."},
        {"26000012", "Pallet, likely NIR, has a grower line awaiting clearance."},
        {"26000013", "Pallet has been Dispatched and cannot be have Internal Hold(s) added or removed."},
        {"26000014", "Pallet is not instore - You cannot perform this function with this pallet"},
        {"99999999", "Pallet does not exist"},
    };
    for (const auto &[number, message] : refusals) {
        scan(held);
        add("SOFT");
        scan(number);
        alert("Yes"); // gives up what was switched
        const QString onErrorPage = readErrorPage(*this);
        EXPECT_EQ(onErrorPage.isNull() ? alert().message : onErrorPage, message);
        EXPECT_EQ(holds().join("") + vm->getPalletNumber() + vm->getMaterial(), "");
        EXPECT_FALSE(item("btnSave")->isEnabled());
    }
    scan("26000011");
    scan(preloaded);
    EXPECT_EQ(alert().title, "Validation Failed");
    EXPECT_EQ(holds(), (QStringList{"SOFT", "", ""}));
}

TEST_F(Holds, SwitchesAreNotLostToAnotherPalletOrAWayOffThePageUnasked)
{
    scan(held);
    add("SOFT");
    scan("2600002000"); // misread
    EXPECT_EQ(sounds.size(), 1);
    scan(preloaded);
    EXPECT_EQ(alert("No"),
        (Told{"Pallet Internal Holds",
            "Not saved: what you switched on pallet 26000021.\n\nGo on with pallet 26000020 without saving?"}));
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: what you switched on pallet 26000021.");
    enter("txtPallet", preloaded);
    alert("No");
    EXPECT_EQ(item("txtPallet")->property("text"), held);
    EXPECT_EQ(holds(), (QStringList{"LABEL", "SOFT", ""}));

    scan(preloaded);
    alert("Yes");
    EXPECT_EQ(vm->getShownPalletNumber(), preloaded);
    EXPECT_EQ(holds(), (QStringList{"SOFT", "", ""}));
}

TEST_F(Holds, APalletThatWasTypedOnTheOtherPanelOfAHandheldComesBeforeTheSave)
{
    shell.resize({480, 800});
    scan(held);
    type("txtPallet", preloaded); // without Return
    choose("segPanels", "Holds");
    add("SOFT");
    tap("btnSave");
    EXPECT_TRUE(alert("Yes").message.endsWith("Go on with pallet 26000020 without saving?"));
    EXPECT_EQ(vm->getShownPalletNumber(), preloaded);
    EXPECT_EQ(device.packhouse.requests(savePath).size(), 0);
}

TEST_F(Holds, ARefusedSaveKeepsTheTicksAndOneThatCannotBeReadBackIsDone)
{
    scan(held);
    add("SOFT");
    device.packhouse.order(savePath, Fault::answer(200, R"({"result":false,"errorMessage":"Not now"})"));
    tap("btnSave");
    EXPECT_EQ(alert(), (Told{"Apply Holds Error", "Not now"}));

    device.packhouse.order(enquiryPath, Fault::answer(200, "{}"));
    tap("btnSave");
    EXPECT_EQ(alerts(),
        (QList<Told>{{"Success", "Applied 1 holds to the pallet. "},
            {"Pallet Internal Holds", "Nothing was found for 26000021.\n\nThe save was made."}}));
    EXPECT_EQ(holds(), (QStringList{"LABEL,SOFT", "", ""}));
}

TEST_F(HoldsDevice, TheHoldsAreThoseOfThePalletsGroupWhicheverIsChosen)
{
    const int apples = device.packhouse.data()->materialGroup("ORCHARD").integration;
    const int kiwifruit = device.packhouse.data()->materialGroup("ZOVEVA").integration;
    Settings::setStickyCoolstoreIntegrationId(apples); // as another page leaves it
    open(PermissionTypeEnum::PalletInternalHolds);
    for (const QString &pallet : {held, QString("14000016")}) {
        scan(pallet);
        add("SOFT");
        tap("btnSave");
        EXPECT_EQ(alert().title, "Success");
    }
    QList<int> groups;
    for (const QJsonValue &request : device.packhouse.data()->booked(savePath))
        groups << request["coolstoreIntegrationId"].toInt();
    EXPECT_EQ(groups, (QList{kiwifruit, apples}));
    EXPECT_EQ(Settings::StickyCoolstoreIntegrationId(), apples);
}

TEST_F(HoldsDevice, ThePageNeedsItsSettingsAndASaveItsMaterialGroup)
{
    Settings::setDefaultProduceCode("");
    EXPECT_THROW(finished(Navigator::instance().open("PalletInternalHolds")), CustomException);

    Settings::setDefaultProduceCode("KIWI");
    Settings::setStickyCoolstoreIntegrationId(999);
    open(PermissionTypeEnum::PalletInternalHolds);
    scan(held);
    tap("btnSave");
    EXPECT_EQ(alert(), (Told{"Apply Holds Error", "Material Group is required."}));
}

namespace
{
struct FaultyHolds : Holds {
    void job()
    {
        scan(held);
        add("SOFT");
        tap("btnSave");
    }
    void check(const Mishap &)
    {
        const bool isOnErrorPage = !readErrorPage(*this).isNull();
        const bool isToldAsDone = told.value(0).title == "Success";
        EXPECT_EQ(told.size() + isOnErrorPage, isToldAsDone ? 2 : 1);
        EXPECT_TRUE(!isToldAsDone || stored(held).holds.internal.contains("SOFT"));
        EXPECT_EQ(vm->getInternalHoldsAdded(), isToldAsDone || isOnErrorPage ? "" : "SOFT");
    }
};
}

TEST(HoldsFaults, AFailureIsToldOnceAndOnlyAnAcceptedSaveIsASuccess)
{
    withEachFault<FaultyHolds>();
}

TEST_F(Holds, AHandheldNamesThePalletWhoseHoldsAreSet)
{
    shell.resize({480, 800});
    scan(preloaded);
    choose("segPanels", "Holds");
    scan(held);
    EXPECT_TRUE(shows(held));
    add("SOFT");
    picture("HoldsOnAHandheld");
    EXPECT_TRUE(isInSightOnItsSide(*this, "containerCurrentHolds"));
    tap("btnSave");
    EXPECT_EQ(alert().title, "Success");
    EXPECT_EQ(holds().first(), "LABEL,SOFT");
}
