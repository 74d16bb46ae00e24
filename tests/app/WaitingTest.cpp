#include "core/dialogs/Waits.h"
#include "core/pages/Navigator.h"
#include "design/dialogs/NotificationDialog.h"
#include "device/Notices.h"
#include "support/Eventually.h"
#include "support/Shell.h"

#include <gtest/gtest.h>

#include <QElapsedTimer>
#include <QLoggingCategory>
#include <QRegularExpression>
#include <QScopedValueRollback>
#include <QSignalSpy>
#include <QTest>

namespace
{
class BusyPage : public Page
{
public:
    QUrl layout() const override { return QUrl::fromLocalFile(TEST_FOLDER "/BusyPage.qml"); }
};

/// The window with a page whose title bar says that something is being done.
struct BusyShell : Shell {
    BusyShell()
    {
        Navigator::instance().push(std::make_shared<BusyPage>());
        EXPECT_TRUE(waitForPage());
    }
    ~BusyShell()
    {
        Dialogs::instance().closeAll();
        Dialogs::instance().dismissNotices();
        Navigator::instance().closeAll();
        EXPECT_EQ(warnings(), QString());
    }

    void showPopup(bool isOpen) { find("holds")->setProperty("open", isOpen); }

    /// A notice, and where its word stands.
    QPoint offerUndo(bool &wasUndone)
    {
        Dialogs::instance().showSnackbar(
            "Saved.", "Undo", [&] { wasUndone = true; }, std::chrono::minutes(1));
        (void)window()->grabWindow();
        const QQuickItem *notice = findAnywhere("notice");
        return notice->mapToScene({notice->width() - 80, notice->height() / 2}).toPoint();
    }
    static void alert()
    {
        launch(nullptr, "alert", [] { return Dialogs::instance().showError("No such pallet."); });
    }
    bool keepsDrawing()
    {
        const QSignalSpy frames(window(), &QQuickWindow::frameSwapped);
        return eventually([&] { return frames.size() >= 5; });
    }
    bool comesToRest()
    {
        QElapsedTimer sinceFrame;
        sinceFrame.start();
        const QObject listener;
        QObject::connect(window(), &QQuickWindow::frameSwapped, &listener, [&] { sinceFrame.restart(); });
        return eventually([&] { return sinceFrame.hasExpired(300); });
    }
};
}

TEST(Waiting, NothingMovesUnderWhatWaitsForTheOperator)
{
    BusyShell shell;
    {
        const BusyMessage busy("Retrieving pallet data, please wait...");
        EXPECT_TRUE(shell.keepsDrawing());
        shell.alert();
        EXPECT_TRUE(shell.comesToRest()) << "under an alert";
        shell.tap(shell.findAnywhere("confirm"));
        EXPECT_TRUE(shell.keepsDrawing());
    }
    shell.showPopup(true);
    EXPECT_TRUE(shell.comesToRest()) << "under a popup";
    shell.find("holds")->setProperty("busy", true);
    EXPECT_TRUE(shell.keepsDrawing()) << "the popup's own spinner";
    Navigator::instance().push(std::make_shared<NotificationDialog>("Sent", "All bins were received.", "Ok"));
    EXPECT_TRUE(shell.comesToRest()) << "under a dialog";
}

TEST(Waiting, TurningSpinnerRepaintsOnlyItself)
{
    BusyShell shell;
    const BusyMessage busy("Retrieving pallet data, please wait...");
    ASSERT_TRUE(shell.keepsDrawing());

    // The renderer tells what it has painted only to its log.
    static QStringList log;
    const QtMessageHandler usual
        = qInstallMessageHandler([](QtMsgType, const QMessageLogContext &, const QString &text) { log << text; });
    QLoggingCategory::setFilterRules("qt.scenegraph.softwarecontext.renderer.debug=true");
    EXPECT_TRUE(shell.keepsDrawing());
    QLoggingCategory::setFilterRules({});
    qInstallMessageHandler(usual);

    int painted = 0;
    for (const QString &frame : std::exchange(log, {})) {
        // Where there are several parts, their bounds come first.
        const QString parts = frame.mid(qMax(0, frame.indexOf(u'[')));
        for (const QRegularExpressionMatch &part : QRegularExpression(R"((\d+)x(\d+))").globalMatch(parts)) {
            ++painted;
            EXPECT_LT(part.captured(1).toInt() * part.captured(2).toInt(), 80 * 80) << frame.toStdString();
        }
    }
    EXPECT_GT(painted, 0);
}

