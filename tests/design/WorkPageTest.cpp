#include "design/pages/WorkPage.h"
#include "core/errors/CustomException.h"
#include "core/pages/Navigator.h"
#include "design/dialogs/NotificationDialog.h"
#include "device/ScanControl.h"
#include "settings/Settings.h"
#include "support/Finished.h"
#include "support/Stage.h"
#include "support/Told.h"

#include <gtest/gtest.h>

namespace
{
QStringList happened;

struct Step : BaseViewModel {
    explicit Step(const QVariantMap &arguments) { setTitle(arguments["callerPage"].toString()); }
    void Start() override { happened << "start from " + getTitle(); }
    void Resume() override { happened << "resume"; }
    void Leave() override { happened << "leave"; }
    QString unsavedWork() const override { return countOf(scans, "scanned packs"); }
    int scans = 0;
};

struct Unready : BaseViewModel {
    QCoro::Task<> Load() override
    {
        throw CustomException("Please set default Produce", "Setting");
        co_return;
    }
};

/// Takes off what is scanned again.
struct Load : BaseViewModel {
    QStringList pallets;
    bool HandleScan(const QString &label) override
    {
        enqueue([this, label]() -> QCoro::Task<> {
            if (!pallets.contains(label))
                pallets << label;
            else if (co_await Dialogs::instance().confirm("Do you wish to remove it?", "Already on the load"))
                pallets.removeOne(label);
        });
        return true;
    }
    void save()
    {
        enqueue([]() -> QCoro::Task<> { co_await Dialogs::instance().confirm("Are you sure?", "Save"); });
    }
};

const PageEntry load = workPage<Load>("TestLoad");
const PageEntry preload = workPage<Step>("TestPreload",
    {.orientation = Orientation::Landscape,
        .menu = {{.text = "Mission", .opens = "TestMission"}, {.text = "Loss", .opens = "TestLoss"}}});
const PageEntry mission = workPage<Step>("TestMission",
    {.orientation = Orientation::PortraitFlipped,
        .menu = {
            {.text = "Preload", .opens = "TestPreload", .orBack = true},
            {.text = "Back", .from = "TestPreload"},
            {.text = "Off", .from = "TestPreload", .isEnabled = false},
            {.text = "Loss", .opens = "TestLoss", .from = WorkPage::NoCaller},
        }});
const PageEntry loss = workPage<Unready>("TestLoss");

struct WorkPages : testing::Test {
    Navigator &navigator = Navigator::instance();

    WorkPages() { happened.clear(); }
    ~WorkPages() override
    {
        navigator.closeAll();
        EXPECT_TRUE(finishJobs(std::chrono::seconds(30)));
        EXPECT_EQ(Orientation::instance().current(), Orientation::Any);
    }
    WorkPage &top() const { return dynamic_cast<WorkPage &>(*navigator.current()); }
    QStringList menu() const
    {
        QStringList texts;
        for (const QVariant &item : top().toolbar())
            texts << item.toMap()["Description"].toString();
        return texts;
    }
};
}

TEST_F(WorkPages, TheMenuLeadsOnAndBackAndTheViewModelsHearOfIt)
{
    finished(navigator.open("TestPreload"));
    EXPECT_FALSE(finished(navigator.open("TestPreload"))) << "a second tap on the tile";
    top().OnToolbarItem("Mission");
    ASSERT_TRUE(navigator.isOpen("TestMission"));
    EXPECT_EQ(menu(), (QStringList{"Preload", "Back", "Off"}));
    top().OnToolbarItem("Off");
    ASSERT_TRUE(navigator.isOpen("TestMission"));
    top().OnToolbarItem("Preload");
    EXPECT_EQ(navigator.pages().size(), 1);
    EXPECT_EQ(happened, (QStringList{"start from ", "start from TestPreload", "resume", "leave"}));

    navigator.closeAll();
    finished(navigator.open("TestMission"));
    EXPECT_EQ(menu(), (QStringList{"Preload", "Loss"}));
    top().OnToolbarItem("Preload");
    EXPECT_EQ(navigator.pages().size(), 2);
}

TEST_F(WorkPages, TheMenuOpensByKeys)
{
    finished(navigator.open("TestPreload"));
    Stage stage("WorkScreen { EntryField { objectName: 'entry' } }", {{"page", QVariant::fromValue(&top())}});
    stage.press(Qt::Key_Tab);
    stage.press(Qt::Key_Space);
    stage.press(Qt::Key_Return);
    EXPECT_TRUE(navigator.isOpen("TestMission"));
    EXPECT_EQ(stage.warnings(), QString());
}

