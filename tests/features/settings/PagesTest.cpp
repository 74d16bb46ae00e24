#include "SwitchesOnPages.h"

#include "core/pages/Navigator.h"
#include "database/Rows.h"
#include "database/tables/LocationTransactionHistory.h"
#include "device/DataFolder.h"
#include "features/settings/SettingsSummary.h"
#include "masterdata/GraderLineMasterdata.h"
#include "masterdata/Masterdata.h"
#include "support/ScreenTest.h"

#include <QJsonDocument>
#include <QMetaProperty>

namespace
{
QVariant setting(const QString &key)
{
    return Settings::instance().property(qPrintable(key));
}

void setSetting(const QString &key, const QVariant &value)
{
    ASSERT_TRUE(Settings::instance().setProperty(qPrintable(key), value)) << key.toStdString();
}

/// Every setting that is a flag, a number or a text, but for what the program notes by itself.
QVariantMap storedSettings()
{
    QVariantMap all;
    const QMetaObject &type = Settings::staticMetaObject;
    for (int i = type.propertyOffset(); i < type.propertyCount(); ++i)
        if (const QVariant value = type.property(i).read(&Settings::instance()); value.canConvert<QString>())
            all[type.property(i).name()] = value;
    for (const QString state : {"IsScanningOn", "IsNeededScanning", "BatteryImage", "WifiSignalStrengthImage"})
        all.remove(state);
    return all;
}

QVariant inFile(const QString &key)
{
    return SettingsStore(dataFolder() + "/settings.json").value(QLatin1StringView(key.toLatin1())).toVariant();
}

/// "Key=value" for each setting that these steps change.
QStringList changesOf(const std::function<void()> &steps)
{
    const QVariantMap before = storedSettings();
    steps();
    const QVariantMap after = storedSettings();
    QStringList changes;
    for (const QString &key : after.keys())
        if (after[key] != before[key])
            changes << key + '=' + after[key].toString();
    return changes;
}

/// An administrator on a device that has all masterdata that the pages offer.
struct Administrator : ScreenFixture {
    Administrator()
    {
        finished(Masterdata::GetReworkMasterData());
        finished(Masterdata::GetBinReceipts());
        finished(refreshGraderLineMasterdata());
    }

    void signInAsStaff()
    {
        CurrentAppUser user = Settings::CurrentUser();
        user.UserName = "Zazazezo Support";
        Settings::setCurrentUser(user);
    }
    /// The text of the row that a control stands in.
    QString textBeside(const QString &control)
    {
        QQuickItem *row = item(control);
        while (row && row->metaObject()->indexOfProperty("hint") < 0)
            row = row->parentItem();
        return row ? row->property("text").toString() : QString();
    }
    bool isOn(const QString &control) { return item(control)->property("checked").toBool(); }
    QString chosenIn(const QString &control) { return item(control)->property("editText").toString(); }
    void reopen(const QString &page)
    {
        Navigator::instance().pop();
        open(page);
    }
};

struct PageOfSwitches : Administrator, testing::WithParamInterface<QString> {
};
}

TEST_P(PageOfSwitches, EachSwitchStoresItsOwnKeyAndNothingElseStoresAny)
{
    signInAsStaff();
    Settings::setIsOrvanesUser(true);
    Settings::setTZ_PackTransfer_AutoPopulateOrderOnPalletScan(false); // or the order rule has a say
    const QList<SwitchOnPage> switches = switchesOnPages[GetParam()];
    const auto lookAround = [&] {
        open(GetParam());
        for (int i = 0; i < switches.size() + 15; ++i)
            QTest::keyClick(shell.window(), Qt::Key_Tab);
        reopen(GetParam());
    };
    EXPECT_EQ(changesOf(lookAround), QStringList());
    picture(GetParam());

    for (const auto &[text, key, id] : switches) {
        SCOPED_TRACE(key.toStdString());
        EXPECT_EQ(textBeside(id), text);
        const bool flipped = !setting(key).toBool();
        const QString control = id;
        EXPECT_EQ(changesOf([&] { tap(control); }), QStringList{key + '=' + QVariant(flipped).toString()});
        EXPECT_EQ(inFile(key), flipped);
        setSetting(key, !flipped); // as a download does
        EXPECT_EQ(isOn(id), !flipped);
    }

    for (const SwitchOnPage &each : switches)
        setSetting(each.key, !setting(each.key).toBool());
    reopen(GetParam());
    for (const SwitchOnPage &each : switches)
        EXPECT_EQ(isOn(each.id), setting(each.key).toBool()) << each.key.toStdString();
}

