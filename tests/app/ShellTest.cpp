#include "support/Shell.h"
#include "core/dialogs/Dialogs.h"
#include "core/pages/BaseViewModel.h"
#include "core/pages/Navigator.h"
#include "design/atoms/ControlType.h"
#include "design/dialogs/NotificationDialog.h"
#include "device/ScanControl.h"
#include "settings/Settings.h"
#include "support/Eventually.h"

#include <gtest/gtest.h>

#include <QTest>

namespace
{
struct WedgeShell : Shell {
    WedgeShell()
    {
        Settings::setScannerType(Scanner::Wedge);
        ScanControl::instance().add(&receiver, [this](const QString &text) {
            scans << text;
            return true;
        });
    }
    ~WedgeShell() { Navigator::instance().closeAll(); }

    QObject receiver;
    QStringList scans;
};
}

TEST(Shell, ScanDoesNotAnswerAnOpenQuestion)
{
    WedgeShell shell;
    std::optional<bool> answer;
    launch(
        nullptr, "ask", [&]() -> QCoro::Task<> { answer = co_await Dialogs::instance().confirm("Empty the batch?"); });
    ASSERT_TRUE(eventually([&] { return shell.findAnywhere("confirm") != nullptr; }));

    shell.scan("12345678");
    EXPECT_EQ(shell.scans, QStringList("12345678"));
    EXPECT_FALSE(answer);

    shell.tap(shell.findAnywhere("confirm"));
    EXPECT_TRUE(eventually([&] { return answer.has_value(); }));
    EXPECT_TRUE(*answer);
    EXPECT_EQ(shell.warnings(), QString());
}

TEST(Shell, PromptTakesWhatIsTyped)
{
    WedgeShell shell;
    std::optional<QString> answer;
    launch(nullptr, "ask", [&]() -> QCoro::Task<> {
        answer = co_await Dialogs::instance().prompt({}, "Enter Bin Lot", DialogRequest::NumberEntry);
    });
    ASSERT_TRUE(eventually([&] { return shell.findAnywhere("confirm") != nullptr; }));
    shell.type("42");
    EXPECT_TRUE(eventually([&] { return answer.has_value(); }));
    EXPECT_EQ(*answer, "42");
    EXPECT_EQ(shell.warnings(), QString());
}

TEST(Shell, PromptShowsItsEntryAndItsButtonsOnALowDisplay)
{
    WedgeShell shell;
    shell.resize({800, 480});
    launch(nullptr, "ask", []() -> QCoro::Task<> {
        co_await Dialogs::instance().prompt("Enter Bin Lot", {}, DialogRequest::NumberEntry);
    });
    ASSERT_TRUE(eventually([&] { return shell.findAnywhere("confirm") != nullptr; }));
    shell.raiseKeyboard(250);
    const auto isInSight = [&](const QQuickItem *item) {
        const QRectF place = item->mapRectToScene({{}, item->size()});
        return item->height() >= 40 && place.top() >= 0 && place.bottom() <= 230;
    };
    EXPECT_TRUE(eventually(
        [&] { return isInSight(shell.window()->activeFocusItem()) && isInSight(shell.findAnywhere("confirm")); }));
}

TEST(Shell, DialogTakesAllTapsAndAnswers)
{
    WedgeShell shell;
    std::optional<int> answer;
    launch(nullptr, "show", [&]() -> QCoro::Task<> {
        answer = co_await Navigator::instance().showDialog(
            std::make_shared<NotificationDialog>("Sent", "All bins were received.", "Ok"));
    });
    ASSERT_TRUE(shell.waitForPage());
    shell.tapAt({5, 5});
    EXPECT_FALSE(answer);
    QTest::keyClick(shell.window(), Qt::Key_Escape);
    EXPECT_TRUE(eventually([&] { return answer.has_value(); }));
    EXPECT_EQ(*answer, DialogResponse::Closed);
    EXPECT_EQ(shell.warnings(), QString());
}

TEST(Shell, ButtonThatDropsWorkIsRed)
{
    WedgeShell shell;
    const auto viewModel = std::make_shared<BaseViewModel>();
    viewModel->setIsDirty(true);
    const std::pair<bool, std::function<QCoro::Task<bool>()>> questions[] = {
        {true, [&] { return viewModel->AskToCancel(); }},
        {false, [] { return Dialogs::instance().confirm("Send it?"); }},
        {true, [&] { return viewModel->AskToGoOnWith("pallet 10000001"); }},
    };
    for (const auto &[isRed, ask] : questions) {
        launch(nullptr, "ask", [ask]() -> QCoro::Task<> { co_await ask(); });
        ASSERT_TRUE(eventually([&] { return shell.findAnywhere("confirm") != nullptr; }));
        const auto type = shell.findAnywhere("confirm")->property("buttonType").value<ControlType::JexButtonType>();
        EXPECT_EQ(type == ControlType::JexButtonType::Delete, isRed);
        Dialogs::instance().closeAll();
        EXPECT_TRUE(eventually([&] { return shell.findAnywhere("confirm") == nullptr; }));
    }
}
