#include "core/async/AboutScan.h"
#include "core/dialogs/Waits.h"
#include "core/errors/CustomException.h"
#include "core/pages/BaseViewModel.h"
#include "support/Eventually.h"
#include "support/Told.h"

#include <gtest/gtest.h>

#include <QCoroTimer>
#include <QScopedValueRollback>

namespace
{
struct Worker : BaseViewModel {
    using BaseViewModel::AskToStayWith;
    using BaseViewModel::enqueue;
    using BaseViewModel::lookUp;
    using BaseViewModel::m_work;
    using BaseViewModel::run;
    using BaseViewModel::runAlone;

    Job onScan;
    bool HandleScan(const QString &) override
    {
        enqueue(onScan);
        return true;
    }
};

struct Jobs : testing::Test {
    std::shared_ptr<Worker> vm = std::make_shared<Worker>();
    QStringList done;
    QStringList recorded;
    Answer<bool> server{false};
    Answer<bool>::Giver answer = server.giver();

    Jobs()
    {
        setErrorSink([this](const char *, const std::exception_ptr &error) { recorded << errorMessage(error); });
    }
    ~Jobs() override
    {
        EXPECT_TRUE(finishJobs(std::chrono::seconds(30)));
        EXPECT_FALSE(vm->getIsBusy());
        setErrorSink({});
    }

    Job note(const QString &what)
    {
        return [this, what]() -> QCoro::Task<> {
            done << what;
            co_return;
        };
    }
    Job noteOnceAnswered(const QString &what)
    {
        return [this, what]() -> QCoro::Task<> {
            co_await server;
            done << what;
        };
    }
    template <class Error> static Job fail(Error error)
    {
        return [error]() -> QCoro::Task<> {
            throw error;
            co_return;
        };
    }
    bool ends() const
    {
        return eventually([&] { return !vm->getIsBusy(); });
    }
};
}

TEST_F(Jobs, SaveWaitsForTheScansBeforeItAndItsSecondTapDoesNothing)
{
    int busyChanges = 0;
    QObject::connect(vm.get(), &BaseViewModel::changedIsBusy, [&] { ++busyChanges; });
    vm->enqueue(noteOnceAnswered("first scan"));
    vm->runAlone(note("save"));
    vm->runAlone(note("second tap"));
    vm->enqueue(note("next scan"));
    vm->run(note("at once"));
    EXPECT_EQ(done, QStringList{"at once"});

    answer.give(true);
    ASSERT_TRUE(ends());
    EXPECT_EQ(done, (QStringList{"at once", "first scan", "save", "next scan"}));
    EXPECT_EQ(busyChanges, 2) << "the spinner doesn't flicker";
    vm->disconnect();
}

TEST_F(Jobs, SaveCountsOnceForEachPalletAlsoWhenTheOneBeforeIsRefused)
{
    const auto press = [this](int pallet, const Job &save) {
        const QScopedValueRollback pressing(OperatorSteps::s_press, std::optional(OperatorSteps::Press{"Save", {}}));
        vm->runAlone(save, {.about = pallet});
    };
    vm->enqueue(noteOnceAnswered("first scan"));
    press(1, fail(CustomException("Row 3 is full")));
    press(2, note("save 2"));
    press(2, note("second tap"));
    press(1, note("late second tap"));
    answer.give(true);
    answerNext();
    ASSERT_TRUE(ends());
    EXPECT_EQ(done, (QStringList{"first scan", "save 2"}));
    EXPECT_FALSE(vm->isRunningAlone());
}

TEST_F(Jobs, WhatAJobThrowsIsToldBeforeTheNextBeginsAndItCanBeTriedAgain)
{
    vm->runAlone(fail(Exception("Disk is full")), {.busy = "Saving", .title = "Save"});
    vm->enqueue(fail(CustomException("Not a bin", "Scan")));
    vm->enqueue(fail(Exception("No colours")), {.onFailure = JobOptions::Silence});
    vm->enqueue(note("next scan"));
    EXPECT_EQ(Dialogs::instance().busyText(), "");
    EXPECT_EQ(answerNext(), (Told{"Save", "Disk is full"}));
    EXPECT_EQ(done, QStringList());
    EXPECT_EQ(answerNext(), (Told{"Scan", "Not a bin"}));
    ASSERT_TRUE(ends());
    EXPECT_EQ(recorded, (QStringList{"Disk is full", "No colours"})) << "a refusal is no crash";

    vm->runAlone(note("save"));
    EXPECT_EQ(done, (QStringList{"next scan", "save"}));
}