INSTANTIATE_TEST_SUITE_P(All, PageOfSwitches, testing::ValuesIn(switchesOnPages.keys()),
    [](const auto &info) { return info.param.toStdString(); });

TEST_F(Administrator, EachChoiceStoresTheKeyOfItsRowAndShowsItAgain)
{
    struct Choice {
        QString page, text, id, row;
        QStringList stored;
    };
    const auto roomId = [&](const QString &code) { return QString::number(device.packhouse.data()->room(code)->id); };
    const Choice choices[] = {
        {"SettingsLocations", "Method of Saving", "cmbSaveMethod", "Row scanned", {"SaveMethod=2"}},
        {"SettingsLocations", "Location Method", "cmbLocationMethod", "Scan the Location then the Pallet",
            {"LocationMethod=1"}},
        {"SettingsLocations", "Locate Lost Pallets to this Room", "ddlLostRooms", "C1 - Coolstore 1",
            {"LostPalletRoom=C1", "LostPalletRoomId=" + roomId("C1")}},
        {"SettingsLocations", "Locate Damaged Pallets to this Room", "ddlDamagedRooms", "DOCK - Loading dock",
            {"DamagedPalletRoom=DOCK", "DamagedPalletRoomId=" + roomId("DOCK")}},
        {"SettingsRepack", "Default Fruit Loss Reason Code", "ddlFruitLossReason", "07 - Damaged in store",
            {"Repack_DefaultFruitLossReasonCode=07"}},
        {"SettingsRework", "Default Fruit Loss Reason Code", "cmbDefaultFruitLossReasonCode",
            "06 - Found while repacking", {"Repack_DefaultFruitLossReasonCode=06"}},
        {"SettingsRework", "Warn Room", "cmbAutoLocateToWarmRoom", "C1 - Coolstore 1",
            {"StickyWarmAreaRoomID=" + roomId("C1")}},
        {"SettingsBin", "Pick Gang", "cmbDefaultPickGang", "GANG2", {"DefaultPickGangCode=G2"}},
        {"SettingsBin", "Bin Type", "cmbDefaultBinType", "Plastic bin", {"DefaultBinTypeCode=PLAS"}},
        {"SettingsBin", "Room", "cmbDefaultRoom", "C2", {"DefaultRoomCode=C2"}},
        {"SettingsMulti", "Default Facility", "ddDefaultFacility", "Hillside Packhouse", {"DefaultFacilityId=2"}},
        {"SettingsMulti", "Truck Load Report Printer", "ddTruckLoadReportPrinter", "PS3",
            {"SelectedTruckLoadReportPrinterId=3"}},
        {"SettingsMultiBinTipping", "Bin Tip Facility", "ddBinTipFacility", "Harbour Coolstore",
            {"BinTippingFacilityId=1"}},
        {"SettingsMultiBinTipping", "Bin Tip Grader", "ddBinTipGrader", "GR2", {"BinTippingGraderId=2"}},
        {"SettingsMultiBinFilling", "Select Grader", "ddBinFillingGrader", "GR3", {"BinFillingGraderId=3"}},
        {"SettingsMultiBinFilling", "Select Printing Station", "ddBinFillingPrintingStation", "PS2",
            {"BinFillingPrintingStationId=2"}},
        {"SettingsMultiBinFilling", "Default Pallet Type", "ddBinFillingPalletType", "Plastic bin",
            {"BinFillingPalletTypeId=2"}},
        {"SettingsMultiOnlinePrinting", "Select Grader", "ddOnlinePrintingGrader", "GR1", {"OnlinePrintingGraderId=1"}},
        {"SettingsMultiOnlinePrinting", "Select Printing Station", "ddOnlinePrintingStation", "PS1",
            {"OnlinePrintingStationId=1"}},
    };
    open(choices[0].page);
    for (const Choice &choice : choices) {
        SCOPED_TRACE(choice.id.toStdString());
        if (!Navigator::instance().isOpen(choice.page))
            reopen(choice.page);
        EXPECT_EQ(textBeside(choice.id), choice.text);
        EXPECT_EQ(changesOf([&] { choose(choice.id, choice.row); }), choice.stored);
        reopen(choice.page);
        EXPECT_EQ(chosenIn(choice.id), choice.row);
    }
}

