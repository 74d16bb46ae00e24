#include "core/pages/Navigator.h"
#include "core/dialogs/Waits.h"
#include "core/pages/PageEntry.h"
#include "support/Eventually.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QTest>

namespace
{
struct Journal : QStringList {
    void add(const char *what) { append(QLatin1String(what)); }
    QString take() { return std::exchange(static_cast<QStringList &>(*this), {}).join(u' '); }
};
Journal journal;

class FirstPage : public Page
{
    Q_OBJECT
public:
    QUrl layout() const override { return {}; }
    void appearing() override { journal.add("first+"); }
    void disappearing() override { journal.add("first-"); }
    void closed() override { journal.add("first closed"); }
};

class SecondPage : public Page
{
    Q_OBJECT
public:
    QUrl layout() const override { return {}; }
    void appearing() override { journal.add("second+"); }
    void closed() override { journal.add("second closed"); }
    bool backPressed() override { return stays; }
    bool stays = false;
};

class TestDialog : public BaseDialog
{
    Q_OBJECT
public:
    QUrl layout() const override { return {}; }
};

using Result = DialogResponse::DialogActionResult;

std::shared_ptr<std::optional<Result>> show(const std::shared_ptr<BaseDialog> &dialog)
{
    auto result = std::make_shared<std::optional<Result>>();
    launch(nullptr, "show", [=]() -> QCoro::Task<> { *result = co_await Navigator::instance().showDialog(dialog); });
    return result;
}
}

class NavigatorTest : public testing::Test
{
protected:
    ~NavigatorTest() override
    {
        navigator.closeAll();
        journal.clear();
    }
    Navigator &navigator = Navigator::instance();
};

TEST_F(NavigatorTest, PagesAppearAgainWhenTheOneAboveCloses)
{
    EXPECT_TRUE(navigator.push(std::make_shared<FirstPage>()));
    EXPECT_FALSE(navigator.push(std::make_shared<FirstPage>())) << "the newest page is of this type already";
    const auto second = std::make_shared<SecondPage>();
    EXPECT_TRUE(navigator.pushModal(second));
    EXPECT_EQ(journal.take(), "first+ first- second+");

    second->stays = true;
    navigator.back();
    EXPECT_EQ(navigator.current(), second.get());
    second->stays = false;
    navigator.back();
    EXPECT_EQ(journal.take(), "first+ second closed");
    navigator.back();
    EXPECT_EQ(navigator.rowCount(), 1) << "the last page stays";
}

TEST_F(NavigatorTest, PageThatLoadsDuringALogOutDoesNotOpen)
{
    static std::optional<Answer<bool>> answer;
    struct SlowPage : SecondPage {
        QCoro::Task<> load() override { co_await *answer; }
    };
    static const PageEntry entry("SlowPage", [](const QVariantMap &) { return std::make_shared<SlowPage>(); });
    navigator.push(std::make_shared<FirstPage>());
    for (const bool logsOut : {false, true}) {
        answer.emplace(false);
        auto server = answer->giver();
        std::optional<std::shared_ptr<Page>> opened;
        launch(nullptr, "tile", [&]() -> QCoro::Task<> { opened = co_await navigator.open("SlowPage"); });
        if (logsOut)
            navigator.setRoot(std::make_shared<FirstPage>());
        server.give(true);
        ASSERT_TRUE(eventually([&] { return opened.has_value(); }));
        EXPECT_EQ(*opened == nullptr, logsOut);
        EXPECT_EQ(navigator.pages().size(), logsOut ? 1 : 2);
        navigator.setRoot(std::make_shared<FirstPage>());
    }
}

TEST_F(NavigatorTest, PageThatLoadsCanBeLeft)
{
    struct StuckPage : SecondPage {
        QCoro::Task<> load() override
        {
            for (int i = 0; i < 2; ++i) {
                Answer<bool> server(false);
                const Wait wait([giver = server.giver()] { giver.give(true); });
                co_await server;
                co_await Dialogs::instance().showError("The server did not answer.");
            }
        }
    };
    static const PageEntry entry("StuckPage", [](const QVariantMap &) { return std::make_shared<StuckPage>(); });
    navigator.push(std::make_shared<FirstPage>());
    navigator.push(std::make_shared<SecondPage>());
    bool wasOpened = true;
    bool hasEnded = false;
    launch(nullptr, "tile", [&]() -> QCoro::Task<> {
        wasOpened = co_await navigator.open("StuckPage") != nullptr;
        hasEnded = true;
    });
    navigator.back();
    ASSERT_TRUE(eventually([&] { return hasEnded; }));
    EXPECT_FALSE(wasOpened);
    EXPECT_FALSE(Dialogs::instance().current()) << "nothing is told of a page that nobody wants";
    EXPECT_EQ(navigator.pages().size(), 2);
    navigator.back();
    EXPECT_EQ(navigator.pages().size(), 1) << "back leads back again";
}

TEST_F(NavigatorTest, PageOpenedUnderADialogLiesUnderIt)
{
    navigator.push(std::make_shared<FirstPage>());
    const auto dialog = std::make_shared<TestDialog>();
    const auto result = show(dialog);
    navigator.push(std::make_shared<SecondPage>());
    EXPECT_EQ(navigator.current(), dialog.get());
    EXPECT_TRUE(navigator.isOpen<SecondPage>());
}

