#include "pallets/header/CoolstoreChoice.h"
#include "core/errors/Exception.h"
#include "support/PracticeDevice.h"
#include "support/Stage.h"
#include "support/Told.h"

namespace
{
using Choice = CoolstoreChoice;

/// KIWI keeps A, B and the external X; the marketer's group keeps B and C.
struct CoolstoreChoices : testing::Test {
    PracticeDevice device;

    CoolstoreChoices()
    {
        QList<MasterdataCoolstoreIntegration> groups{
            {.CoolstoreIntegrationID = 7, .MaterialGroupID = 1, .MaterialGroupCode = "KIWI", .DefaultSiteCode = "B"},
            {.CoolstoreIntegrationID = 8, .MaterialGroupID = 2, .MaterialGroupCode = "Zoveva"}};
        QList<MasterdataSite> sites{
            {7, 1, "A", "Alpha"}, {7, 1, "B", "Beta"}, {7, 1, "X", "", "", true}, {8, 2, "B", "Beta"}, {8, 2, "C"}};
        Database::insertAll(groups);
        Database::insertAll(sites);
    }
};
}

TEST_F(CoolstoreChoices, TheGroupThatAPageOpensWith)
{
    struct Case {
        Choice::FirstGroup rule;
        int remembered;
        const char *defaultCode;
        int chosen;
    };
    for (const Case &each : {Case{Choice::NoGroup, 0, "KIWI", 0}, {Choice::MarketerGroup, 0, "KIWI", 8},
             {Choice::MarketerGroup, 7, "", 7}, {Choice::DefaultGroup, 0, "KIWI", 7}, {Choice::DefaultGroup, 0, "", 0},
             {Choice::DefaultGroup, 8, "KIWI", 8}, {Choice::DefaultGroup, 99, "KIWI", 0},
             {Choice::DefaultOrFirstGroup, 0, "", 7}, {Choice::DefaultOrFirstGroup, 0, "kiwi", 0},
             {Choice::AlwaysDefaultGroup, 8, "KIWI", 7}, {Choice::AlwaysDefaultGroup, 8, "", 8}}) {
        SCOPED_TRACE(testing::Message() << each.rule << ' ' << each.remembered << ' ' << each.defaultCode);
        Settings::setStickyCoolstoreIntegrationId(each.remembered);
        Settings::setDefaultMaterialGroupCode(each.defaultCode);
        Choice choice({.firstGroup = each.rule});
        choice.fill();
        EXPECT_EQ(choice.groupId(), each.chosen);
        EXPECT_EQ(Settings::StickyCoolstoreIntegrationId(), each.chosen ? each.chosen : each.remembered);
    }
}

TEST_F(CoolstoreChoices, TheSiteThatAPageOpensWith)
{
    struct Case {
        Choice::FirstSite rule;
        const char *own, *remembered, *chosen;
    };
    Settings::setStickyCoolstoreIntegrationId(7);
    for (const Case &each : {Case{Choice::OwnSite, "B", "A", "B"}, {Choice::OwnSite, "", "A", ""},
             {Choice::OwnSite, "X", "", ""}, {Choice::OwnOrFirstSite, "", "B", "A"},
             {Choice::OwnOrFirstSite, "C", "", ""}, {Choice::OwnElseFirstSite, "C", "", "A"},
             {Choice::RememberedSite, "A", "B", "B"}, {Choice::RememberedElseDefaultSite, "A", "C", "B"}}) {
        SCOPED_TRACE(testing::Message() << each.rule << ' ' << each.own << ' ' << each.remembered);
        Settings::setStickyInternalSite(each.own);
        Settings::setStickySite(each.remembered);
        Choice choice({.firstSite = each.rule});
        choice.fill();
        EXPECT_EQ(choice.siteCode(), QString(each.chosen));
        EXPECT_EQ(Settings::StickySite(), choice.hasSite() ? choice.siteCode() : each.remembered);
    }
}

TEST_F(CoolstoreChoices, SitesFollowThePickedGroupAndOneThatItLacksIsDropped)
{
    Settings::setStickyInternalSite("C");
    Choice choice(
        {.remembersGroup = false, .keepsSite = true, .hasExternalSites = true, .remembersSite = Choice::Nowhere});
    choice.fill();
    Stage stage(
        "import Quorvel.Pallets\nItem { property var header; CoolstorePickers { choice: parent.header; width: 480 } }",
        {{"header", QVariant::fromValue(&choice)}});
    const auto pick = [&](const char *box, int steps, Qt::Key key) {
        stage.tap(stage.find(box));
        for (int step = 0; step < steps; ++step)
            stage.press(key);
        stage.press(Qt::Key_Return);
    };

    pick("cboMaterialGroup", 1, Qt::Key_Up);
    EXPECT_EQ(choice.getSites().size(), 3);
    EXPECT_FALSE(choice.getSelectedSite());
    EXPECT_EQ(Settings::StickyCoolstoreIntegrationId(), 8);

    pick("cboSite", 2, Qt::Key_Down);
    pick("cboMaterialGroup", 1, Qt::Key_Down);
    EXPECT_EQ(choice.siteCode(), QString("B"));
    EXPECT_EQ(choice.getSelectedSite()->CoolstoreIntegrationId, 8);
    EXPECT_EQ(stage.find("cboSite")->property("editText").toString(), QString("Beta"));
    EXPECT_TRUE(Settings::StickySite().isEmpty());
    EXPECT_EQ(stage.warnings(), QString());
}

TEST_F(CoolstoreChoices, AFailedDownloadIsToldAndTheStoredListsAreUsed)
{
    const auto failing = []() -> QCoro::Task<> { co_return throw Exception("No answer"); };
    Choice choice({});
    auto loading = choice.load(failing, {.title = "Loadout"});
    EXPECT_EQ(answerNext(), (Told{"Loadout", "No answer"}));
    finished(std::move(loading));
    EXPECT_EQ(choice.groupId(), 8);

    DeviceState::instance().setReported(DeviceState::None);
    Choice offline({});
    finished(offline.load(failing, {}));
    EXPECT_EQ(offline.groupId(), 8);
}