TEST_F(Jobs, WhatFollowsFromAScanNamesItsLabelUnlessItsWordsDo)
{
    const auto lineAfter = [](const std::function<void()> &step) {
        step();
        EXPECT_TRUE(eventually([] { return Dialogs::instance().current() != nullptr; }));
        const QString line = Dialogs::instance().current()->aboutScan;
        answerNext();
        return line;
    };
    const auto scan = [this](const char *label, const char *refusal) {
        return [=, this] {
            vm->onScan = fail(CustomException(refusal));
            vm->TakeScan(label);
        };
    };
    EXPECT_EQ(lineAfter(scan("24000001", "Pallet is at HILL")), "Scanned: 24000001");
    EXPECT_EQ(lineAfter(scan("24000001", "Pallet 24000002 is full, not 24000001.")), "");
    EXPECT_EQ(lineAfter(scan("00942123456724000001", "Pallet 24000001 is full")), "");
    EXPECT_EQ(lineAfter(scan("24000001000007", "No pack of pallet 24000001")), "Scanned: 24000001000007");
    EXPECT_EQ(lineAfter([this] { vm->enqueue(fail(CustomException("Nothing to save"))); }), "") << "a button's job";
}

TEST_F(Jobs, AJobNamesTheScanThatItCameFromWhateverWasScannedSince)
{
    const auto failOnceAnswered = [](Answer<bool> &server) {
        return [&server]() -> QCoro::Task<> {
            co_await server;
            throw CustomException("Not saved");
        };
    };
    const auto line = [] { return Dialogs::instance().current()->aboutScan; };
    const auto other = std::make_shared<Worker>();
    Answer<bool> later(false);
    vm->onScan = failOnceAnswered(server);
    vm->TakeScan("24000001");
    other->onScan = failOnceAnswered(later);
    other->TakeScan("24000002");
    Answer<bool> print(false);
    vm->run(failOnceAnswered(print));

    print.giver().give(true);
    ASSERT_TRUE(eventually([] { return Dialogs::instance().current(); }));
    EXPECT_EQ(line(), "") << "a button's job";
    answerNext();
    answer.give(true);
    ASSERT_TRUE(eventually([] { return Dialogs::instance().current(); }));
    EXPECT_EQ(line(), "Scanned: 24000001");
    answerNext();
    later.giver().give(true);
    ASSERT_TRUE(eventually([] { return Dialogs::instance().current(); }));
    EXPECT_EQ(line(), "Scanned: 24000002");
    answerNext();
}

TEST_F(Jobs, AJobBearsTheTimeOfTheOperatorsStepHoweverLongItWaits)
{
    QList<DateTime> times;
    const Job noteTime = [&]() -> QCoro::Task<> {
        times << AboutScan::timeOfStep();
        co_return;
    };
    vm->enqueue(noteOnceAnswered("silent server"));
    vm->onScan = noteTime;
    const DateTime before = DateTime::now();
    vm->goOn({[&] { vm->enqueue(noteTime); }}, [&](bool) { vm->TakeScan("24000001"); }); // behind a typed text
    vm->TakeScan("24000002");
    const DateTime after = DateTime::now();
    vm->enqueue([]() -> QCoro::Task<> { co_await QCoro::sleepFor(std::chrono::milliseconds(5)); });
    answer.give(true);
    ASSERT_TRUE(ends());
    ASSERT_EQ(times.size(), 3);
    for (const DateTime &time : times)
        EXPECT_TRUE(before <= time && time <= after);
    EXPECT_GT(AboutScan::timeOfStep(), after) << "the next step is a new one, whatever a job has waited for";
}