TEST_F(NavigatorTest, EveryDialogAnswersHoweverItEnds)
{
    navigator.push(std::make_shared<FirstPage>());
    const auto lower = std::make_shared<TestDialog>();
    const auto upper = std::make_shared<TestDialog>();
    const auto lowerResult = show(lower);
    const auto upperResult = show(upper);

    bool stays = true;
    QObject::connect(
        lower.get(), &BaseDialog::OnDialogClosing, [&](DialogClosingEventArgs *args) { args->Cancel = stays; });
    lower->HandlePrimaryButtonTapped();
    EXPECT_TRUE(navigator.isModal(lower.get())) << "a closing handler may keep it open";
    stays = false;
    lower->HandlePrimaryButtonTapped();
    EXPECT_TRUE(eventually([&] { return lowerResult->has_value(); }));
    EXPECT_EQ(**lowerResult, DialogResponse::OK);
    EXPECT_EQ(navigator.current(), upper.get()) << "a dialog closes itself, not the top page";

    navigator.setRoot(std::make_shared<SecondPage>());
    EXPECT_TRUE(eventually([&] { return upperResult->has_value(); }));
    EXPECT_EQ(**upperResult, DialogResponse::Closed);

    const auto dismissed = show(std::make_shared<TestDialog>());
    navigator.back();
    EXPECT_TRUE(eventually([&] { return dismissed->has_value(); }));
    EXPECT_EQ(**dismissed, DialogResponse::Closed);
}

TEST(Dialogs, AlertsWaitTheirTurnAndEachAnswersItsOwnWaiter)
{
    Dialogs &dialogs = Dialogs::instance();
    QStringList ended;
    for (const char *text : {"one", "two"})
        launch(nullptr, text, [&, text = QString::fromLatin1(text)]() -> QCoro::Task<> {
            ended << text + (co_await dialogs.confirm(text) ? u'+' : u'-');
        });
    ASSERT_TRUE(dialogs.current());
    EXPECT_EQ(dialogs.current()->message, "one");
    dialogs.current()->confirm();
    EXPECT_EQ(dialogs.current()->message, "two");
    dialogs.closeAll();
    EXPECT_EQ(dialogs.current(), nullptr);
    EXPECT_TRUE(eventually([&] { return ended.size() == 2; }));
    EXPECT_EQ(ended, QStringList({"one+", "two-"}));
}

TEST(Dialogs, LeavingAQuestionTakesNeitherOfItsWays)
{
    Dialogs &dialogs = Dialogs::instance();
    QList<std::optional<bool>> ways;
    for (int i = 0; i < 4; ++i)
        launch(nullptr, "choose", [&]() -> QCoro::Task<> {
            ways << co_await dialogs.choose("Which pallet is it?", {}, "Source", "Destination");
        });
    dialogs.current()->confirm();
    dialogs.current()->refuse();
    dialogs.current()->cancel();
    dialogs.closeAll();
    EXPECT_TRUE(eventually([&] { return ways.size() == 4; }));
    EXPECT_EQ(ways, (QList<std::optional<bool>>{true, false, {}, {}}));
}

TEST(Dialogs, CancelledPromptDiffersFromAnEmptyAnswer)
{
    QList<std::optional<QString>> typed;
    for (int i = 0; i < 2; ++i)
        launch(nullptr, "prompt", [&]() -> QCoro::Task<> {
            typed << co_await Dialogs::instance().prompt({}, "Enter Bin Lot", DialogRequest::NumberEntry);
        });
    Dialogs::instance().current()->confirm(QString());
    Dialogs::instance().current()->cancel();
    EXPECT_TRUE(eventually([&] { return typed.size() == 2; }));
    EXPECT_TRUE(typed[0].has_value() && typed[0]->isEmpty());
    EXPECT_FALSE(typed[1].has_value());
}

TEST(Dialogs, BusyMessagesNest)
{
    Dialogs &dialogs = Dialogs::instance();
    BusyMessage outer("Signing in");
    {
        BusyMessage inner("Masterdata");
        outer.setText("Almost done");
        EXPECT_EQ(dialogs.busyText(), "Masterdata");
        inner.close();
        EXPECT_EQ(dialogs.busyText(), "Almost done");
    }
    outer.close();
    outer.close();
    EXPECT_TRUE(dialogs.busyText().isEmpty());
}

TEST(Dialogs, TimerOfAClosedNoticeLeavesTheNextOneAlone)
{
    Dialogs &dialogs = Dialogs::instance();
    dialogs.showToast("Saved.", std::chrono::milliseconds(30));
    dialogs.notice()->dismiss();
    dialogs.showSnackbar("Destination pallet is now full. Saving...");
    const Notice *next = dialogs.notice();
    QTest::qWait(60);
    EXPECT_EQ(dialogs.notice(), next);
    dialogs.notice()->dismiss();
    EXPECT_EQ(dialogs.notice(), nullptr);
}

#include "NavigatorTest.moc"
