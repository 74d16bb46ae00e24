#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "server/clients/EnquiryClient.h"
#include "support/EachFault.h"
#include "support/Kills.h"

#include <gtest/gtest-spi.h>

// Every screen's tests rest on the fixture: it has to reach what an operator reaches, and notice what it promises to.

namespace
{
struct WorkbenchPage : Page {
    QUrl layout() const override { return QUrl::fromLocalFile(TEST_FOLDER "/WorkbenchPage.qml"); }
};

struct Workbench : ScreenFixture {
    Workbench() { Navigator::instance().push(std::make_shared<WorkbenchPage>()); }
    QString done() const { return shell.currentView()->property("done").toString(); }
};

/// Asks twice for a pallet.
struct TwoQuestions : ScreenFixture {
    static inline QStringList outcomes;
    int answers = 0;

    void job()
    {
        launch(nullptr, "ask", [this]() -> QCoro::Task<> {
            for (; answers < 2; ++answers)
                co_await EnquiryClient().EnquiryAsync("10000001");
        });
        settle();
        if (answers < 2)
            tap("a button that only success shows");
    }
    void check(const Mishap &mishap)
    {
        EXPECT_FALSE(mishap.wasJobFinished);
        EXPECT_EQ(recorded().size(), 1);
        outcomes << QString("%1 %2").arg(answers).arg(mishap.wasStored ? "stored" : "refused");
    }
};

/// Tells the packhouse of each job, and of the one before it that the device remembers.
struct KilledWorkbench : Workbench {
    static void stock(Packhouse &, int) { }
    void job(int number)
    {
        tap("Save");
        finished(EnquiryClient().GetPalletPacksAsync(
            QString("%1after%2").arg(number).arg(Settings::StickyGraderID()), false));
        Settings::setStickyGraderID(number);
    }
    bool catchUp() { return true; }
    static void check(Packhouse &packhouse, const KilledJobs &jobs)
    {
        QStringList heard;
        for (const practice::Request &request : packhouse.requests())
            heard << request.path.section('/', -1);
        for (const int number : jobs.done)
            if (jobs.done.contains(number - 1))
                EXPECT_TRUE(heard.contains(QString("%1after%2").arg(number).arg(number - 1))) << number;
        EXPECT_EQ(packhouse.requests("/api/v4/Masterdata/MasterGlobalQuorvelSettings").size(), 3) << "a sign-in a life";
    }
};
}

TEST_F(Workbench, WhatLiesOutOfSightIsScrolledToAndTapped)
{
    enter("txtRemark", "new");
    choose("cmbBin", "Bin 47");
    choose("cmbBin", "Bin 47");
    choose("cmbBin", "Bin 2");
    choose("grdBins", "Bin 55");
    tapCell("grdBins", "Bin 55", "Checked");
    swipe("grdBins", "Bin 30", "Delete");
    tapTwice("Save");
    EXPECT_EQ(done(),
        QString("entered new;chose Bin 47;chose Bin 2;selected Bin 55;ticked Bin 55;deleted Bin 30;saved;saved;"));
}

TEST_F(Workbench, AStepThatNoOperatorCouldTakeFails)
{
    isOffCourse = [] { return true; };
    EXPECT_THROW(tap("Commit"), StepFailed);
    EXPECT_THROW(choose("grdBins", "Bin 61"), StepFailed);
    EXPECT_THROW(alert(), StepFailed);
    Dialogs::instance().showError("Wrong bin");
    EXPECT_THROW(tap("Save"), StepFailed);
    EXPECT_EQ(alert().message, QString("Wrong bin"));
    EXPECT_THROW(choose("cmbBin", "Bin 61"), StepFailed);
    EXPECT_EQ(done(), QString());
}

TEST(ScreenFixture, ATestEndsBadlyWithAnUnreadAlertOrContradictingBooks)
{
    const auto leaveAlert = [] {
        const RoundOf<ScreenFixture> screen;
        Dialogs::instance().showError("Wrong bin");
    };
    EXPECT_NONFATAL_FAILURE(leaveAlert(), "Wrong bin");
    const auto loseFruit = [] {
        RoundOf<ScreenFixture> screen;
        screen.device.packhouse.data()->fruitLost += 1;
    };
    EXPECT_NONFATAL_FAILURE(loseFruit(), "contradictions");
}

TEST(ScreenFixture, EachRequestOfAJobMeetsAFaultBeforeAndAfterItsWork)
{
    TwoQuestions::outcomes.clear();
    withEachFault<TwoQuestions>();
    TwoQuestions::outcomes.removeDuplicates();
    EXPECT_EQ(TwoQuestions::outcomes, (QStringList{"0 refused", "0 stored", "1 refused", "1 stored"}));
}

TEST(ScreenFixture, AKilledScreenGoesOnWithItsSettingsAndItsPackhouse)
{
    if (isThorough())
        GTEST_SKIP() << "It counts the lives";
    withKills<KilledWorkbench>({.kills = 2, .jobs = 9});
}
