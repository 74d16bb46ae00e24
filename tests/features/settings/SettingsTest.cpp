#include "core/async/TaskTimer.h"
#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "database/BOBackGroundTaskLogger.h"
#include "database/tables/LocationTransactionHistory.h"
#include "features/settings/SettingsPage.h"
#include "features/settings/SettingsSummary.h"
#include "masterdata/BOPrinter.h"
#include "masterdata/tables/MasterdataCoolstoreIntegration.h"
#include "support/Eventually.h"
#include "support/PracticeDevice.h"
#include "support/Shell.h"
#include "support/Stage.h"

#include <QTest>

using namespace Qt::StringLiterals;

namespace
{
/// The rows of settings below an item, hidden ones left out.
QList<QQuickItem *> settingsIn(QQuickItem *item)
{
    if (!item->isVisible())
        return {};
    QList<QQuickItem *> rows;
    if (item->metaObject()->indexOfProperty("source") >= 0 && item->metaObject()->indexOfMethod("keep(QVariant)") >= 0)
        rows << item;
    for (QQuickItem *child : item->childItems())
        rows += settingsIn(child);
    return rows;
}

QQuickItem *settingAround(QQuickItem *item)
{
    while (item && item->metaObject()->indexOfMethod("keep(QVariant)") < 0)
        item = item->parentItem();
    return item;
}

template <class T> void store(QList<T> rows)
{
    Database::insertAll(rows);
}
}

/// A device with some masterdata, whose user may see everything.
class SettingsArea : public testing::Test
{
protected:
    SettingsArea()
    {
        CurrentAppUser user = device.signIn(u"anna"_s);
        user.UserName = u"Zazazezo Support"_s;
        user.IsAdminUser = true;
        Settings::setCurrentUser(user);
        Settings::setModule(u"Tarsel"_s);
        store<MasterdataMaterialGroup>({{3, u"KIWI"_s}, {1, u"GOLD"_s}});
        store<MasterdataProduce>({{1, u"KF"_s, u"Kiwifruit"_s}, {2, u"AP"_s, u"Apples"_s}});
        store<MasterdataCoolstoreIntegration>({{31, 3, u"KIWI"_s}, {11, 1, u"GOLD"_s}});
        store<MasterdataFruitLossCode>(
            {{1, u"Z"_s, u"Squashed"_s, u"31"_s}, {2, u"A"_s, u"Soft"_s, u"31"_s}, {3, u"B"_s, u"Cut"_s, u"11"_s}});
        store<MasterdataLocationRoom>({{7, u"R7"_s, u"Warm"_s}, {8, u"R8"_s, u"Cold"_s}});
    }
    ~SettingsArea() override
    {
        Navigator::instance().closeAll();
        finishJobs(std::chrono::seconds(30));
        EXPECT_EQ(shell.warnings(), QString());
    }

    QQuickItem *open(const QString &page)
    {
        finished(Navigator::instance().open(page));
        return shell.currentView();
    }
    void press(Qt::Key key) { QTest::keyClick(shell.window(), key); }

    PracticeDevice device;
    Shell shell;
};

/// Every page that is a list of settings: also those to come.
class SettingsPages : public SettingsArea, public testing::WithParamInterface<std::string>
{
};

