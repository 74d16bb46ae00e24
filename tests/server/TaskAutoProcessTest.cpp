#include "core/dialogs/Dialogs.h"
#include "database/BOBackGroundTaskLogger.h"
#include "database/Rows.h"
#include "device/CrashLog.h"
#include "server/BOTaskAutoProcess.h"
#include "server/clients/EnquiryClient.h"
#include "server/RepeatedTask.h"
#include "support/Eventually.h"
#include "support/Messages.h"
#include "support/PracticeDevice.h"
#include "support/RevokedTokens.h"

#include <gtest/gtest.h>

namespace
{
QStringList sentFor;
std::exception_ptr queueError;
bool asksServer = false;

const BOTaskAutoProcess::Queue queue([](QString backend) -> QCoro::Task<> {
    sentFor << backend;
    if (queueError)
        std::rethrow_exception(queueError);
    if (asksServer)
        co_await EnquiryClient().GetPalletPacksAsync("10000002");
});

QStringList logLines()
{
    finishJobs(std::chrono::seconds(30));
    QStringList lines;
    for (const BackGroundTaskLogger &line : Rows<BackGroundTaskLogger>().list())
        lines << line.Message;
    Rows<BackGroundTaskLogger>().remove();
    return lines;
}

bool dialogOpens()
{
    return eventually([] { return Dialogs::instance().current() != nullptr; });
}
}

class TaskAutoProcess : public testing::Test
{
protected:
    TaskAutoProcess()
    {
        sentFor.clear();
        queueError = nullptr;
        asksServer = false;
        Settings::setIsBackgroundWorkerOn(true);
        Settings::setBackendType("Tarsel");
    }
    ~TaskAutoProcess() override
    {
        Dialogs::instance().closeAll();
        finishJobs(std::chrono::seconds(30));
        DeviceState::instance().setReported(DeviceState::Internet);
    }
    PracticeDevice device;
};

TEST_F(TaskAutoProcess, SendsOnlyWhatCanArrive)
{
    DeviceState::instance().setReported(DeviceState::Local);
    finished(BOTaskAutoProcess::ProcessBatchedTransactionsAsync());
    EXPECT_EQ(logLines(), QStringList("No internet access"));

    DeviceState::instance().setReported(DeviceState::Internet);
    Settings::setIsUnAuthorizedLogin(true);
    finished(BOTaskAutoProcess::ProcessBatchedTransactionsAsync());
    EXPECT_EQ(logLines(), QStringList("Found internet access"));
    EXPECT_TRUE(sentFor.isEmpty());

    Settings::setIsUnAuthorizedLogin(false);
    finished(BOTaskAutoProcess::ProcessBatchedTransactionsAsync());
    Settings::setBackendType({});
    Settings::setModule("Orchard");
    finished(BOTaskAutoProcess::ProcessBatchedTransactionsAsync());
    EXPECT_EQ(sentFor, QStringList("tarsel")) << "the orchard has no queue";
    EXPECT_EQ(logLines().last(), "Running exclusive tasks for orchard");
}

TEST_F(TaskAutoProcess, FailureIsToldAndRecordedBeforeTheRunEnds)
{
    queueError = std::make_exception_ptr(Exception("queue is damaged"));
    auto run = BOTaskAutoProcess::ProcessBatchedTransactionsAsync();
    ASSERT_TRUE(dialogOpens());
    EXPECT_EQ(Dialogs::instance().current()->title, "ProcessBatchedTransaction");
    EXPECT_EQ(Dialogs::instance().current()->message, "queue is damaged");
    EXPECT_FALSE(run.isReady());
    Dialogs::instance().current()->confirm();
    finished(std::move(run));
    EXPECT_TRUE(logLines().contains("queue is damaged"));
    EXPECT_TRUE(CrashLog::ReadForDisplay(1).contains("Backend=tarsel"));
}

TEST_F(TaskAutoProcess, OperatorWhomTheServerForgotSignsInAgain)
{
    device.signIn("ben");
    asksServer = true;
    revokeTokens(device.packhouse);
    const auto signIns = [&] { return device.packhouse.requests("/api/v4/Login").size(); };
    const auto before = signIns();
    finished(BOTaskAutoProcess::ProcessBatchedTransactionsAsync());
    EXPECT_EQ(signIns() - before, 1);
    EXPECT_FALSE(Dialogs::instance().current()) << "the device knows the password";

    device.packhouse.data()->user("ben")->password = "blueberry";
    for (const bool signsIn : {false, true}) {
        Settings::setIsUnAuthorizedLogin(false);
        revokeTokens(device.packhouse);
        auto run = BOTaskAutoProcess::ProcessBatchedTransactionsAsync();
        ASSERT_TRUE(dialogOpens());
        DialogRequest *prompt = Dialogs::instance().current();
        EXPECT_EQ(prompt->entry, DialogRequest::PasswordEntry);
        signsIn ? prompt->confirm("blueberry") : prompt->cancel();
        finished(std::move(run));
        EXPECT_EQ(Settings::IsUnAuthorizedLogin(), !signsIn);
        EXPECT_FALSE(Dialogs::instance().current()) << "asked once, and told nothing more";
    }
}

TEST_F(TaskAutoProcess, RepeatedTaskEndsWhenItIsTold)
{
    RepeatedTask task;
    EXPECT_TRUE(finished(task.Run(true)));
    EXPECT_EQ(sentFor.size(), 1);

    auto endless = task.Run(false);
    ASSERT_TRUE(eventually([] { return sentFor.size() == 2; }));
    task.CancelTask();
    EXPECT_FALSE(finished(std::move(endless)));
    EXPECT_TRUE(finished(task.Run(true))) << "a cancellation ends only the loop that was running";
}
