#include "core/pages/Messages.h"
#include "core/pages/Navigator.h"
#include "features/locations/LocationScreen.h"
#include "locations/BOLocationTransaction.h"
#include "masterdata/Masterdata.h"
#include "masterdata/Refresh.h"
#include "masterdata/tables/MasterdataProduce.h"
#include "support/EachFault.h"
#include "support/SecondDevice.h"

#include <QScopedValueRollback>

using namespace std::chrono_literals;
using practice::Fault;

using SetLocation = LocationScreen;

static const Told noItem{"Validation Failed", "Invalid Pallet/Bin scan"};

TEST_F(SetLocation, PalletAndThenItsPlace)
{
    picture("locations-empty");
    scan("10000001");
    EXPECT_EQ(vm->getPalletData().Variety, "HW");
    scanAll({"R-C1", "W-A", "C-2"});
    EXPECT_TRUE(saved().isEmpty());
    scan("L1");
    EXPECT_EQ(saved(), QStringList("10000001 C1-A-2-1"));
    EXPECT_EQ(notice(), "Location transaction successfully saved.");
    EXPECT_EQ(inPackhouse(), 1);
    EXPECT_EQ(textOf("lblBatchAll"), "0");
    EXPECT_EQ(textOf("txtName"), "10000001");
    picture("locations-pallet");

    scan("10000002");
    EXPECT_EQ(textOf("txtRoom"), "") << "another pallet stands elsewhere";
    tap("ImgHistory");
    EXPECT_TRUE(rows("locations").join(u'\n').contains("C1-A-2-1"));
    picture("locations-history");
    back();
    EXPECT_FALSE(shows("Device last 20 locations"));
    EXPECT_EQ(textOf("txtName"), "10000002");
}

TEST_F(SetLocation, TypedPartsLeadFromEntryToEntryAndSave)
{
    Settings::setUseAutoFocus(true);
    enter("txtName", "10000001");
    for (const char *part : {"C1", "A", "2", "3"})
        enter(part);
    EXPECT_EQ(saved(), QStringList("10000001 C1-A-2-3"));
}

TEST_F(SetLocation, RoomIsChosenFromItsList)
{
    Settings::setLocationsUseCoolstoreDropdown(true);
    scan("10000001");
    choose("cboRoomSelect", "C2");
    scanAll({"W-A", "C-1", "L1"});
    EXPECT_EQ(saved(), QStringList("10000001 C2-A-1-1"));
}

TEST_F(SetLocation, SilentServerKeepsNobodyFromTheRoomsThatTheDeviceHas)
{
    back();
    const QScopedValueRollback limit(Refresh::Limit, 100ms);
    for (const char *area : {"/api/v4/MasterdataLocations", "/api/v4/MasterdataPalletEnquiry"})
        device.packhouse.order(area, Fault::silence());
    open(PermissionTypeEnum::Locations);
    EXPECT_TRUE(notice().contains("as this device last had them"));
    picture("locations-old-rooms");
    scanAll({"10000001", "R-C1", "W-A", "C-2", "L1"});
    EXPECT_EQ(saved(), QStringList("10000001 C1-A-2-1"));
}

TEST_F(SetLocation, MenuLeadsBackToThePageThatOpenedIt)
{
    EXPECT_FALSE(shows("btnMenu"));
    back();
    open("SetPalletOrBinLocationMain", {{"callerPage", "PreloadMain"}});
    tap("btnMenu");
    EXPECT_FALSE(shows("Mission Request"));
    tap("Preload");
    EXPECT_FALSE(Navigator::instance().isOpen("SetPalletOrBinLocationMain"));
}

TEST_F(SetLocation, SystemIsTheModuleWhereNoOtherIsSet)
{
    Settings::setBackendType({});
    scanAll({"10000001", "R-C1", "W-A", "C-2", "L1"});
    EXPECT_EQ(inPackhouse(), 1);
}