TEST_F(Jobs, OnlyLookUpsAreOvertakenAndTheyEndInSilence)
{
    vm->lookUp([this](std::stop_token overtaken) -> QCoro::Task<> {
        const std::stop_callback cancel(overtaken, [this] { answer.give(false); });
        co_await server;
        throw Exception("Cancelled");
    });
    vm->enqueue(note("booking"));
    vm->lookUp([this](std::stop_token overtaken) { return note(overtaken.stop_requested() ? "left" : "shown")(); });
    vm->Leave();
    ASSERT_TRUE(ends());
    EXPECT_EQ(done, (QStringList{"booking", "left"}));
    EXPECT_EQ(recorded, QStringList());
}

TEST_F(Jobs, ScanBehindASilentServerTellsWhatItWaitsFor)
{
    const QScopedValueRollback patience(Waits::Patience, std::chrono::milliseconds(10));
    const auto told = [] { return Dialogs::instance().busyText(); };
    const Wait silence([this] { answer.give(false); });
    vm->enqueue(noteOnceAnswered("first scan"));
    EXPECT_FALSE(Waits::instance().canStop()) << "nobody is held up";
    vm->enqueue(note("next scan"));
    ASSERT_TRUE(eventually([&] { return Waits::instance().canStop(); }));
    EXPECT_EQ(told(), "Waiting for the server, please wait...");
    Waits::instance().stop();
    ASSERT_TRUE(ends());
    EXPECT_EQ(done, (QStringList{"first scan", "next scan"}));
    EXPECT_EQ(told(), QString());
}

namespace
{
struct MissedLabels : Jobs {
    /// What one booking after the other asks, and how it is answered.
    void book(const QString &what)
    {
        vm->enqueue([this, what]() -> QCoro::Task<> {
            if (co_await vm->AskToStayWith("pallet 10000001"))
                done << what;
        });
    }
    void open(const QString &number, const Job &job) { vm->enqueue(job, {.opens = number}); }
    static QString questionAbout(const QString &label)
    {
        return "Go on with pallet 10000001?\n\n" + label + " was not used.";
    }
};
}

TEST_F(MissedLabels, AreAskedAboutOnceForAllThatWasScannedUntilTheAnswer)
{
    vm->MissScan("5901234123457");
    book("first");
    book("second");
    EXPECT_EQ(answerNext(false).message, questionAbout("5901234123457"));
    ASSERT_TRUE(ends());
    EXPECT_EQ(done, QStringList());

    book("third");
    EXPECT_EQ(answerNext().message, questionAbout("5901234123457"));
    book("fourth");
    ASSERT_TRUE(ends());
    EXPECT_EQ(done, (QStringList{"third", "fourth"}));
}

TEST_F(MissedLabels, AreAskedAboutAlsoWhenNobodyMayReadThem)
{
    vm->MissScan({});
    book("next");
    EXPECT_EQ(answerNext().message, questionAbout("The last label"));
}

TEST_F(MissedLabels, AreThoseThatOpenNothing)
{
    open("10000001", note("opened"));
    open("10000001", fail(CustomException("It is open already"))); // the scanner reads twice
    answerNext();
    vm->MissScan("R-C1"); // a place
    book("at once");
    ASSERT_TRUE(ends());

    open("10000002", fail(CustomException("It has left")));
    book("behind it");
    answerNext();
    EXPECT_EQ(answerNext(false).message, questionAbout("10000002"));
    ASSERT_TRUE(ends());
    open("10000001", note("named anew"));
    book("what is open");
    vm->m_work.begin();
    vm->MissScan("1000000");
    vm->m_work.begin();
    book("the next one");
    ASSERT_TRUE(ends());
    EXPECT_EQ(done, (QStringList{"opened", "at once", "named anew", "what is open", "the next one"}));
}

TEST_F(MissedLabels, ThatTheOperatorDoesNotWantOpenedAreAskedAboutForWhatTheyHadScannedBefore)
{
    open("10000002", [this]() -> QCoro::Task<> { co_await vm->AskToGoOnWith("pallet 10000002", "3 packs"); });
    book("before the answer");
    answerNext(false);
    EXPECT_EQ(answerNext().message, questionAbout("10000002"));
    ASSERT_TRUE(ends());

    open("10000002", [this]() -> QCoro::Task<> { co_await vm->AskToGoOnWith("pallet 10000002", "3 packs"); });
    answerNext(false);
    ASSERT_TRUE(ends());
    book("after it");
    ASSERT_TRUE(ends());
    EXPECT_EQ(done, (QStringList{"before the answer", "after it"}));
}