TEST_P(SettingsPages, KeyboardReachesAndStoresEverySetting)
{
    QQuickItem *view = open(QString::fromStdString(GetParam()));
    ASSERT_TRUE(view) << shell.warnings().toStdString();
    const QList<QQuickItem *> rows = settingsIn(view);
    QSet<QQuickItem *> reached;
    for (int i = 0; i < 4 * rows.size() + 20; ++i) {
        press(Qt::Key_Tab);
        QQuickItem *input = shell.window()->activeFocusItem();
        QQuickItem *row = settingAround(input);
        if (!row || reached.contains(row))
            continue;
        reached << row;
        const std::string name = row->property("name").toString().toStdString();
        EXPECT_GE(input->height(), 36) << name;
        auto *source = row->property("source").value<QObject *>();
        const QVariant before = source->property(name.c_str());
        if (row->metaObject()->indexOfProperty("items") >= 0 || row->metaObject()->indexOfProperty("texts") >= 0)
            continue; // neither typed nor switched
        press(before.typeId() == QMetaType::Bool ? Qt::Key_Space : Qt::Key_7);
        if (before.typeId() != QMetaType::Bool)
            press(Qt::Key_Return);
        const QVariant after = source->property(name.c_str());
        EXPECT_EQ(after.toString(), before.typeId() == QMetaType::Bool ? QVariant(!before.toBool()).toString() : u"7"_s)
            << name;
        EXPECT_EQ(row->property("value"), after) << name;
    }
    EXPECT_EQ(reached.size(), rows.size());
}

INSTANTIATE_TEST_SUITE_P(All, SettingsPages, testing::ValuesIn([] {
    std::vector<std::string> names;
    for (const auto &[name, make] : PageEntry::all())
        if (name.starts_with("Settings") && name != "SettingsSummary")
            names.push_back(name);
    return names;
}()),
    [](const auto &info) { return info.param; });

TEST_F(SettingsArea, WideDisplayShowsThePageBesideTheMenuAndANarrowOneAlone)
{
    shell.resize({1280, 800});
    open(u"SettingsSummary"_s);
    auto *summary = qobject_cast<SettingsSummary *>(Navigator::instance().current());
    const std::weak_ptr<BaseViewModel> viewModel = summary->viewModel()->weak_from_this();
    ASSERT_TRUE(eventually([&] { return shell.find(u"swVibrate"_s); })) << "the first page";
    shell.picture("SettingsMenu");
    shell.tap(u"mi_packsettings"_s);
    shell.tap(u"mi_miscsettings"_s);
    ASSERT_TRUE(eventually([&] { return shell.find(u"swShowBatteryStatus"_s); }));
    EXPECT_EQ(summary->viewModel()->getTitle(), u"Misc Settings"_s);
    EXPECT_EQ(Navigator::instance().pages().size(), 1);
    shell.tap(u"mi_printersettings"_s);
    EXPECT_TRUE(eventually([&] { return summary->viewModel()->getTitle() == u"Settings"_s; }));
    shell.tap(u"mi_miscsettings"_s);
    ASSERT_TRUE(eventually([&] { return shell.find(u"swShowBatteryStatus"_s); }));

    shell.resize({480, 800});
    EXPECT_FALSE(shell.find(u"swShowBatteryStatus"_s));
    shell.tap(u"mi_printersettings"_s);
    ASSERT_TRUE(eventually([&] { return Navigator::instance().pages().size() == 2; }));
    EXPECT_EQ(static_cast<SettingsPage *>(Navigator::instance().current())->title(), u"Printer settings"_s);

    shell.resize({1280, 800});
    Navigator::instance().back();
    ASSERT_TRUE(eventually([&] { return shell.find(u"swVibrate"_s); })) << "a menu never stands beside nothing";

    summary = nullptr;
    Navigator::instance().closeAll();
    EXPECT_TRUE(eventually([&] { return viewModel.expired(); }));
}

TEST_F(SettingsArea, TheMenuFollowsWhetherTheOperatorIsAnAdministrator)
{
    const auto beAdministrator = [](bool is) {
        CurrentAppUser user = Settings::CurrentUser();
        user.IsAdminUser = is;
        Settings::setCurrentUser(user); // as with a renewed token
    };
    shell.resize({1280, 800});
    open(u"SettingsSummary"_s);
    ASSERT_TRUE(eventually([&] { return shell.find(u"swVibrate"_s); })) << "the general settings";
    beAdministrator(false);
    EXPECT_TRUE(eventually([&] { return !shell.find(u"swVibrate"_s) && !shell.find(u"mi_generalsettings"_s); }));

    shell.resize({480, 800});
    shell.tap(u"mi_printersettings"_s);
    ASSERT_TRUE(eventually([&] { return Navigator::instance().pages().size() == 2; }));
    beAdministrator(true);
    EXPECT_EQ(Navigator::instance().pages().size(), 2) << "an open page stays";
    Navigator::instance().back();
    EXPECT_TRUE(eventually([&] { return shell.find(u"mi_generalsettings"_s); }));
}

