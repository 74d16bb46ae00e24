#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "design/inputs/SecondTapGuard.h"
#include "support/Eventually.h"
#include "support/Fingers.h"
#include "support/Shell.h"

#include <gtest/gtest.h>

#include <array>

using namespace std::chrono_literals;

namespace
{
struct TapPage : Page {
    QUrl layout() const override { return QUrl::fromLocalFile(TEST_FOLDER "/TapPage.qml"); }
};

struct TapShell : Shell {
    TapShell() { open(); }
    ~TapShell() { Navigator::instance().closeAll(); }

    void open() { Navigator::instance().show(std::make_shared<TapPage>()); }
    int taps(const char *what = "taps") const { return currentView()->property(what).toInt(); }
};

const QPoint spot(240, 400);
}

TEST(SecondTap, DoesNotReachThePageThatHasComeUp)
{
    TapShell shell;
    shell.tapAt(spot);
    shell.open();
    shell.tapAgain();
    EXPECT_EQ(shell.taps(), 0);
    shell.tapAt(spot);
    EXPECT_EQ(shell.taps(), 1);

    Navigator::instance().back();
    shell.tapAgain();
    EXPECT_EQ(shell.taps(), 1) << "that of the tap which opened the other page";

    shell.tapAt(spot);
    Navigator::instance().setRoot(std::make_shared<TapPage>()); // as after a sign-in
    shell.tapAgain();
    EXPECT_EQ(shell.taps(), 0);
}

TEST(SecondTap, DoesNotReachAPopup)
{
    TapShell shell;
    shell.tapAt(spot);
    shell.currentView()->setProperty("hasPopup", true);
    shell.tapAgain();
    EXPECT_EQ(shell.taps("popupTaps"), 0);
    shell.tapAt(spot);
    EXPECT_EQ(shell.taps("popupTaps"), 1);
    EXPECT_EQ(shell.warnings(), QString());
}

TEST(SecondTap, LeavesAListOpenAndDoesNotPassIt)
{
    TapShell shell;
    const QQuickItem *site = shell.find("site");
    shell.tap("site");
    ASSERT_TRUE(site->property("isOpen").toBool());
    shell.tapAgain();
    EXPECT_TRUE(site->property("isOpen").toBool());

    (void)shell.window()->grabWindow(); // which makes the rows
    const QPointF firstRow = site->mapToScene({20, site->height() + 25});
    shell.tapAt(firstRow.toPoint());
    EXPECT_EQ(site->property("value"), "HARB");
    EXPECT_FALSE(site->property("isOpen").toBool());
    shell.tapAgain();
    EXPECT_EQ(shell.taps(), 0) << "the button lies where the row was";
    shell.tapAgain(std::chrono::milliseconds(500));
    EXPECT_EQ(shell.taps(), 1) << "nobody's glove is that slow";
    EXPECT_EQ(shell.warnings(), QString());
}

TEST(SecondTap, LeavesAListOpenThatCameOfATapOnItsCaption)
{
    TapShell shell;
    const QQuickItem *frame = shell.find("coolstore");
    for (const qreal y : {8.0, 16.0}) { // the caption, and what is still within a finger's reach of the box
        shell.tapAt(frame->mapToScene({60, y}).toPoint());
        EXPECT_TRUE(shell.find("coolstoreChoice")->property("isOpen").toBool()) << y;
        shell.tapAgain();
        EXPECT_TRUE(shell.find("coolstoreChoice")->property("isOpen").toBool()) << y;
        shell.tapAt(QPoint(240, 700));
        EXPECT_FALSE(shell.find("coolstoreChoice")->property("isOpen").toBool()) << y;
    }
    EXPECT_EQ(shell.warnings(), QString());
}

TEST(SecondTap, DoesNotReachWhatLiesUnderANotice)
{
    TapShell shell;
    for (const char *word : {"", "View"}) {
        Dialogs::instance().showSnackbar(
            "Saved", word, [] {}, 5s, !*word);
        (void)shell.window()->grabWindow();
        const QQuickItem *notice = shell.findAnywhere("notice");
        shell.tapAt(notice->mapToScene({notice->width() - 24, notice->height() / 2}).toPoint());
        EXPECT_FALSE(notice->isVisible()) << word;
        shell.tapAgain();
        EXPECT_EQ(shell.taps(), 0) << word;
    }
}