TEST(Waiting, LongWaitEndsWithItsButtonOrWithEscape)
{
    BusyShell shell;
    const QScopedValueRollback patience(Waits::Patience);
    const auto pressEscape = [&] { QTest::keyClick(shell.window(), Qt::Key_Escape); };
    for (const bool byButton : {true, false}) {
        Waits::Patience = std::chrono::minutes(1);
        const BusyMessage busy("Saving, please wait...");
        int stops = 0;
        const Wait answer([&] { ++stops; });
        pressEscape();
        EXPECT_EQ(stops, 0) << "nobody has waited for long";
        EXPECT_FALSE(shell.findAnywhere("stopWaiting"));

        Waits::Patience = std::chrono::milliseconds(1);
        const Wait next([] {});
        ASSERT_TRUE(eventually([&] { return shell.findAnywhere("stopWaiting"); }));
        shell.picture("waiting-for-long");
        if (byButton)
            shell.tap(shell.findAnywhere("stopWaiting"));
        else
            pressEscape();
        EXPECT_EQ(stops, 1);
        EXPECT_TRUE(answer.wasStopped());
    }
    EXPECT_EQ(Navigator::instance().pages().size(), 1) << "Escape did nothing else";
}

TEST(Waiting, NoticesStandTogetherUntilAnAlertComes)
{
    BusyShell shell;
    const auto shown = [&] {
        QStringList texts;
        for (const QQuickItem *row : shell.findAnywhere("notices")->childItems())
            if (!row->childItems().isEmpty()) // or it is the repeater
                texts << row->childItems().first()->property("text").toString();
        return texts.join('|');
    };
    for (const char *text : {"Pallet Card", "Grower Summary", "Base Label", "Pallet Card"})
        Dialogs::instance().showSnackbar(text);
    EXPECT_EQ(shown(), "Grower Summary|Base Label|Pallet Card") << "one that comes again is new again";
    for (const char *text : {"Corner Board", "Saved"})
        Dialogs::instance().showSnackbar(text);
    EXPECT_EQ(shown(), "Base Label|Pallet Card|Corner Board|Saved") << "no queue of old ones";
    shell.picture("notices");
    shell.alert();
    EXPECT_FALSE(Dialogs::instance().notice());
    EXPECT_EQ(shown(), QString());
}

TEST(Waiting, NoPageOpensBeneathTheNoticeThatItsLabelIsNotUsed)
{
    BusyShell shell;
    const auto notices = [] { return Dialogs::instance().notices()->count(); };
    Utils::ShowSnackbar("Saved.");
    Utils::TellUnusedScan("10000001");
    ASSERT_EQ(notices(), 2);
    Navigator::instance().show(std::make_shared<BusyPage>());
    EXPECT_EQ(notices(), 1);
    {
        const Waits::Loading page;
        Utils::TellUnusedScan("10000001");
    }
    Navigator::instance().show(std::make_shared<BusyPage>());
    EXPECT_EQ(notices(), 2) << "it came too early for the page";
}

TEST(Waiting, NoticeHidesNoIconThatCanBeTapped)
{
    BusyShell shell;
    QQuickItem *icon = shell.find("refresh");
    icon->setVisible(true);
    Dialogs::instance().showSnackbar("Location transaction successfully saved.");
    (void)shell.window()->grabWindow();
    const auto place = [](const QQuickItem *item) { return item->mapRectToScene(item->boundingRect()); };
    const QQuickItem *notice = shell.findAnywhere("notice");
    ASSERT_TRUE(notice->isVisible());
    EXPECT_FALSE(place(notice).intersects(place(icon)));
}

TEST(Waiting, NoticeOverAPageThatScrollsTakesAClickOnItsWord)
{
    BusyShell shell;
    bool wasUndone = false;
    shell.tapAt(shell.offerUndo(wasUndone));
    EXPECT_TRUE(wasUndone);
}

TEST(Waiting, NoticeNeitherHidesAPopupsButtonNorTakesItsTap)
{
    BusyShell shell;
    bool wasUndone = false;
    const QPoint undo = shell.offerUndo(wasUndone);

    shell.showPopup(true);
    (void)shell.window()->grabWindow();
    const QQuickItem *notice = shell.findAnywhere("notice");
    EXPECT_FALSE(notice->contains(notice->mapFromScene(undo)));
    shell.tapAt(undo);
    EXPECT_FALSE(wasUndone);
    EXPECT_FALSE(shell.find("holds")->property("open").toBool()) << "the popup's button stands there";

    (void)shell.window()->grabWindow();
    shell.tapAt(undo);
    EXPECT_TRUE(wasUndone);
}