TEST_F(SettingsArea, OtherPagesFindTheirDefaultsBeforeAnyoneHasSeenTheSettings)
{
    device.signIn(u"ben"_s);
    const std::shared_ptr<Page> summary = PageEntry::make(u"SettingsSummary"_s);
    finished(summary->load());
    const auto &gangs = static_cast<SettingsSummary *>(summary.get())->viewModel()->getPickGangCollection();
    EXPECT_TRUE(eventually([&] { return !gangs.isEmpty(); })) << "from the server";
    EXPECT_EQ(Settings::DefaultMaterialGroupCode(), u"KIWI"_s);
    EXPECT_EQ(Settings::StickyCoolstoreIntegrationId(), 31);

    Settings::setStickyCoolstoreIntegrationId(11);
    const std::shared_ptr<Page> next = PageEntry::make(u"SettingsSummary"_s);
    finished(next->load());
    EXPECT_TRUE(eventually([&] { return !static_cast<SettingsSummary *>(next.get())->viewModel()->getIsBusy(); }));
    EXPECT_EQ(Settings::StickyCoolstoreIntegrationId(), 11) << "an operator has chosen it";
}

TEST_F(SettingsArea, ChosenMaterialGroupBringsItsCoolstoresAndFruitLoss)
{
    open(u"SettingsMisc"_s);
    EXPECT_EQ(Settings::DefaultMaterialGroupCode(), u"KIWI"_s) << "the first one, since there was none";
    EXPECT_EQ(Settings::StickyCoolstoreIntegrationId(), 31);
    EXPECT_EQ(Settings::DefaultProduceCode(), u"KF"_s);
    SettingsViewModel *viewModel = static_cast<SettingsPage *>(Navigator::instance().current())->viewModel();
    const auto codes = [&] {
        QStringList texts;
        for (const MasterdataFruitLossCode &code : viewModel->getFruitLossCodeCollection())
            texts << code.Description;
        return texts.join(u',');
    };
    EXPECT_EQ(codes(), u"A - Soft,Z - Squashed"_s);
    shell.picture("SettingsMiscFilled");

    shell.find(u"cmbDefaultMaterialGroup"_s)->forceActiveFocus();
    for (const Qt::Key key : {Qt::Key_Down, Qt::Key_Down, Qt::Key_Return})
        press(key);
    EXPECT_EQ(Settings::DefaultMaterialGroupCode(), u"GOLD"_s);
    EXPECT_TRUE(eventually([&] { return codes() == u"B - Cut"_s; }));
    EXPECT_EQ(Settings::StickyCoolstoreIntegrationId(), 11);

    viewModel->setDefaultMaterialGroupCode(u"PEAR"_s);
    EXPECT_TRUE(eventually([&] { return codes().isEmpty(); }));
    EXPECT_EQ(Settings::StickyCoolstoreIntegrationId(), 11) << "a group without coolstores";
}

TEST_F(SettingsArea, SwitchAndItsTextCanBeTapped)
{
    open(u"SettingsMisc"_s);
    shell.tap(u"swShowBatteryStatus"_s);
    EXPECT_TRUE(Settings::ShowBatteryStatus());
    shell.tap(u"lbl_showbatterystatus"_s);
    EXPECT_FALSE(Settings::ShowBatteryStatus());
}