TEST(SecondTap, AnswersNoQuestion)
{
    TapShell shell;
    int answers = 0;
    const auto ask = [&] {
        launch(nullptr, "ask", [&]() -> QCoro::Task<> { answers += co_await Dialogs::instance().confirm("Delete?"); });
        (void)shell.window()->grabWindow();
    };
    ask();
    shell.tap(shell.findAnywhere("confirm")); // where the next one will be
    ASSERT_TRUE(eventually([&] { return answers == 1; }));

    ask();
    ask();
    shell.tapAgain();
    EXPECT_EQ(answers, 1);
    shell.tap(shell.findAnywhere("confirm"));
    ASSERT_TRUE(eventually([&] { return answers == 2; }));
    shell.tapAgain();
    QCoreApplication::processEvents();
    EXPECT_EQ(answers, 2) << "the next question has taken the place of the one before";
    shell.tap(shell.findAnywhere("confirm"));
    EXPECT_TRUE(eventually([&] { return answers == 3; }));

    ask();
    shell.type("10000001");
    shell.tapAgain();
    EXPECT_TRUE(eventually([&] { return answers == 4; })) << "a glove doesn't scan between its taps";
}

TEST(SecondTap, OfAFingerCountsUnlessAListHasComeUp)
{
    TapShell shell;
    Fingers fingers(shell.window());
    for (int tap = 0; tap < 5; ++tap)
        fingers.tap(spot);
    EXPECT_EQ(shell.taps(), 5);

    const QQuickItem *site = shell.find("site");
    const auto placeOf = [&](int row) { return site->mapToScene({20, site->height() + 44 * row + 25}).toPoint(); };
    fingers.tap(site->mapToScene({20, 20}).toPoint());
    (void)shell.window()->grabWindow(); // which makes the rows
    QTest::qWait(SecondTapGuard::usualMs);
    fingers.tap(placeOf(1));
    EXPECT_EQ(site->property("value"), "HILL");
    fingers.tap(placeOf(1));
    EXPECT_EQ(shell.taps(), 5) << "the button lies where the row was";
}

TEST(SecondTap, IsKnownWhileAThumbRestsOnTheScreen)
{
    TapShell shell;
    Fingers fingers(shell.window());
    fingers.rest({5, 790});
    fingers.tapBesideThumb(spot);
    fingers.tapBesideThumb(spot);
    EXPECT_EQ(shell.taps(), 2);
    shell.open();
    fingers.tapBesideThumb(spot);
    EXPECT_EQ(shell.taps(), 0);
    fingers.tapBesideThumb({100, 600});
    EXPECT_EQ(shell.taps(), 1) << "another place";
}

TEST(SecondTap, DoesNotReachWhatTheOnScreenKeyboardHasCovered)
{
    TapShell shell;
    shell.tapAt(spot);
    QWindow keyboard;
    keyboard.setGeometry(shell.window()->geometry());
    keyboard.show();
    QTest::mouseClick(&keyboard, Qt::LeftButton, {}, spot);
    keyboard.close();
    shell.tapAgain();
    EXPECT_EQ(shell.taps(), 1);
    shell.tapAt(spot);
    EXPECT_EQ(shell.taps(), 2);
}

TEST(SecondTap, OfAFingerIsKnownBehindPagesThatHaveClosed)
{
    TapShell shell;
    Fingers fingers(shell.window());
    fingers.tap({240, 700});
    {
        std::array<SecondTapGuard, 9> ofClosedPages;
        for (SecondTapGuard &guard : ofClosedPages)
            guard.setParentItem(shell.window()->contentItem());
    }
    fingers.tap(spot);
    shell.open();
    fingers.tap(spot);
    EXPECT_EQ(shell.taps(), 0);
}

TEST(SlowTap, IsATapWhereNothingIsHeld)
{
    TapShell shell;
    const QPoint caption = shell.find("coolstore")->mapToScene({60, 8}).toPoint();
    QTest::mousePress(shell.window(), Qt::LeftButton, {}, caption);
    QTest::lastMouseTimestamp += 1000;
    QTest::mouseRelease(shell.window(), Qt::LeftButton, {}, caption);
    EXPECT_TRUE(shell.find("coolstoreChoice")->property("isOpen").toBool());
}

TEST(OnScreenKeyboard, GetsTheTapThatQtGivesToTheWindowOfAThumb)
{
    TapShell shell;
    struct Keyboard : QWindow {
        int taps = 0;
        void mouseReleaseEvent(QMouseEvent *) override { ++taps; }
    } keyboard;
    keyboard.setFlag(Qt::WindowDoesNotAcceptFocus);
    keyboard.setGeometry({shell.window()->mapToGlobal(QPoint(0, 500)), QSize(480, 300)});
    keyboard.show();
    Fingers fingers(shell.window());
    fingers.rest({5, 100});
    fingers.tapBesideThumb({240, 600});
    EXPECT_EQ(keyboard.taps, 1);
    EXPECT_EQ(shell.taps(), 0);
    fingers.tapBesideThumb(spot);
    EXPECT_EQ(shell.taps(), 1);
}
