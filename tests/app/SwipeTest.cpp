#include "core/pages/Navigator.h"
#include "support/Fingers.h"
#include "support/Shell.h"

#include <gtest/gtest.h>

namespace
{
struct SwipePage : Page {
    QUrl layout() const override { return QUrl::fromLocalFile(TEST_FOLDER "/SwipePage.qml"); }
};
}

TEST(Swipe, OfAFingerBringsTheActionsOfARow)
{
    Shell shell;
    Navigator::instance().show(std::make_shared<SwipePage>());
    ASSERT_TRUE(shell.waitForPage());
    Fingers(shell.window()).drag({400, 60}, {100, 60});
    EXPECT_GT(shell.currentView()->property("swipeOffset").toReal(), 0);
    EXPECT_EQ(shell.warnings(), QString());
    Navigator::instance().closeAll();
}