TEST_F(Administrator, AStoredValueThatItsListLacksShowsNoChoiceAndStaysStored)
{
    const std::tuple<QString, QString, QString, QVariant> strangers[] = {
        {"SettingsLocations", "cmbLocationMethod", "LocationMethod", 7},
        {"SettingsLocations", "ddlDamagedRooms", "DamagedPalletRoom", "GONE"},
        {"SettingsRepack", "ddlFruitLossReason", "Repack_DefaultFruitLossReasonCode", "99"},
        {"SettingsBin", "cmbDefaultBinType", "DefaultBinTypeCode", "GONE"},
        {"SettingsBin", "cmbDefaultPickGang", "DefaultPickGangCode", ""},
        {"SettingsMultiBinTipping", "ddBinTipGrader", "BinTippingGraderId", 99},
    };
    MasterdataPickingGang withoutLookup{99, "G99", "", 1};
    Database::insert(withoutLookup);
    for (const auto &[page, id, key, value] : strangers) {
        setSetting(key, value);
        open(page);
        EXPECT_EQ(chosenIn(id), "") << id.toStdString();
        back();
        EXPECT_EQ(setting(key), value);
    }

    Settings::setBinTipType(5);
    open("SettingsBin");
    EXPECT_FALSE(isOn("chkTipWithoutWeight") || isOn("chkScanOnly"));
    EXPECT_EQ(changesOf([&] { tap("chkScanOnly"); }), QStringList{"BinTipType=1"});
    EXPECT_EQ(changesOf([&] { tap("chkTipWithoutWeight"); }), QStringList{"BinTipType=0"});
    EXPECT_FALSE(isOn("chkScanOnly"));
}

TEST_F(Administrator, LossCodesAndEnforcedGroupsAreStoredAsSortedLists)
{
    open("SettingsRepack");
    item("cmbDefaultFruitLossCode")->forceActiveFocus();
    press(Qt::Key_Down);
    tap("ROT - Rotten");
    EXPECT_EQ(Settings::Repack_DefaultFruitLossCode(), "ROT,Z");

    Settings::setPipsChecklistEnforcementMaterialGroups({77});
    reopen("SettingsLoadPreload");
    tap("ORCHARD");
    tap("ZOVEVA");
    EXPECT_EQ(Settings::PipsChecklistEnforcementMaterialGroups(), (QList{11, 12, 77}));
    Settings::setPipsChecklistEnforcementMaterialGroups({12}); // as a download does
    tap("ZOVEVA");
    tap("ORCHARD");
    EXPECT_EQ(Settings::PipsChecklistEnforcementMaterialGroups(), QList{11});
}

TEST_F(Administrator, AutoPopulateExcludesForcingAndValidating)
{
    const std::pair<QString, QString> pages[] = {{"SettingsRepack", "off on on"}, {"SettingsDiZide", "off on on"},
        {"SettingsConditionCheck", "off on on"}, {"SettingsPackTransfer", "on off on"}};
    for (const auto &[page, whenAllAreStoredOn] : pages) {
        SCOPED_TRACE(page.toStdString());
        QList<SwitchOnPage> three = switchesOnPages[page];
        while (!three.first().text.startsWith("Auto populate", Qt::CaseInsensitive))
            three.removeFirst();
        three.resize(3);
        const auto stored = [&] {
            QStringList states;
            for (const SwitchOnPage &each : three)
                states << (setting(each.key).toBool() ? "on" : "off");
            return states.join(' ');
        };
        for (const SwitchOnPage &each : three)
            setSetting(each.key, true);
        open(page);
        EXPECT_EQ(stored(), whenAllAreStoredOn);

        if (!isOn(three[1].id))
            tap(three[1].id);
        EXPECT_EQ(stored(), "off on on");
        EXPECT_TRUE(item(three[2].id)->isEnabled());
        tap(three[0].id);
        EXPECT_EQ(stored(), "on off off");
        EXPECT_FALSE(item(three[2].id)->isEnabled());
        tap(three[0].id);
        tap(three[2].id);
        EXPECT_EQ(stored(), "off off on");
        back();
    }
}

