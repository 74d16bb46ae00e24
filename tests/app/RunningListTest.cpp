#include "core/pages/Navigator.h"
#include "support/Eventually.h"
#include "support/Fingers.h"
#include "support/Shell.h"

#include <gtest/gtest.h>

#include <QStyleHints>

namespace
{
struct RunningListPage : Page {
    QUrl layout() const override { return QUrl::fromLocalFile(TEST_FOLDER "/RunningListPage.qml"); }
};
}

TEST(RunningList, IsStoppedByATapThatPressesNothingOnIt)
{
    Shell shell;
    Navigator::instance().show(std::make_shared<RunningListPage>());
    ASSERT_TRUE(shell.waitForPage());
    Fingers fingers(shell.window());
    QQuickItem *list = shell.find("list");
    const auto top = [&] { return list->property("contentY").toReal(); };
    const auto runs = [&] { return list->property("verticalVelocity").toReal() > 150; };
    const auto push = [&] { return QMetaObject::invokeMethod(list, "flick", Q_ARG(qreal, 0), Q_ARG(qreal, -200)); };
    const auto tapsAt = [&](QPoint point) {
        const int before = shell.currentView()->property("taps").toInt();
        fingers.tap(point);
        return shell.currentView()->property("taps").toInt() - before;
    };
    for (const int column : {50, 150, 250, 350}) {
        SCOPED_TRACE(column);
        list->setProperty("contentY", 0);
        ASSERT_TRUE(push() && eventually(runs));
        EXPECT_EQ(tapsAt({column, 540}), 1) << "the button above the list";
        EXPECT_TRUE(runs());
        const qreal before = top();
        fingers.drag({column, 450}, {column, 50});
        EXPECT_GT(top(), before + 300) << "pushed on";
        ASSERT_TRUE(push() && eventually(runs));
        EXPECT_EQ(tapsAt({column, 300}), 0);
        EXPECT_FALSE(list->property("moving").toBool());
        QTest::qWait(QGuiApplication::styleHints()->mouseDoubleClickInterval());
        EXPECT_EQ(tapsAt({column, 300}), 1) << "at rest";
    }
    EXPECT_EQ(shell.warnings(), QString());
    Navigator::instance().closeAll();
}