TEST_F(SetLocation, PlaceAndThenPallets)
{
    back();
    Settings::setLocationMethod(1);
    Settings::setClearDataOnPalletScan(false);
    open(PermissionTypeEnum::Locations);
    EXPECT_EQ(vm->getSelectedSaveMethod(), "Item scanned");
    scanAll({"R-C1", "W-A", "C-3", "L2", "10000001", "10000002"});
    EXPECT_EQ(saved(), QStringList({"10000001 C1-A-3-2", "10000002 C1-A-3-2"}));

    DeviceState::instance().setReported(DeviceState::None);
    const QScopedValueRollback moment(SavingLabel::Moment, 60'000ms);
    scanAll({"10000003", "10000003"});
    back();
    EXPECT_EQ(alerts(), QList<Told>()) << "it is saved, though its label was read twice";
}

TEST_F(SetLocation, APlaceThatIsScannedBehindATypedPalletIsThatOfTheNext)
{
    back();
    Settings::setLocationMethod(1);
    open(PermissionTypeEnum::Locations);
    scan("KC1 B 2");
    for (const char *item : {"10000001", "10000002"}) {
        type("txtName", item);
        scan("KC1 B 2");
        EXPECT_EQ(saved().last(), item + QString(" C1-B-0-2"));
        EXPECT_EQ(textOf("txtRoom") + textOf("txtRow"), "C1B");
    }
}

TEST_F(SetLocation, APalletThatWasRefusedAtAPlaceIsNamedBeforeTheNextOneTakesIt)
{
    back();
    Settings::setLocationMethod(1);
    open(PermissionTypeEnum::Locations);
    scanAll({"R-C1", "W-A", "C-3", "L9", "10000001"});
    EXPECT_TRUE(alert().message.startsWith("Specified Level 9"));
    scan("L1");
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: the place of 10000001.");
    DeviceState::instance().setReported(DeviceState::None);
    hurry([&] { scanAll({"10000001", "10000001"}); }); // the scanner reads twice
    settle();
    EXPECT_EQ(notice(), "Location transaction successfully saved.");
    scanAll({"R-C1", "W-A", "C-3", "L9", "10000002"});
    alert();
    scanAll({"L2", "10000003"});
    EXPECT_TRUE(shows("Not saved: 10000002"));
    EXPECT_EQ(saved(), QStringList({"10000001 C1-A-3-1", "10000003 C1-A-3-2"}));
}

TEST_F(SetLocation, AfterABinThePlaceOfThePalletsKeepsItsLevel)
{
    back();
    Settings::setLocationMethod(1);
    open(PermissionTypeEnum::Locations);
    scanAll({"R-Z16", "W-F", "C-1", "LB", "2000000001", "R-Z16", "W-A", "C-6", "LM", "10000003"});
    EXPECT_EQ(saved(), QStringList({"2000000001 Z16-F-0-B", "10000003 Z16-A-6-M"}));
}

TEST_F(SetLocation, SaveMethodThatIsNotOfferedIsTheFirstThatIs)
{
    for (const int stored : {SaveMethodType::ItemScanned, SaveMethodType::All}) {
        Settings::setSaveMethod(stored);
        EXPECT_EQ(vm->getSelectedSaveMethod(), "Room scanned") << "as the settings show it";
    }
}

TEST_F(SetLocation, ScansWaitForTheItemBeforeThem)
{
    choose("ddlSaveMethod", "Row scanned");
    device.packhouse.order(Enquiry, Fault::slow(2ms));
    hurry([&] { scanAll({"10000001", "R-C1", "W-A", "10000002", "R-C2", "W-A"}); });
    settle();
    EXPECT_EQ(saved(), QStringList({"10000001 C1-A-0-", "10000002 C2-A-0-"}));
}

TEST_F(SetLocation, RefusedOrMisreadItemLeavesNothingToSave)
{
    Settings::setSaveMethod(SaveMethodType::Row);
    const std::pair<const char *, Told> cases[] = {
        {"99999999", {"Enquiry Error", "Pallet 99999999 does not exist"}},
        {"2999999999", {"Enquiry Error", "Bin 2999999999 does not exist."}},
        {"B12", {"Invalid data", "The item scanned or entered is not a valid Pallet or Bin number"}},
    };
    for (const auto &[text, refusal] : cases) {
        scanAll({"10000001", text, "R-C1", "W-A"}); // without looking
        EXPECT_EQ(alerts(), QList({refusal, noItem}));
        EXPECT_TRUE(saved().isEmpty());
    }
    scan("10000001");
    EXPECT_TRUE(isUnused("1000100"));
    scanAll({"R-C1", "W-A"});
    EXPECT_EQ(alert("No").message, "Go on with pallet 10000001?\n\n1000100 was not used.");
    EXPECT_TRUE(saved().isEmpty());
    scanAll({"10000001", "R-C1", "W-A"}); // named anew
    EXPECT_EQ(saved().size(), 1);
}

TEST_F(SetLocation, ALevelTypedWithoutReturnSavesTheMoveAlsoWhenTheNextPalletIsTyped)
{
    scanAll({"10000001", "R-C1", "W-B", "C-2"});
    type("txtLevel", "1");
    enter("txtName", "10000002");
    EXPECT_EQ(saved(), QStringList("10000001 C1-B-2-1"));
    scanAll({"R-C1", "W-B", "C-3", "L1"});
    EXPECT_EQ(saved().last(), "10000002 C1-B-3-1");
}

TEST_F(SetLocation, APalletThatLacksTheRestOfItsPlaceIsNamedBeforeThePageOrTheNextOneTakesIt)
{
    scanAll({"10000001", "R-C1", "W-B", "C-2"});
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: the place of 10000001.");
    scan("10000002");
    EXPECT_EQ(notice(), "Not saved: 10000001");
    EXPECT_EQ(saved(), QStringList());
}

TEST_F(SetLocation, PlaceOfAPalletThatWasScannedOverAPasswordPromptIsNotGivenToTheOneBefore)
{
    device.packhouse.data()->user("anna")->password = "pear";
    device.packhouse.order(ItemLocation, Fault::answer(401));
    scanAll({"10000001", "R-C1", "W-B", "C-2", "L1"}); // its sending brings up the prompt
    scanAll({"10000002", "pear"}); // the operator looks up only now
    EXPECT_EQ(alert().title, "Scan again");
    scanAll({"R-C1", "W-A", "C-4", "L2"});
    EXPECT_EQ(alert("No").message, "10000001 was just put away at C1-B-2-1.\n\nDo you want to move it to C1-A-4-2?");
    EXPECT_EQ(saved(), QStringList("10000001 C1-B-2-1"));
}

TEST_F(SetLocation, WithoutItsPrefixOnlyAKnownPlaceKeepsTheItem)
{
    Settings::setLocationLevelPrefix("");
    scanAll({"10000001", "R-C1", "W-A", "C-1", "1100100"});
    EXPECT_EQ(alert().title, "Invalid scan") << "its second digit is no level";

    Settings::setSaveMethod(SaveMethodType::Room);
    Settings::setLocationRoomPrefix("");
    scanAll({"10000001", "1000100", "C1"});
    EXPECT_EQ(alerts().last().message, "Go on with pallet 10000001?\n\n1000100 was not used.");
    EXPECT_TRUE(saved().isEmpty());

    scanAll({"10000001", "YARD", "C1"});
    EXPECT_EQ(alerts(), QList<Told>({{"Validation Failed", "Cannot store Pallets in this Room: YARD."}}));
    EXPECT_EQ(saved(), QStringList("10000001 C1--0-"));
}

TEST_F(SetLocation, SaveTakesWhatIsTypedWithoutReturn)
{
    const auto typeAll = [this](const char *item) {
        type("txtName", item);
        for (const auto &[entry, part] : {std::pair("txtRoom", "C1"), {"txtRow", "A"}, {"txtPosition", "2"}})
            type(entry, part);
        type("txtLevel", "1");
        tap("btnSave");
    };
    typeAll("10000001");
    EXPECT_EQ(saved(), QStringList("10000001 C1-A-2-1"));
    typeAll("99999999");
    EXPECT_EQ(alerts(), QList({Told{"Enquiry Error", "Pallet 99999999 does not exist"}}));

    scanAll({"10000001", "R-C1", "W-A", "C-1"});
    type("txtLevel", "1");
    type("txtName", "10000002");
    tap("btnSave");
    EXPECT_EQ(alert().message, "Invalid Room") << "the place belongs to the pallet before";
    EXPECT_EQ(saved().size(), 1);

    Settings::setLocationMethod(1);
    scanAll({"R-C1", "W-B", "C-1", "L1"});
    type("txtName", "10000002");
    tap("btnSave");
    EXPECT_EQ(alerts(), QList<Told>());
    EXPECT_EQ(saved().last(), "10000002 C1-B-1-1");
}

TEST_F(SetLocation, APlaceTypedBeforeTheNextNumberIsThatOfTheItemBefore)
{
    typePlace("C1", "C", "1", "1"); // before any number
    type("txtName", "10000003");
    scan("10000001");
    QStringList expected{"10000003 C1-C-1-1"};
    EXPECT_EQ(saved(), expected);
    for (const bool isScanned : {true, false}) {
        isScanned ? scan("10000001") : type("txtName", "10000001");
        typePlace("C1", "B", "4", "2");
        type("txtName", "10000002");
        scan("KC1 A 3");
        expected << "10000001 C1-B-4-2"
                 << "10000002 C1-A-0-3";
        EXPECT_EQ(saved(), expected) << isScanned;

        isScanned ? scan("10000001") : type("txtName", "10000001");
        typePlace("C1", "A", "5", "3");
        type("txtName", "1000"); // half a number gives way
        scan("10000003");
        EXPECT_TRUE(shows("Dropped: 1000"));
        scan("KC1 C 1");
        expected << "10000001 C1-A-5-3"
                 << "10000003 C1-C-0-1";
        EXPECT_EQ(saved(), expected) << isScanned;
    }
    EXPECT_EQ(alerts(), QList<Told>());
}

TEST_F(SetLocation, OnceAPartIsTypedBehindTheNumberTheWholePlaceOnScreenCounts)
{
    type("txtName", "10000001");
    typePlace("C1", "B", "5", "");
    enter("txtLevel", "2");
    type("txtName", "10000002");
    typePlace("C1", "B", "6", "");
    enter("txtLevel", "2");
    type("txtName", "10000003");
    enter("txtLevel", "3");
    EXPECT_EQ(saved(), QStringList({"10000001 C1-B-5-2", "10000002 C1-B-6-2", "10000003 C1-B-6-3"}));

    type("txtName", "10000001");
    enter("txtRow", "A");
    enter("txtPosition", "1");
    enter("txtLevel", "1");
    EXPECT_EQ(saved().last(), "10000001 C1-A-1-1");
    for (const char *item : {"10000002", "10000003"}) { // a bulk row
        type("txtName", item);
        type("txtLevel", "1");
        item == QString("10000002") ? scan("10000001") : tap("btnSave");
        EXPECT_EQ(saved().last(), item + QString(" C1-A-1-1"));
        scanAll({"10000001", "R-C1", "W-A", "C-1", "L1"});
    }
    EXPECT_EQ(alerts(), QList<Told>());
}

TEST_F(SetLocation, AForgottenSaveIsToldAlsoWhenTheNextItemIsTypedWithItsPlace)
{
    for (const bool isScanned : {true, false}) {
        isScanned ? scan("10000001") : type("txtName", "10000001");
        typePlace("C1", "B", "4", "2");
        type("txtName", "10000002");
        typePlace("C1", "B", isScanned ? "5" : "6", "2");
        tap("btnSave");
        EXPECT_TRUE(shows("Not saved: 10000001")) << isScanned;
        Dialogs::instance().dismissNotices();
    }
    scan("10000001"); // without a place it has nothing to lose
    type("txtName", "10000003");
    typePlace("C1", "B", "7", "2");
    tap("btnSave");
    EXPECT_FALSE(shows("Not saved: 10000001"));
    EXPECT_EQ(saved(), QStringList({"10000002 C1-B-5-2", "10000002 C1-B-6-2", "10000003 C1-B-7-2"}));
}

TEST_F(SetLocation, SaveBehindTheAutomaticSaveDoesNothing)
{
    const QScopedValueRollback moment(SavingLabel::Moment, 0ms);
    scanAll({"10000001", "R-C1", "W-B", "C-4", "L1"});
    tap("btnSave");
    EXPECT_EQ(alerts(), QList<Told>());
    scan("L1");
    EXPECT_EQ(alert("No").message, "10000001 was just put away at C1-B-4-1.\n\nDo you want to put it there again?")
        << "it may have been for the next pallet";
    EXPECT_EQ(saved(), QStringList("10000001 C1-B-4-1"));
}

TEST_F(SetLocation, HalfATypedNumberGivesWayToALabel)
{
    type("txtName", "1000");
    scanAll({"10000001", "KC1 B 1"});
    EXPECT_TRUE(shows("Dropped: 1000"));
    Settings::setBackendType("International");
    type("txtName", "b12");
    scan("10000002");
    EXPECT_EQ(alert().message, "Bin B12 does not exist.") << "that is a whole number";
    EXPECT_EQ(saved(), QStringList("10000001 C1-B-0-1"));
}

TEST_F(SetLocation, ARackBehindANumberWithADigitMissingGoesToThePalletBeforeOnlyWhenTheOperatorSaysSo)
{
    scan("10000003");
    type("txtName", "1000002");
    scan("KC1 B 2");
    EXPECT_EQ(alert("No").message, "Go on with pallet 10000003?\n\n1000002 was not used.");
    EXPECT_EQ(saved(), QStringList());

    type("txtName", "1000002");
    scanAll({"10000002", "KC1 B 2"}); // its label can be read after all
    QStringList expected{"10000002 C1-B-0-2"};
    EXPECT_EQ(saved(), expected);

    scan("10000003");
    typePlace("C1", "B", "4", "2"); // before the number
    type("txtName", "1000001");
    scan("KC1 A 3");
    EXPECT_TRUE(alert("No").message.startsWith("10000003 was just put away at C1-B-4-2."));
    EXPECT_EQ(saved(), expected << "10000003 C1-B-4-2");
}

TEST_F(SetLocation, ThePlaceOfAnUnreadPalletIsNotForTheOneBeforeWhenThatIsTypedAnew)
{
    scanAll({"10000001", "R-C1", "W-A", "100000022", "C-8", "L2"});
    EXPECT_EQ(alert("No").message, "Go on with pallet 10000001?\n\n100000022 was not used.");
    enter("txtName", "10000001");
    scan("KC1 A 3");
    EXPECT_EQ(saved(), QStringList("10000001 C1-A-0-3"));
}

TEST_F(SetLocation, ACorrectedRowAsksForItsColumn)
{
    const Told noColumn{"Validation Failed", "Column=  => Invalid Column"};
    scanAll({"10000001", "R-C1", "W-B", "C-7", "W-A", "L2"});
    EXPECT_EQ(alert(), noColumn);
    scanAll({"C-3", "L2"});
    EXPECT_EQ(saved(), QStringList("10000001 C1-A-3-2"));
    scanAll({"10000002", "R-C1", "W-B", "C-7", "R-C2", "W-A", "L1"});
    EXPECT_EQ(alert(), noColumn);
    scanAll({"10000003", "R-C1", "W-B", "W-A", "L2", "10000001", "R-C1", "W-B", "C-7", "KC1 A 2"});
    EXPECT_EQ(saved().last(2), QStringList({"10000003 C1-A-0-2", "10000001 C1-A-0-2"}));
}

TEST_F(SetLocation, WhereThePlaceStaysWhatWasBegunForAnItemIsStillNamed)
{
    Settings::setClearDataOnPalletScan(false);
    scanAll({"10000001", "R-C1", "W-B", "C-3", "L2", "10000002"});
    EXPECT_FALSE(shows("Not saved: 10000001"));
    back();
    EXPECT_EQ(alerts(), QList<Told>()) << "its place only stands there";
    open(PermissionTypeEnum::Locations);
    scanAll({"10000001", "R-C1", "W-B", "C-3", "L2", "10000002", "C-4", "10000003"});
    EXPECT_TRUE(shows("Not saved: 10000002"));
    scan("L1");
    scanAll({"10000002", "W-A"});
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: the place of 10000002.");
}

TEST_F(SetLocation, ARackLabelHasNoColumnOfTheItemBefore)
{
    Settings::setClearDataOnPalletScan(false);
    scanAll({"10000001", "R-C1", "W-B", "C-3", "L2", "10000002", "KC1 B 2", "10000003", "C-4", "KC1 B 2"});
    EXPECT_EQ(saved(), QStringList({"10000001 C1-B-3-2", "10000002 C1-B-0-2", "10000003 C1-B-4-2"}));
}

TEST_F(SetLocation, APlaceIsThatOfTheItemTypedWithoutReturn)
{
    scanAll({"10000001", "R-C1", "W-A", "C-1", "L1"});
    type("txtName", "10000002");
    scanAll({"R-C1", "W-B", "C-1", "L1"});
    type("txtName", "99999999");
    scan("R-C1");
    EXPECT_EQ(alert().title, "Enquiry Error");
    EXPECT_EQ(saved(), QStringList({"10000001 C1-A-1-1", "10000002 C1-B-1-1"}));
}

TEST_F(SetLocation, WhereTheRoomSavesOnlyARowOfAnEarlierRoomGoes)
{
    Settings::setSaveMethod(SaveMethodType::Room);
    Settings::setClearDataOnPalletScan(false);
    scanAll({"10000001", "KC1 B 3", "R-C2"});
    alert("Yes");
    scan("W-A");
    tap("btnSave");
    alert("Yes");
    type("txtRow", "B");
    tap("btnSave");
    alert("Yes");
    EXPECT_EQ(saved(), QStringList({"10000001 C1-B-0-3", "10000001 C2--0-", "10000001 C2-A-0-", "10000001 C2-B-0-"}));
}

TEST_F(SetLocation, PoorNetworkKeepsNobodyFromLocating)
{
    Settings::setSaveMethod(SaveMethodType::Row);
    device.packhouse.order(Enquiry, Fault::storedThenHangUp());
    scan("10000001");
    EXPECT_EQ(alert().title, "Network connectivity not available");
    scanAll({"R-DOCK", "W-01", "10000001"});

    DeviceState::instance().setReported(DeviceState::None);
    scanAll({"10000002", "R-C1", "W-B"});
    EXPECT_EQ(saved(), QStringList({"10000001 DOCK-01-0-", "10000002 C1-B-0-"}));
    LocatedPallet known;
    known.LastLocation = "C1-B";
    EXPECT_EQ(vm->getPalletData(), known) << "nothing of the pallet before";
    EXPECT_EQ(textOf("lblBatchAll"), "1");

    Messages::send("LocTransStartSending");
    EXPECT_TRUE(shows("Sending ..."));
    EXPECT_TRUE(shows("Batched Count:"));
    picture("locations-sending");
}

TEST_F(SetLocation, APlaceScannedInADeadSpotDisplacesNoneOfAnotherDeviceSince)
{
    device.packhouse.order(Enquiry, Fault::storedThenHangUp());
    hurry([&] {
        scanAll({"10000001", "KC1 B 2"});
        // The packhouse rounds the times to milliseconds.
        waitUntil([later = DateTime::now() + std::chrono::milliseconds(2)] {
            return Dialogs::instance().current() && DateTime::now() > later;
        });
    });
    SecondDevice(device.packhouse).locate("10000001", {"C1", "A", 7, "3"});
    EXPECT_EQ(alert().title, "Network connectivity not available");
    EXPECT_EQ(saved(), QStringList("10000001 C1-B-0-2"));
    EXPECT_EQ(inPackhouse(), 2);
    EXPECT_EQ(device.packhouse.data()->pallet("10000001")->place.inWords(), "C1-A-7-3");
}

TEST_F(SetLocation, WithoutANetworkTheRoomsOfAnotherSiteAreNone)
{
    Settings::setSaveMethod(SaveMethodType::Row);
    DeviceState::instance().setReported(DeviceState::None);
    Settings::setStickyInternalSite("HILL");
    back();
    open(PermissionTypeEnum::Locations);
    EXPECT_EQ(
        alert(), Told({"Initializing screen", "Please go online and try to download Location master data first"}));
    scanAll({"10000001", "R-C1"});
    EXPECT_EQ(alert(), Told({"Validation Failed", "Invalid Room.\r\n Cannot find Room C1 in masterdata."}));
    EXPECT_EQ(saved(), QStringList()) << "C1 stands at HARB";

    Settings::setStickyInternalSite("HARB");
    back();
    alert("Cancel");
    open(PermissionTypeEnum::Locations);
    scanAll({"10000001", "R-C1", "W-A"});
    EXPECT_EQ(saved(), QStringList("10000001 C1-A-0-")) << "the lists were there all the time";
}

TEST_F(SetLocation, RefreshWithoutANetworkKeepsTheDetails)
{
    scan("10000001");
    device.packhouse.order(Enquiry, Fault::storedThenHangUp());
    tap("btnRefreshPallet");
    EXPECT_EQ(alert().title, "Network connectivity not available");
    EXPECT_EQ(vm->getPalletData().Variety, "HW");
    DeviceState::instance().setReported(DeviceState::None);
    tap("btnRefreshPallet");
    EXPECT_EQ(vm->getPalletData().Variety, "HW");
}

TEST_F(SetLocation, MoveThatCanNotBeStoredIsToldAndStaysOnScreen)
{
    Settings::setSaveMethod(SaveMethodType::Row);
    Settings::setErrorScanSound("wrong.mp3");
    scanAll({"10000001", "R-C1"});
    finished(DatabaseAsync::write([] { connection().exec("DROP TABLE LocationTransaction"); }));
    scan("W-A");
    EXPECT_EQ(notice(), QString()) << "nobody is told that it was saved";
    EXPECT_EQ(sounds, QStringList("wrong.mp3"));
    EXPECT_EQ(alert().title, "Error");
    EXPECT_EQ(textOf("txtName"), "10000001");
    EXPECT_EQ(textOf("txtRow"), "A");
}

TEST_F(SetLocation, AGlovesSecondTapOnSaveFindsNothingToRefuse)
{
    type("txtName", "10000001");
    for (const auto &[entry, part] : {std::pair("txtRoom", "C1"), {"txtRow", "A"}, {"txtPosition", "2"}})
        type(entry, part);
    type("txtLevel", "1");
    tapTwice("btnSave");
    EXPECT_EQ(alerts(), QList<Told>());
    EXPECT_EQ(saved(), QStringList("10000001 C1-A-2-1"));
    EXPECT_EQ(notice(), "Location transaction successfully saved.");
}

TEST_F(SetLocation, AfterASaveThePageShowsTheNewPlace)
{
    scan("10000001");
    const QString before = vm->getPalletData().LastLocation;
    scanAll({"R-C1", "W-B", "C-2", "L3"});
    EXPECT_NE(before, "C1-B-2-3");
    EXPECT_TRUE(shows("C1-B-2-3"));
    picture("locations-new-place");
    scanAll({"2000000001", "R-C1", "W-B", "C-0", "LX"});
    EXPECT_EQ(vm->getBin().LastLocation, "C1-B-B");
}

TEST_F(SetLocation, AfterARefusalThePageShowsWhereThePalletStands)
{
    device.packhouse.order(ItemLocation, Fault::answer(400));
    scanAll({"10000001", "R-C1", "W-B", "C-2", "L3"});
    waitUntil([this] { return notice().startsWith("The location of 10000001 was refused."); });
    settle();
    EXPECT_TRUE(shows(device.packhouse.data()->pallet("10000001")->place.inWords()));
    EXPECT_FALSE(shows("C1-B-2-3"));

    SecondDevice(device.packhouse).locate("10000001", {"C1", "A", 4, "1"}, QDateTime::currentDateTime().addSecs(1));
    finished(BOLocationTransaction::SendAllUnsentLocationTransactionsAsync());
    settle();
    EXPECT_TRUE(shows("C1-A-4-1")) << "another device has located it since";
}

TEST_F(SetLocation, ALookAtAnotherSiteTakesNoRoomsFromTheOwn)
{
    Settings::setSaveMethod(SaveMethodType::Row);
    back();
    finished(Masterdata::GetLocationsNoUIAsync("HILL"));
    for (const bool isOnline : {true, false}) {
        DeviceState::instance().setReported(isOnline ? DeviceState::Internet : DeviceState::None);
        device.packhouse.order("/api/v4/MasterdataLocations", Fault::answer(503));
        open(PermissionTypeEnum::Locations);
        EXPECT_EQ(alerts().size(), isOnline);
        scanAll({isOnline ? "10000001" : "10000002", "R-C1", "W-A"});
        back();
    }
    EXPECT_EQ(saved(), QStringList({"10000001 C1-A-0-", "10000002 C1-A-0-"}));
}

TEST_F(SetLocation, OnlyTheSameMoveAgainIsDropped)
{
    DeviceState::instance().setReported(DeviceState::None);
    scanAll({"10000001", "R-C1", "W-A", "C-2"});
    type("txtLevel", "1");
    tapTwice("btnSave");
    enter("txtLevel", "2");
    alert("Yes");
    EXPECT_EQ(saved(), QStringList({"10000001 C1-A-2-1", "10000001 C1-A-2-2"}));
}

TEST_F(SetLocation, WrongPlacesAreRefusedWithTheirReason)
{
    const QString failed = "Validation Failed";
    const std::pair<QStringList, Told> cases[] = {
        {{"R-C5"}, {failed, "Invalid Room.\r\n Cannot find Room C5 in masterdata."}},
        {{"R-YARD"}, {failed, "Cannot store Pallets in this Room: YARD."}},
        {{"W-A"}, {"Invalid Row scan", "Please scan a Room first."}},
        {{"R-C1", "W-Z"}, {"Invalid Row scan", "Row 'C1Z' cannot be found in the masterdata."}},
        {{"R-C1", "W-A", "C-11"}, {"Invalid Column scan", "Scanned column 11 is greatter then max allowable of 10."}},
        {{"R-C1", "W-A", "C-X"}, {"Invalid Column", "Please enter numeric only in Column"}},
        {{"R-C1", "W-A", "LX"}, {"Invalid Level scan", "Scanned Level X must be one of these values:1, 2 or 3."}},
        {{"R-R3", "W-CD", "LX"},
            {"Invalid Level scan", "Scanned Level X must be one of these values:B, T or (empty)."}},
        {{"R-C2", "W-T", "L3"}, {failed, "Specified Level 3 must be one of these values:B or T"}},
        {{"R-C1", "W-A", "L9"}, {failed, "Specified Level 9 must be one of these values:1, 2 or 3"}},
        {{"R-C1", "W-A", "L12"}, {failed, "Specified Level 12 must be one of these values:1, 2 or 3"}},
        {{"KC1 A"},
            {"Invalid Racking barcode", "Racking barcode must contain Room, Row and Height delimited by a space."}},
        {{"KC1 Q 3"},
            {"Invalid Row scan", "Row 'Q' cannot be found in the masterdata. Room Code is 'C1', RoomID is 1."}},
        {{"KC1 A X"}, {"Invalid Height scan", "Height X cannot be found against Row A."}},
    };
    for (const auto &[scans, refusal] : cases) {
        scanAll(QStringList("10000001") + scans);
        EXPECT_EQ(alerts(), QList({refusal}));
        EXPECT_EQ(textOf("txtName"), "10000001") << "it waits for the right place";
    }
    EXPECT_TRUE(saved().isEmpty());
}

TEST_F(SetLocation, ARefusedPartIsNotThePlaceOfBefore)
{
    const std::pair<const char *, QStringList> cases[] = {
        {"10000001", {"R-C99", "W-A", "C-1", "L1"}},
        {"10000002", {"R-C2", "W-Z", "C-1", "L1"}},
        {"10000003", {"R-C2", "W-A", "C-11", "L1"}},
    };
    QStringList placed;
    for (const auto &[pallet, wrongPlace] : cases) {
        scanAll({pallet, "R-C1", "W-B", "C-2", "L3"});
        placed << QString("%1 C1-B-2-3").arg(pallet);
        scanAll(wrongPlace); // without looking
        EXPECT_GE(alerts().size(), 2) << pallet;
    }
    scanAll({"R-C2", "W-A", "C-1", "LX"});
    EXPECT_EQ(alert().title, "Invalid Level scan");
    tap("btnSave");
    EXPECT_EQ(alert().title, "Validation Failed");
    EXPECT_EQ(saved(), placed);
}

TEST_F(SetLocation, ARefusedRackIsNotThePlaceOfBeforeAndLeavesNoPalletUnnamed)
{
    for (const char *rack : {"KC1 Q 3", "KC1 A X", "KC9 A 1", "KC1 A"}) {
        SCOPED_TRACE(rack);
        scanAll({"10000001", "R-C1", "W-B", rack});
        alert();
        scan("L2");
        EXPECT_FALSE(alert().message.isEmpty());
        scan("10000002");
        EXPECT_TRUE(shows("Not saved: 10000001"));
        Dialogs::instance().dismissNotices();
    }
    EXPECT_EQ(saved(), QStringList());

    back();
    Settings::setLocationMethod(1);
    Settings::setClearDataOnPalletScan(false);
    open(PermissionTypeEnum::Locations);
    QStringList expected;
    for (const char *rack : {"KC1 Q 3", "KC1 A X", "KC9 A 1", "KC1 A"}) {
        SCOPED_TRACE(rack);
        scanAll({"KC1 B 2", "10000001", "C-4", rack});
        alert();
        EXPECT_FALSE(vm->getSelectedRoom()) << "else the list doesn't take the same room again";
        scan("10000002");
        EXPECT_TRUE(alert().message.startsWith("Invalid Room"));
        scanAll({"KC1 B 1", "10000002"});
        EXPECT_EQ(saved(),
            expected << "10000001 C1-B-0-2"
                     << "10000002 C1-B-4-1");
    }
}

TEST_F(SetLocation, ALabelCanBeScannedIntoItsEntry)
{
    Settings::setUseAutoFocus(true);
    enter("txtName", "10000001");
    scanAll({"R-C1", "W-A", "C-2", "L3"});
    enter("txtName", "10000002");
    scan("KC2 B 1");
    EXPECT_EQ(saved(), QStringList({"10000001 C1-A-2-3", "10000002 C2-B-0-1"}));
}

TEST_F(SetLocation, AnItemScannedIntoTheEntryOfAPartIsTheNextItem)
{
    scanAll({"10000001", "R-C1", "W-A", "C-1", "L1"});
    for (const char *entry : {"txtRoom", "txtRow", "txtPosition", "txtLevel"}) {
        tap(entry); // a glove that slipped
        scanAll({"00942100000010000002", "R-C2", "W-B", "C-1", "L1"});
        EXPECT_EQ(saved().last(), "10000002 C2-B-1-1") << entry;
        scanAll({"10000001", "R-C1", "W-A", "C-1", "L1"});
    }
}

TEST_F(SetLocation, ARowWithoutColumnsHasNoneOfTheRowBefore)
{
    device.packhouse.data()->addRoom({.code = "BULK", .rows = {{"A", 0, {}}}});
    back();
    open(PermissionTypeEnum::Locations);
    scanAll({"10000001", "R-C1", "W-B", "C-2", "L3", "R-BULK", "W-A", "L1"});
    alert("Yes");
    EXPECT_EQ(saved(), QStringList({"10000001 C1-B-2-3", "10000001 BULK-A-0-1"}));
}

TEST_F(SetLocation, AnotherRoomOrRowKeepsNothingOfTheOneBefore)
{
    const Told noRow{"Validation Failed", "Invalid Row"};
    scanAll({"10000003", "R-C1", "W-B", "C-5", "R-C2", "L1"});
    EXPECT_EQ(alert(), noRow);
    scanAll({"10000001", "R-C1", "W-B", "W-A", "L2"});
    EXPECT_EQ(saved(), QStringList("10000001 C1-A-0-2"));

    Settings::setClearDataOnPalletScan(false);
    scanAll({"10000001", "C-2", "L3", "10000003", "R-C1", "W-A", "L2"});
    alerts();
    EXPECT_EQ(saved().last(), "10000003 C1-A-2-2") << "the place stays";
    scanAll({"10000002", "R-C2", "L2"});
    EXPECT_EQ(alert(), noRow);
    scanAll({"10000001", "R-C1", "W-B", "C-2", "L1", "10000002", "KC1 A 3"});
    EXPECT_EQ(saved().last(2), QStringList({"10000001 C1-B-2-1", "10000002 C1-A-0-3"}));
}

TEST_F(SetLocation, OneBarcodeOnTheRackSavesAll)
{
    hurry([&] { scanAll({"10000001", "KC1 B 3", "KC1 B 3"}); }); // the scanner reads twice
    settle();
    EXPECT_EQ(notice(), "Location transaction successfully saved.");
    scanAll({"10000001", "KC1_B__2"});
    Settings::setLocationRackingPrefix("B");
    scanAll({"10000001", "BR3AB3"});
    Settings::setBTypeRacking6CharactersColumnRequired(true);
    scanAll({"10000002", "BR3AB3"}); // the column is still to come
    EXPECT_EQ(saved(), QStringList({"10000001 C1-B-0-3", "10000001 C1-B-0-2", "10000001 R3-AB-0-3"}));
}

TEST_F(SetLocation, SitePrefixBelongsToTheRoom)
{
    Settings::setShowSitePrefixInLocation(true);
    Settings::setDefaultSitePrefix("CS");
    scanAll({"10000001", "R-7"});
    EXPECT_EQ(vm->getSelectedRoom()->RoomCode, "CS7");
    scan("R-CS7");
    EXPECT_EQ(vm->getSelectedRoom()->RoomCode, "CS7");
    Settings::setLocationsUseCoolstoreDropdown(true);
    picture("locations-choices");
    scanAll({"10000001", "KC1 B 3"});
    EXPECT_EQ(saved(), QStringList("10000001 C1-B-0-3")) << "a racking barcode names its room in full";
    EXPECT_EQ(Settings::DefaultSitePrefix(), "CS");

    Settings::setShowSitePrefixInLocation(false);
    scan("R-C2");
    EXPECT_EQ(Settings::DefaultSitePrefix(), " ") << "a room entry resets a prefix that isn't in use";
}

TEST_F(SetLocation, PalletOfAnotherSiteIsRefusedOrItsSiteChosen)
{
    Settings::setStickyInternalSite("HILL");
    Settings::setBackendType("International");
    scan("10000001");
    EXPECT_EQ(textOf("txtName"), "10000001") << "abroad there are no sites to choose from: somebody else has chosen it";

    Settings::setBackendType("Tarsel");
    scan("10000001");
    EXPECT_EQ(alert(), Told({"Invalid Pallet", "Pallet 10000001 is at a different Site"}));

    Settings::setOverrideStickySiteForLocation(true);
    for (const auto &[site, rack] : {std::pair("HILL", "KC1 A 1"), std::pair("HARB", "KC1 B 1")}) {
        const QStringList before = saved();
        scanAll({"10000001", rack});
        picture("locations-site");
        EXPECT_EQ(notice(), QString());
        EXPECT_FALSE(Navigator::instance().current()->property("CloseButtonVisible").toBool());
        back();
        EXPECT_EQ(saved(), before);
        scanAll({"10000001", rack});
        tap(site);
        EXPECT_EQ(Rows<LocationTransactionHistory>().list().last().SiteCode, site);
    }

    scanAll({"10000001", "KC1 C 1"});
    Navigator::instance().closeAll(); // as a log-out does
    settle();
    EXPECT_EQ(saved().size(), 2) << "nobody has chosen a site";
}

TEST_F(SetLocation, AbroadTheSiteOfRoomsAndMovesIsEmptyAndSentAllTheSame)
{
    back();
    Settings::setBackendType("International");
    open(PermissionTypeEnum::Locations);
    scanAll({"10000001", "KC1 B 2"});
    const auto last = [this](const char *path) { return device.packhouse.requests(path).last(); };
    EXPECT_TRUE(last("/api/v4/MasterdataLocations").query.contains("coolstoreCode=&"));
    EXPECT_EQ(last(ItemLocation).json()["items"][0]["siteCode"], QJsonValue(""));
}

TEST_F(SetLocation, BinsAreCountedInTheirRow)
{
    scanAll({"2000000001", "R-C1", "W-B"});
    EXPECT_EQ(vm->getBin().DocketNumber, "D5501");
    EXPECT_EQ(textOf("lblBinLocationCount"), "1/12");
    picture("locations-bin");
    scanAll({"C-1", "LX"});
    EXPECT_EQ(saved(), QStringList("2000000001 C1-B-1-B"));

    Settings::setShowSitePrefixInLocation(true);
    Settings::setDefaultSitePrefix("CS");
    scanAll({"2000000001", "R-7", "W-A", "C-1", "LX"});
    EXPECT_EQ(textOf("lblBinLocationCount"), "1/12") << "in CS7";

    device.packhouse.order("/api/v4/Enquiry/GetBinCountsByRoomRow", Fault::answer(500));
    scan("W-A");
    EXPECT_EQ(alert().title, "Error");
    EXPECT_FALSE(shows("lblBinLocationCount"));
}

TEST_F(SetLocation, ShowsWhereTheLastPalletHasBeen)
{
    const auto refusal = [&] {
        tap("btnShowLoc");
        return alert();
    };
    EXPECT_EQ(refusal(), Told({"Invalid Last Pallet/Bin", "Please scan a valid Pallet or a Bin"}));
    scan("2000000001");
    EXPECT_EQ(refusal(), Told({"Function not available", "Location history not available for Bins"}));
    scan("10000001");
    device.packhouse.order("/api/v4/RoomMap/getPalletsLastLocationTransactions", Fault::answer(500));
    EXPECT_EQ(refusal().title, "Error getting Location Trans.");

    using Move = practice::LocationBook::Move;
    device.packhouse.data()->own<practice::LocationBook>().moves
        << Move{"HH-1", 1, "2026-05-03T08:00:00", "10000001", {"C1", "A", 4, "1"}}
        << Move{"HH-2", 1, "2026-05-04T09:30:00", "10000001", {"C2", "Z", 1, "2"}}
        << Move{"HH-1", 2, "2026-05-05T10:00:00", "10000002", {"C1", "B", 1, "1"}};
    tap("btnShowLoc");
    EXPECT_TRUE(shows("Pallet 10000001 location history"));
    const QStringList places = rows("locations");
    ASSERT_EQ(places.size(), 2);
    EXPECT_TRUE(places[0].contains("C2-Z-1-2") && places[1].contains("C1-A-4-1")) << "the newest first";
    tap("cmdSelect");

    Rows<MasterdataProduce>().remove();
    EXPECT_EQ(refusal(),
        Told({"Error pallet data",
            "Material Group Produce not specified on the pallet\nUnable to get last location transactions"}));
}

TEST_F(SetLocation, BatchesShowWhatTheServerSaysAndAreSentOrDeleted)
{
    device.packhouse.order(ItemLocation, Fault::answer(409, "Closed for stocktaking"));
    scanAll({"10000001", "KC1 A 1"});
    DeviceState::instance().setReported(DeviceState::None);
    scanAll({"10000002", "KC1 B 1", "10000003", "KC1 C 1"});
    DeviceState::instance().setReported(DeviceState::Internet);
    EXPECT_EQ(textOf("lblBatchAll") + u'/' + textOf("lblBatchErr"), "3/1");

    tap("lblBatchErr");
    EXPECT_TRUE(textOf("lblError").contains("Closed for stocktaking"));
    EXPECT_FALSE(shows("10000002"));
    back();
    tap("lblBatchAll");
    picture("locations-batches");
    tap("btnDelete");
    EXPECT_EQ(alert().message, "No batches selected.");
    tap("10000002");
    tap("btnDelete");
    EXPECT_EQ(alert().title, "Delete transactions");
    EXPECT_FALSE(shows("10000002"));

    for (int i = 0; i < 3; ++i) // both together, then each alone
        device.packhouse.order(ItemLocation, Fault::answer(503));
    tap("btnSendAll");
    EXPECT_EQ(alert().title, "Error Sending transactions");
    tapTwice("btnSendAll");
    EXPECT_TRUE(shows("Nothing waits to be sent."));
    EXPECT_EQ(inPackhouse(), 2);
    back();
    EXPECT_EQ(textOf("lblBatchAll"), "0");
}

TEST_F(SetLocation, AMarkedBatchStaysMarkedWhenItFailsAgain)
{
    device.packhouse.order(ItemLocation, Fault::answer(409, "Closed for stocktaking"));
    scanAll({"10000001", "KC1 A 1"});
    tap("lblBatchErr");
    tap("10000001");
    device.packhouse.order(ItemLocation, Fault::answer(409, "Still closed"));
    finished(BOLocationTransaction::TaskAutoProcessAsync("tarsel"));
    settle();
    EXPECT_TRUE(shows("Err:2"));
    tap("btnDelete");
    EXPECT_EQ(alert().title, "Delete transactions");
    EXPECT_TRUE(shows("Nothing waits to be sent."));
}

struct FaultyLocation : LocationScreen {
    void job() { scanAll({"10000001", "R-C1", "W-B", "C-2", "L1"}); }
    void check(const Mishap &)
    {
        EXPECT_EQ(saved(), QStringList("10000001 C1-B-2-1"));
        finished(BOLocationTransaction::TaskAutoProcessAsync("tarsel"));
        EXPECT_EQ(inPackhouse(), 1);
    }
};

TEST(SetLocationFaults, TheMoveArrivesOnceWhateverFails)
{
    withEachFault<FaultyLocation>();
}