TEST_F(SettingsArea, LocationMethodDecidesWhatCanSave)
{
    const auto viewModel = std::make_shared<SettingsViewModel>();
    EXPECT_EQ(viewModel->getSaveMethodCollection().size(), 4);
    EXPECT_EQ(viewModel->getSaveMethod(), SaveMethodType::Level);
    viewModel->setLocationMethod(1);
    ASSERT_EQ(viewModel->getSaveMethodCollection().size(), 1);
    EXPECT_EQ(viewModel->getSaveMethodCollection()[0]->getDescription(), u"Item scanned"_s);
    EXPECT_EQ(viewModel->getSaveMethod(), SaveMethodType::ItemScanned);
    Settings::setLocationMethod(-1);
    EXPECT_EQ(viewModel->getLocationMethod(), 0);
    EXPECT_EQ(viewModel->getSaveMethod(), SaveMethodType::Level) << "as it was chosen";
}

TEST_F(SettingsArea, RoomForLostPalletsIsNoneForDamagedOnes)
{
    const auto viewModel = std::make_shared<SettingsViewModel>();
    finished(viewModel->Load());
    EXPECT_EQ(viewModel->getLostPalletRoomId(), -1);
    viewModel->setLostPalletRoomId(7);
    viewModel->setDamagedPalletRoom(u"R8"_s);
    EXPECT_EQ(Settings::LostPalletRoom(), u"R7"_s);
    EXPECT_EQ(Settings::DamagedPalletRoomId(), 8);
    finished(viewModel->Load());
    EXPECT_EQ(viewModel->getLostPalletRoomId(), 7);
    ASSERT_EQ(viewModel->getDamagedRooms().size(), 1);
    EXPECT_EQ(viewModel->getDamagedRooms()[0].RoomCode, u"R8"_s);
    viewModel->setLostPalletRoomId(99);
    EXPECT_EQ(Settings::LostPalletRoomId(), 7);
}

TEST_F(SettingsArea, BackgroundWorkAndHistoryFollowTheirSettings)
{
    const auto viewModel = std::make_shared<SettingsViewModel>();
    TaskTimer::instance().start();
    viewModel->setTaskTimerFrequency(45);
    EXPECT_TRUE(TaskTimer::instance().isRunning());
    viewModel->setTaskTimerFrequency(-5);
    EXPECT_EQ(Settings::TaskTimerFrequency(), 0);
    TaskTimer::instance().stop();

    store<LocationTransactionHistory>({{}, {}});
    Settings::setMaxLocationHistory(5);
    viewModel->OnMaxLocationHistory_Finished();
    finishJobs(std::chrono::seconds(30));
    EXPECT_EQ(Rows<LocationTransactionHistory>().count(), 2);
    Settings::setMaxLocationHistory(0);
    viewModel->OnMaxLocationHistory_Finished();
    finishJobs(std::chrono::seconds(30));
    EXPECT_EQ(Rows<LocationTransactionHistory>().count(), 0);
}

TEST_F(SettingsArea, BackgroundLogIsShownAndCleared)
{
    store(QList<BackGroundTaskLogger>(500, {u"3 pallets sent"_s, DateTime::now(), u"Info"_s}));
    open(u"SettingsGeneral"_s);
    shell.picture("SettingsGeneral");
    const auto ask = [&](const QString &button) {
        shell.find(button)->forceActiveFocus();
        press(Qt::Key_Space);
        EXPECT_TRUE(eventually([] { return Dialogs::instance().current(); }));
        const DialogRequest *request = Dialogs::instance().current();
        const QString text = request ? request->title + u": "_s + request->message : QString();
        Dialogs::instance().closeAll();
        return text;
    };
    const QString log = ask(u"btn_info"_s);
    EXPECT_TRUE(log.startsWith(u"Logs (Record Count: 500): "_s));
    EXPECT_EQ(log.count(u"3 pallets sent"_s), 500);
    EXPECT_EQ(ask(u"btn_clear"_s), u"Logs: All Logs have been deleted."_s);
    EXPECT_EQ(ask(u"btn_info"_s), u"Logs (Record Count: 0): No Logs"_s);
}