TEST_F(Administrator, OrderSwitchesThatTheServerTurnsBothOnAreSettledWhenTheirPageOpens)
{
    device.packhouse.data()->globalSettings["CC_AutoPopulateOrderOnPalletScan"] = "true";
    device.packhouse.data()->globalSettings["CC_ForceMarketOrder"] = "true";
    open("SettingsRework");
    finished(Masterdata::GetGlobalSettingsNoUI());
    EXPECT_TRUE(isOn("swAutoPopulateOrderOnPalletScan") && isOn("swForceMarketOrder"));
    EXPECT_EQ(changesOf([&] { reopen("SettingsRework"); }), QStringList());
    EXPECT_EQ(changesOf([&] { reopen("SettingsConditionCheck"); }), QStringList{"AutoPopulateOrderOnPalletScan=false"});
}

TEST_F(Administrator, OnlyWholeNumbersAreStoredAlsoNegativeOnes)
{
    const std::tuple<QString, QString, QString> numbers[] = {
        {"SettingsLocations", "txtMaxLocationHistory", "MaxLocationHistory"},
        {"SettingsLocations", "txtRoomMapMAXPalletsAllowedInLocation", "RoomMapMAXPalletsAllowedInLocation"},
        {"SettingsInternational", "txtDocketNumberStartNumber", "AutoCreateDocketNumberStartNumber"},
    };
    for (const auto &[page, id, key] : numbers) {
        open(page);
        enter(id, "-12");
        for (const QString noNumber : {"abc", "2147483648"}) { // each key before the last gives a number
            enter(id, noNumber);
            EXPECT_EQ(alert().message, "Please enter a whole number, not " + noNumber);
        }
        enter(id, "");
        EXPECT_EQ(inFile(key), -12) << id.toStdString();
        back();
    }
    EXPECT_EQ(Settings::AutoCreateDocketNumberCurrentNumber(), -12);
}

TEST_F(Administrator, ANumberCountsOnceItIsFinished)
{
    const QString frequency = "txtTaskTimerFrequency";
    const auto changes = [&](const std::function<void()> &steps) { return changesOf(steps).join(' '); };
    open("SettingsGeneral");
    EXPECT_EQ(changes([&] { type(frequency, "0"); }), "");
    EXPECT_EQ(changes([&] { type(frequency, "10"); }), "");
    EXPECT_EQ(changes([&] { press(Qt::Key_Tab); }), "TaskTimerFrequency=10");
    EXPECT_EQ(changes([&] { enter(frequency, "15"); }), "TaskTimerFrequency=15");
    EXPECT_EQ(changes([&] { type(frequency, "20"); }), "");
    EXPECT_EQ(changes([&] { back(); }), "TaskTimerFrequency=20");
}

TEST_F(Administrator, ALabelIsNoNumberOfTheSettings)
{
    Settings::setAutoCreateDocketNumberStartNumber(170100);
    Settings::setAutoCreateDocketNumberCurrentNumber(170123);
    const auto scanInto = [&](const QString &entry, const QString &typed) {
        return changesOf([&] {
            if (typed.isEmpty())
                tap(entry);
            else
                type(entry, typed);
            EXPECT_TRUE(isUnused("20000002"));
            press(Qt::Key_Tab);
        });
    };
    open("SettingsInternational");
    EXPECT_EQ(item("txtDocketNumberStartNumber")->property("typed"), "170100") << "it is no amount";
    EXPECT_EQ(scanInto("txtDocketNumberStartNumber", ""), QStringList()) << "nor do the dockets begin anew";
    reopen("SettingsLocations");
    EXPECT_EQ(scanInto("txtMaxLocationHistory", "12"), QStringList("MaxLocationHistory=12"));
}

TEST_F(Administrator, AMenuGroupThatIsClosedTakesNoRoom)
{
    open("SettingsSummary");
    const auto place = [&] { return item("mi_printersettings")->mapToScene({}).y(); };
    const double before = place();
    tap("Pack settings");
    EXPECT_GT(place(), before);
    tap("Pack settings");
    EXPECT_EQ(place(), before);
}

