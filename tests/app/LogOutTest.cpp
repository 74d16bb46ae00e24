#include "core/pages/Navigator.h"
#include "database/Rows.h"
#include "database/tables/LocationTransaction.h"
#include "design/dialogs/InfoDialog.h"
#include "design/pages/BaseContentPage.h"
#include "design/pages/FirstPage.h"
#include "device/ScanControl.h"
#include "features/home/MainPageNavigator.h"
#include "server/clients/HomeClient.h"
#include "support/Eventually.h"
#include "support/PracticeDevice.h"
#include "support/Shell.h"
#include "support/Told.h"

#include <gtest/gtest.h>

namespace
{
struct WorkPage : BaseContentPage {
    WorkPage()
        : BaseContentPage(std::make_shared<BaseViewModel>())
    {
    }
    using BaseContentPage::viewModel;
    QUrl layout() const override { return {}; }
    bool OnScan(const QString &text) override
    {
        scans() << text;
        return true;
    }
    static QStringList &scans()
    {
        static QStringList scans;
        return scans;
    }
};

/// An operator in the middle of their work: a page, a dialog and a question are open, and something is being sent.
struct LogOut : testing::TestWithParam<const char *> {
    PracticeDevice device;
    Shell shell;
    MainPageNavigatorViewModel *home = nullptr;
    std::weak_ptr<WorkPage> workPage;
    bool isSent = false;
    std::optional<bool> prints = true;

    LogOut()
    {
        device.signIn("ben");
        finished(Navigator::instance().openRoot("MainPageNavigator"));
        home = std::static_pointer_cast<MainPageNavigator>(Navigator::instance().pages().first())->viewModel();
        const auto page = std::make_shared<WorkPage>();
        workPage = page;
        Navigator::instance().push(page);
        ScanControl::instance().BarCode("first");

        device.packhouse.order("/api/v4/Home", Fault::slow(std::chrono::milliseconds(10)));
        launch(nullptr, "send", [this]() -> QCoro::Task<> {
            const FileResponse answer = co_await HomeClient().IndexAsync();
            co_await answer.ReadAllAsync();
            co_await DatabaseAsync::insert(LocationTransaction());
            isSent = true;
        });
        launch(nullptr, "dialog", []() -> QCoro::Task<> {
            co_await Navigator::instance().showDialog(std::make_shared<InfoDialog>("Sent", "All of it"));
        });
        launch(nullptr, "question",
            [this]() -> QCoro::Task<> { prints = co_await Dialogs::instance().choose("Print it?"); });
    }
    ~LogOut() override { Navigator::instance().closeAll(); }
    static bool isIdle() { return GetParam() == std::string("Idle"); }
    void logOutByParam() const
    {
        if (isIdle())
            launch(nullptr, "Idle log-out", logOutUnasked);
        else
            home->Logout_Clicked();
    }
};
}

TEST_P(LogOut, LeavesNothingBehindAndLosesNothing)
{
    logOutByParam();
    EXPECT_TRUE(Settings::IsLoggedOut()) << "the client may be killed before it shows the sign-in";
    ScanControl::instance().BarCode("second"); // may be that of the next operator, who wakes the device
    ASSERT_TRUE(eventually([this] { return shell.find("btnLogin") && workPage.expired(); }));
    EXPECT_EQ(Navigator::instance().rowCount(), 1);
    EXPECT_FALSE(Dialogs::instance().current());
    EXPECT_TRUE(eventually([this] { return !prints; })) << "nobody has said yes or no";
    Settings::setScannerType(Scanner::Wedge);
    shell.type("10000002");
    EXPECT_EQ(WorkPage::scans().last(), "first");
    EXPECT_TRUE(eventually([] { return Dialogs::instance().notice(); })) << "who scans on has to hear of it";
    EXPECT_EQ(Dialogs::instance().notice()->message, "Not used here: 10000002");
    EXPECT_TRUE(eventually([this] { return isSent; }));
    EXPECT_EQ(Rows<LocationTransaction>().count(), 1);
    EXPECT_TRUE(eventually([this] { return shell.find("btnLogin")->isEnabled(); }));
    EXPECT_EQ(shell.warnings(), QString());
}

TEST_P(LogOut, AsksWhoeverIsThereAboutUnsavedWorkAndElseNamesWhatIsLost)
{
    EXPECT_EQ(answerNext(false).message, "Print it?");
    workPage.lock()->viewModel()->setTitle("Bin Transfer");
    workPage.lock()->viewModel()->setIsDirty(true);
    for (const bool givesUp : {false, true}) {
        logOutByParam();
        if (isIdle())
            break;
        EXPECT_EQ(answerNext(givesUp).message, "All unsaved work will be lost.");
        EXPECT_EQ(workPage.expired(), false);
    }
    EXPECT_TRUE(eventually([this] { return shell.find("btnLogin") != nullptr; }));
    if (isIdle()) {
        ASSERT_TRUE(eventually([] { return Dialogs::instance().current(); }));
        finished(logOutUnasked()); // somebody brushed the display, and went on
        EXPECT_EQ(answerNext(), (Told{"Logged out automatically", "Not saved in Bin Transfer: All unsaved work"}));
    }
    EXPECT_TRUE(eventually([this] { return workPage.expired(); }));
    EXPECT_FALSE(Dialogs::instance().current());
}

INSTANTIATE_TEST_SUITE_P(By, LogOut, testing::Values("Idle", "Hand"), [](const auto &info) { return info.param; });

TEST(IdleLogOut, LeavesAPrintStationAloneWhereNobodyIsSignedIn)
{
    const PracticeDevice device;
    const Shell shell;
    Settings::setPrintOnlineDualDropMode(true);
    const auto station = std::make_shared<BaseContentPage>(std::make_shared<BaseViewModel>());
    Navigator::instance().setRoot(station);
    finished(logOutUnasked());
    EXPECT_EQ(Navigator::instance().current(), station.get()) << "with the drops that were chosen there";

    finished(Navigator::instance().openRoot("LoginPage"));
    const std::shared_ptr<Page> signIn = Navigator::instance().pages().first();
    finished(logOutUnasked());
    EXPECT_EQ(Navigator::instance().current(), signIn.get()) << "under the finger that wakes the device";
    signIn->viewModel()->setProperty("Password", "apple");
    finished(logOutUnasked());
    EXPECT_NE(Navigator::instance().current(), signIn.get()) << "somebody may have left their password there";
    Navigator::instance().closeAll();
}

TEST(IdleLogOut, DoesNotCallLostWhatIsStillBeingSaved)
{
    struct SlowSave : BaseViewModel {
        Answer<bool> saved{false};
        Answer<bool>::Giver server = saved.giver();
        void Save()
        {
            runAlone([this]() -> QCoro::Task<> { setIsDirty(!co_await saved); });
        }
    };
    const PracticeDevice device;
    const Shell shell;
    for (const bool isSaved : {true, false}) {
        const auto viewModel = std::make_shared<SlowSave>();
        viewModel->setIsDirty(true);
        viewModel->Save();
        Navigator::instance().setRoot(std::make_shared<BaseContentPage>(viewModel));
        finished(logOutUnasked());
        EXPECT_FALSE(Dialogs::instance().current());
        viewModel->server.give(isSaved);
        EXPECT_TRUE(eventually([&] { return !viewModel->getIsBusy(); }));
        EXPECT_EQ(Dialogs::instance().current() == nullptr, isSaved);
        Navigator::instance().closeAll();
    }
}