TEST_F(WorkPages, NoWayBackLosesWorkWithoutAsking)
{
    finished(navigator.open("TestPreload"));
    for (const char *way : {"Back", "Preload"}) {
        top().OnToolbarItem("Mission");
        dynamic_cast<Step *>(top().viewModel())->scans = 2;
        for (const bool leaves : {false, true}) {
            top().OnToolbarItem(way);
            EXPECT_EQ(answerNext(leaves).message, "Not saved: 2 scanned packs.");
            ASSERT_TRUE(finishJobs(std::chrono::seconds(30)));
            ASSERT_EQ(navigator.isOpen("TestPreload"), leaves) << way;
        }
    }
}

TEST_F(WorkPages, WhatIsAskedBehindTheQuestionWhetherToLeaveIsAnsweredThere)
{
    finished(navigator.open("TestPreload"));
    finished(navigator.open("TestLoad"));
    const std::shared_ptr<Page> page = navigator.pages().last();
    auto *load = dynamic_cast<Load *>(page->viewModel());
    load->pallets << "P1";
    load->setIsDirty(true);
    const auto agreeToLeave = [&] {
        EXPECT_EQ(answerNext().title, "Are you sure you want to cancel?");
        QCoreApplication::sendPostedEvents();
    };

    navigator.back();
    ScanControl::instance().BarCode("P1");
    agreeToLeave();
    EXPECT_EQ(navigator.current(), page.get());
    EXPECT_EQ(answerNext().title, "Already on the load");

    navigator.back();
    navigator.show(std::make_shared<NotificationDialog>("Which site?", QString(), "Ok"));
    agreeToLeave();
    navigator.popModal();
    EXPECT_EQ(navigator.current(), page.get());

    navigator.back();
    agreeToLeave();
    EXPECT_TRUE(navigator.isOpen("TestPreload"));
}

TEST_F(WorkPages, LabelThatIsReadTwiceDoesNotUndoTheAnswerAboutIt)
{
    finished(navigator.open("TestLoad"));
    auto *load = dynamic_cast<Load *>(top().viewModel());
    const auto scan = [](std::initializer_list<const char *> labels) {
        for (const char *label : labels)
            ScanControl::instance().BarCode(label);
    };
    const auto loaded = [&] {
        EXPECT_TRUE(finishJobs(std::chrono::seconds(30)));
        return load->pallets.join(' ');
    };
    scan({"P1", "P2"});
    ASSERT_EQ(loaded(), "P1 P2");
    scan({"P1", "P1"});
    answerNext();
    EXPECT_EQ(loaded(), "P2");
    scan({"P1"}); // on purpose
    EXPECT_EQ(loaded(), "P2 P1");

    scan({"P2", "P3", "P2"}); // the last is meant for what came between
    answerNext();
    EXPECT_EQ(loaded(), "P1 P3 P2");

    load->save(); // asks about no label
    scan({"P2"});
    answerNext();
    answerNext();
    EXPECT_EQ(loaded(), "P1 P3");
}

TEST_F(WorkPages, OneThatCannotLoadSaysWhyAndStaysShut)
{
    finished(navigator.open("TestPreload"));
    top().OnToolbarItem("Loss");
    EXPECT_EQ(answerNext(), (Told{"Setting", "Please set default Produce"}));
    top().OnToolbarItem("Mission");
    EXPECT_EQ(navigator.pages().size(), 2);
    EXPECT_TRUE(navigator.isOpen("TestMission"));
}

TEST_F(WorkPages, HoldTheDisplayTheirWayAlsoUnderADialog)
{
    Settings::setLandscapeRotationType(1);
    finished(navigator.open("TestPreload"));
    EXPECT_EQ(Orientation::instance().current(), Orientation::LandscapeFlipped);
    top().OnToolbarItem("Mission");
    navigator.show(std::make_shared<NotificationDialog>("Sent", QString(), "Ok"));
    EXPECT_EQ(Orientation::instance().current(), Orientation::PortraitFlipped);

    Settings::setLandscapeRotationType(0);
    navigator.popModal();
    navigator.pop();
    EXPECT_EQ(Orientation::instance().current(), Orientation::Landscape);
}