TEST_F(Administrator, TheHistoryIsEmptiedOnlyWhenItsLengthIsLeftAtNothing)
{
    const auto entriesAfter = [&](const std::function<void()> &steps) {
        QList<LocationTransactionHistory> entries(2);
        Rows<LocationTransactionHistory>().remove();
        Database::insertAll(entries);
        steps();
        settle();
        return Rows<LocationTransactionHistory>().count();
    };
    const QString length = "txtMaxLocationHistory";
    open("SettingsLocations");
    EXPECT_EQ(entriesAfter([&] { enter(length, "05"); }), 2);
    EXPECT_EQ(entriesAfter([&] { type(length, "0"); }), 2);
    EXPECT_EQ(entriesAfter([&] { press(Qt::Key_Tab); }), 0);
    EXPECT_EQ(entriesAfter([&] { enter(length, "-1"); }), 0);
    const auto leave = [&] {
        type(length, "0");
        back();
        waitUntil([] { return Rows<LocationTransactionHistory>().count() == 0; }, "an empty history");
    };
    EXPECT_EQ(entriesAfter(leave), 0);
}

TEST_F(Administrator, WhatIsChosenHereIsHowTheFlowsThenWork)
{
    Settings::setLocationRoomPrefix("R-");
    Settings::setLocationRowPrefix("W-");
    Settings::setLocationColumnPrefix("C-");
    Settings::setLocationLevelPrefix("L");
    Settings::setLocationRackingPrefix("K");
    open("SettingsLocations");
    EXPECT_EQ(item("lblLocationRowPrefix")->property("text"), "W-");
    choose("cmbLocationMethod", "Scan the Location then the Pallet");
    EXPECT_EQ(chosenIn("cmbSaveMethod"), "Item scanned");
    reopen("SettingsBin");
    choose("cmbDefaultBinType", "Plastic bin");
    back();

    open(PermissionTypeEnum::Locations);
    for (const QString text : {"R-C1", "W-B", "C-2", "L1", "10000001"})
        scan(text);
    waitUntil([&] { return device.packhouse.data()->pallet("10000001")->place.row == "B"; }, "the pallet's new place");
    back();
    shell.resize({1280, 800});
    open("BinReceiptLandscapeView");
    EXPECT_EQ(chosenIn("ddlBinType"), "Plastic bin");
}

TEST_F(Administrator, RowsForTheMakersStaffAndForSitesAreHiddenFromOthers)
{
    open("SettingsPackTransfer");
    EXPECT_FALSE(shows("swPackTransfers_DontPrintLabels") || shows("Orvanes only"));
    Settings::setAPIType(1);
    reopen("SettingsBin");
    EXPECT_FALSE(shows("swUseLocationsForBin"));
}

TEST_F(Administrator, ARefreshBringsGradersAndStationsOrLeavesEverythingAsItWas)
{
    constexpr auto stationsPath = "/api/v4/MasterdataPrintingStation/GetMasterdataPrintingStations";
    constexpr auto gradersPath = "/api/v4/MasterdataPrintOnline";
    const auto rowsOnDevice
        = [] { return Rows<MasterdataGrader>().count() + Rows<MasterdataPrintingStation>().count(); };
    const auto before = rowsOnDevice();
    device.packhouse.data()->sites << practice::Site{"NEWS", "New site", "HFS"};
    open("SettingsMulti");
    tap("btnRefreshMasterData");
    tap("No");

    const std::pair<QString, Fault> faults[] = {{stationsPath, Fault::answer(500)},
        {gradersPath, Fault::storedThenHangUp()}, {gradersPath, Fault::answer(200, R"({"errorMessage":"Closed"})")}};
    for (const auto &[path, fault] : faults) {
        device.packhouse.order(path, fault);
        tap("btnRefreshMasterData");
        tap("Yes");
        EXPECT_EQ(alert().title, "Master Data");
    }
    EXPECT_TRUE(shows("Last Refresh: Unknown"));
    EXPECT_EQ(rowsOnDevice(), before);

    constexpr auto palletTypesPath = "/api/v4/MasterdataBinReceipts";
    const auto requests = device.packhouse.requests(palletTypesPath).size();
    tap("btnRefreshMasterData");
    tap("Yes");
    EXPECT_TRUE(shows("Last Refresh: " + Settings::LastRefreshTZMultiMasterData().toLocal().toString("g", QLocale())));
    EXPECT_EQ(rowsOnDevice(), before + 2);
    EXPECT_EQ(device.packhouse.requests(palletTypesPath).size(), requests + 1);
    choose("ddDefaultFacility", "New site");
}

