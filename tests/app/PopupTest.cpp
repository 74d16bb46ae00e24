#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "design/dialogs/NotificationDialog.h"
#include "design/flyouts/JexGenericFlyout.h"
#include "support/Eventually.h"
#include "support/Shell.h"

#include <gtest/gtest.h>

#include <QTest>

namespace
{
class PopupPage : public Page
{
public:
    QUrl layout() const override { return QUrl::fromLocalFile(TEST_FOLDER "/PopupPage.qml"); }
    bool backPressed() override { return wasLeft = true; }
    bool wasLeft = false;
};

struct PopupShell : Shell {
    PopupShell()
    {
        Navigator::instance().push(page);
        (void)eventually([this] { return popupHasFocus(); });
    }
    ~PopupShell() { Navigator::instance().closeAll(); }
    bool popupHasFocus() const
    {
        for (const QQuickItem *item = window()->activeFocusItem(); item; item = item->parentItem())
            if (item->inherits("QQuickFocusScope") && item->property("isOpen").toBool())
                return true;
        return false;
    }

    std::shared_ptr<PopupPage> page = std::make_shared<PopupPage>();
};
}

TEST(Popup, AlertsAndDialogsLieAboveIt)
{
    PopupShell shell;
    ASSERT_TRUE(shell.popupHasFocus());
    std::optional<bool> answer;
    launch(nullptr, "ask",
        [&]() -> QCoro::Task<> { answer = co_await Dialogs::instance().confirm("Save without a reason?"); });
    shell.tap(shell.findAnywhere("confirm"));
    EXPECT_TRUE(eventually([&] { return answer.has_value(); }));
    EXPECT_TRUE(eventually([&] { return shell.popupHasFocus(); })) << "typing goes on where it was";

    std::optional<int> response;
    launch(nullptr, "show", [&]() -> QCoro::Task<> {
        response = co_await Navigator::instance().showDialog(
            std::make_shared<NotificationDialog>(QString(), "Saved.", "Ok"));
    });
    ASSERT_TRUE(eventually([&] { return shell.find("btn_ok"); }));
    shell.tap("btn_ok");
    EXPECT_TRUE(eventually([&] { return response.has_value(); }));
    EXPECT_EQ(*response, DialogResponse::OK);
    EXPECT_TRUE(eventually([&] { return shell.popupHasFocus(); }));

    QTest::keyClick(shell.window(), Qt::Key_Escape);
    EXPECT_FALSE(shell.page->wasLeft) << "the back key belongs to the popup";
    EXPECT_EQ(shell.warnings(), QString());
}

TEST(Popup, MenuAnswersWithTheTappedOptionAndClosesOnlyItself)
{
    PopupShell shell;
    const auto choose = [&](const std::function<void()> &answer) {
        const auto menu = std::make_shared<JexGenericFlyout>("Options",
            QList{std::make_shared<LookupModelBase>(1, "Edit"), std::make_shared<LookupModelBase>(2, "Delete")});
        bool isOver = false;
        launch(nullptr, "menu", [&]() -> QCoro::Task<> {
            co_await Navigator::instance().showDialog(menu);
            isOver = true;
        });
        EXPECT_TRUE(eventually([&] { return shell.find("mi_delete"); }));
        answer();
        EXPECT_TRUE(eventually([&] { return isOver; }));
        EXPECT_EQ(Navigator::instance().current(), shell.page.get());
        return menu->getSelectedItem() ? menu->getSelectedItem()->getLookupKey() : 0;
    };
    EXPECT_EQ(choose([&] {
        const QPointF finger = shell.find("mi_delete")->mapToScene({40, 20});
        QTest::mouseDClick(shell.window(), Qt::LeftButton, {}, finger.toPoint());
    }),
        2);
    EXPECT_EQ(choose([&] { shell.tap("btn_cancel"); }), 0);
    EXPECT_EQ(choose([&] { QTest::keyClick(shell.window(), Qt::Key_Escape); }), 0);
    EXPECT_FALSE(shell.page->wasLeft);
    EXPECT_EQ(shell.warnings(), QString());
}