TEST_F(SettingsArea, PrintersAreEditedCopiedAndTakenFromTheServerAgain)
{
    finished(BOPrinter::GetGeneralPrinterData());
    EXPECT_EQ(Rows<PrinterInfo>().count(), 4) << "the first of each role";
    open(u"SettingsPrinter"_s);
    shell.picture("SettingsPrinterFilled");
    const auto paths = [] {
        finishJobs(std::chrono::seconds(30));
        QStringList paths;
        for (const PrinterInfo &printer : Rows<PrinterInfo>().orderBy(&PrinterInfo::PrinterValue).list())
            paths << printer.UNCPath.section(u'\\', -1);
        return paths.join(u',');
    };
    EXPECT_EQ(paths(), u"Loadout1,Transfer,PalletCard,Loadout2"_s);

    shell.find(u"txtPrinterUncPath"_s)->forceActiveFocus();
    shell.type(u"P9"_s);
    EXPECT_EQ(paths(), u"Loadout1,Transfer,P9,Loadout2"_s);
    EXPECT_TRUE(Settings::PreventPrinterOverwrite());
    finished(BOPrinter::GetGeneralPrinterData());
    EXPECT_EQ(paths(), u"Loadout1,Transfer,P9,Loadout2"_s) << "what was edited here stays";

    Settings::setPreventPrinterOverwrite(false);
    shell.find(u"btn_copyprinter"_s)->forceActiveFocus();
    press(Qt::Key_Space);
    EXPECT_EQ(paths(), u"P9,P9,P9,P9"_s);
    EXPECT_TRUE(Settings::PreventPrinterOverwrite()) << "without a Return, too";

    shell.find(u"btn_reset"_s)->forceActiveFocus();
    press(Qt::Key_Space);
    EXPECT_TRUE(eventually([&] { return paths() == u"Loadout1,Transfer,PalletCard,Loadout2"_s; }));
    EXPECT_FALSE(Settings::PreventPrinterOverwrite());
}

TEST_F(SettingsArea, AResetThatBringsNoPrintersLeavesTheirPathsToBeReadAndStoresNone)
{
    finished(BOPrinter::GetGeneralPrinterData());
    open("SettingsPrinter");
    finishJobs(std::chrono::seconds(30));
    device.packhouse.order("/api/v4/AppSettings/GeneralPrinters", Fault::answer(200, "[]"));
    shell.find("btn_reset")->forceActiveFocus();
    press(Qt::Key_Space);
    ASSERT_TRUE(eventually([&] { return !shell.find("txtPrinterUncPath")->isEnabled(); }));
    EXPECT_TRUE(shell.find("txtPrinterUncPath")->property("text").toString().endsWith("PalletCard"));
    finishJobs(std::chrono::seconds(30));
    EXPECT_EQ(Rows<PrinterInfo>().count(), 0);
}

TEST(SettingChoice, SeveralItemsAreStoredWithCommas)
{
    Settings::setRepack_DefaultFruitLossCode(u"A,B, C"_s);
    Stage stage("Loader { width: 400; Component.onCompleted: setSource("
                "'qrc:/qt/qml/Quorvel/Features/Settings/SettingChoice.qml', {"
                "name: 'Repack_DefaultFruitLossCode', isMultiple: true, key: 'Code', displayMember: 'Code',"
                "items: [{ Code: 'D' }, { Code: 'C' }, { Code: 'A' }] }) }");
    EXPECT_EQ(stage.ask(u"item.chosen.map(item => item.Code).join()"_s), u"A"_s) << "what is offered and stored";
    stage.find(u"cmbRepack_DefaultFruitLossCode"_s)->forceActiveFocus();
    for (const Qt::Key key : {Qt::Key_Down, Qt::Key_Down, Qt::Key_Return})
        stage.press(key);
    EXPECT_EQ(Settings::Repack_DefaultFruitLossCode(), u"A,D"_s);
    EXPECT_EQ(stage.ask(u"item.chosen.length"_s), 2);
    EXPECT_EQ(stage.warnings(), QString());
}