TEST_F(Administrator, RoomsThatCannotBeReadAreToldAndTheMenuGoesOn)
{
    open("SettingsSummary");
    tap("Pack settings");
    Database::execute("ALTER TABLE MasterdataLocationRoom RENAME TO Elsewhere");
    tap("Locations settings");
    EXPECT_EQ(alerts().size(), 1);
    EXPECT_FALSE(static_cast<SettingsSummary *>(Navigator::instance().current())->viewModel()->getIsBusy());
    Database::execute("ALTER TABLE Elsewhere RENAME TO MasterdataLocationRoom");
    tap("Locations settings");
    EXPECT_TRUE(shows("ddlLostRooms"));
}

TEST_F(Administrator, EveryPageOpensFromTheMenuOfItsBackEndAtBothSizes)
{
    struct Menu {
        QString module;
        bool needsAdministrator;
        QString group;
        QList<std::pair<QString, QString>> pages;
    };
    const Menu menus[] = {
        {"Tarsel", true, "Pack settings",
            {{"Locations settings", "SettingsLocations"}, {"DiZide/DeCube settings", "SettingsDiZide"},
                {"Repack Settings", "SettingsRepack"}, {"Pallet consolidation settings", "SettingsPalletConsolidation"},
                {"Pack transfer settings", "SettingsPackTransfer"},
                {"Condition checking settings", "SettingsConditionCheck"},
                {"Load/Preload settings", "SettingsLoadPreload"}, {"Bin settings", "SettingsBin"},
                {"Change Pack Type settings", "SettingsChangePackType"}}},
        {"International", false, "", {{"International settings", "SettingsInternational"}}},
        {"TarselMulti", false, "Multi settings",
            {{"Device", "SettingsMulti"}, {"Bin tipping", "SettingsMultiBinTipping"},
                {"Bin filling", "SettingsMultiBinFilling"}, {"Online printing", "SettingsMultiOnlinePrinting"}}},
        {"TarselApples", false, "Apples settings", {{"Online printing", "SettingsMultiOnlinePrinting"}}},
    };
    for (const QSize size : {QSize(480, 800), QSize(1280, 800)})
        for (const Menu &menu : menus) {
            CurrentAppUser user = Settings::CurrentUser();
            user.IsAdminUser = menu.needsAdministrator;
            Settings::setCurrentUser(user);
            Settings::setModule(menu.module);
            shell.resize(size);
            open("SettingsSummary");
            if (!menu.group.isEmpty())
                tap(menu.group);
            for (const auto &[label, page] : menu.pages) {
                tap(label);
                item(switchesOnPages[page].first().id);
                if (size.width() < size.height())
                    back();
            }
            Navigator::instance().pop();
        }
}

TEST_F(Administrator, APageWithAButtonBesideTheMenuOutlivesTurningTheDisplay)
{
    Settings::setModule("TarselMulti");
    shell.resize({1280, 800});
    open("SettingsSummary");
    tap("Multi settings");
    tap("Device");
    EXPECT_TRUE(shows("Multi Settings"));
    for (const QSize size : {QSize(480, 800), QSize(1280, 800), QSize(480, 800)}) {
        shell.resize(size);
        shell.window()->grabWindow();
        settle();
    }
    EXPECT_EQ(shell.warnings(), QString());
}

TEST_F(Administrator, ThePlainListOpensEachPackPageAndAgain)
{
    open("SettingsPack");
    picture("SettingsPack");
    for (const QString name : {"Misc", "Locations", "DiZide", "Repack", "PalletConsolidation", "PackTransfer",
             "ConditionChecking", "LoadPreload", "Bin", "ChangePackType", "Misc"}) {
        tapTwice("mnu" + name);
        EXPECT_EQ(Navigator::instance().current()->name(), "Settings" + QString(name).replace("Checking", "Check"));
        back();
    }
}
