#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "design/dialogs/NotificationDialog.h"
#include "design/dialogs/TextEntryDialog.h"
#include "device/AudioService.h"
#include "device/PasswordService.h"
#include "device/ScanControl.h"
#include "settings/Settings.h"
#include "support/Eventually.h"
#include "support/Fingers.h"
#include "support/Shell.h"
#include "support/Told.h"

#include <gtest/gtest.h>

#include <QStyleHints>
#include <QTest>

using namespace std::chrono_literals;

namespace
{
class KeysPage : public Page
{
    Q_OBJECT

public:
    QUrl layout() const override { return QUrl::fromLocalFile(TEST_FOLDER "/KeysPage.qml"); }
    bool backPressed() override { return ++backPresses; }
    Q_INVOKABLE void refuse() { Dialogs::instance().showError("No such level."); }

    int backPresses = 0;
};

/// A page that takes scans, with an entry of every kind, worked by the window's keys alone.
struct Keys : testing::Test, Shell {
    std::shared_ptr<KeysPage> page = std::make_shared<KeysPage>();
    QQuickItem *view = nullptr;
    QStringList scans;
    QStringList answers;

    Keys()
    {
        Settings::setScannerType(Scanner::Wedge);
        setTimeOfSecondTap(0h);
        ScanControl::instance().add(page.get(), [this](const QString &text) {
            const bool isUsed = !text.startsWith("CONT");
            if (isUsed)
                scans << text;
            return isUsed;
        });
        Navigator::instance().setRoot(page);
        EXPECT_TRUE(waitForPage());
        view = currentView();
        settle();
    }
    ~Keys() override
    {
        EXPECT_EQ(warnings(), QString());
        ScanControl::instance().remove(page.get());
        Navigator::instance().closeAll();
        finishJobs(30s);
        QGuiApplication::styleHints()->setMouseDoubleClickInterval(-1);
    }

    /// Nobody waits until a tap is no second one any more.
    static void setTimeOfSecondTap(std::chrono::milliseconds time)
    {
        QGuiApplication::styleHints()->setMouseDoubleClickInterval(int(time.count()));
    }

    void settle() { (void)window()->grabWindow(); }
    QString lines() const { return view->property("lines").toStringList().join(' '); }
    QString textOf(const char *entry) const { return findAnywhere(entry)->property("text").toString(); }
    bool isOpen(const char *name) const
    {
        return findAnywhere(name)->property("isOpen").toBool() || findAnywhere(name)->property("open").toBool();
    }
    void escape() { QTest::keyClick(window(), Qt::Key_Escape); }
    void tapBeside() { tapAt({475, 770}); }
    void openPopup()
    {
        findAnywhere("popup")->setProperty("open", true);
        settle();
    }
    void tapAnywhere(const char *name)
    {
        settle();
        tap(findAnywhere(name));
    }
    void alert() { Dialogs::instance().showError("No such room."); }
    void dialog()
    {
        launch(nullptr, "dialog", []() -> QCoro::Task<> {
            co_await Navigator::instance().showDialog(std::make_shared<NotificationDialog>("Sent", "All.", "Ok"));
        });
    }
    void noteAnswerOf(std::function<QCoro::Task<std::optional<QString>>()> prompt)
    {
        launch(nullptr, "prompt", [this, prompt]() -> QCoro::Task<> {
            const std::optional<QString> answer = co_await prompt();
            answers << answer.value_or("cancelled");
        });
    }
    void askForPassword()
    {
        noteAnswerOf([] { return PasswordService::ShowPromptPassword(); });
    }
    bool hasAnswers(const QStringList &expected)
    {
        return eventually([&] { return answers == expected; });
    }
};
}

TEST_F(Keys, PasswordReachesItsPromptAlone)
{
    const std::function<void()> circumstances[] = {
        [&] { askForPassword(); },
        [&] { // it has waited behind an alert
            alert();
            askForPassword();
            tapAnywhere("confirm");
        },
        [&] { // the page moves its focus on
            askForPassword();
            find("level")->forceActiveFocus();
        },
        [&] { // a key was brushed just before
            keys("1");
            askForPassword();
        },
        [&] {
            askForPassword();
            tapBeside();
            QTest::keyClick(window(), Qt::Key_Tab);
        },
    };
    for (const auto &arise : circumstances) {
        SCOPED_TRACE(&arise - circumstances);
        answers.clear();
        arise();
        type("apple");
        EXPECT_TRUE(hasAnswers({"apple"}));
        Dialogs::instance().closeAll();
        tapBeside();
    }
    EXPECT_EQ(scans, QStringList());
    EXPECT_EQ(textOf("level"), QString());
}

TEST_F(Keys, EntriesOverThePageKeepTheirLinesAndTheFocus)
{
    openPopup();
    tapAnywhere("remark");
    type("wet");
    type("dry");
    keys("soft");
    QTest::keyClick(window(), Qt::Key_Tab);
    scan("10000001");
    EXPECT_EQ(lines(), "remark:wet remark:dry initials:10000001");
    escape();

    launch(nullptr, "dialog", []() -> QCoro::Task<> {
        co_await Navigator::instance().showDialog(
            std::make_shared<TextEntryDialog>(false, "Truck", "Number", "OK", "Cancel", ""));
    });
    settle();
    findAnywhere("level")->forceActiveFocus();
    type("AB12");
    type("AB13");
    EXPECT_EQ(textOf("textEntry"), "AB13");
    escape();
    EXPECT_EQ(scans, QStringList());
}

TEST_F(Keys, OnScreenKeyboardTypesWhereTheFocusIs)
{
    const QObject *told = nullptr;
    const QObject ear;
    QObject::connect(qGuiApp, &QGuiApplication::focusObjectChanged, &ear, [&](const QObject *focus) { told = focus; });
    const auto isTold = [&] { return told && told == window()->activeFocusItem(); };
    tap("pack");
    alert();
    settle();
    find("level")->forceActiveFocus(); // the page moves its focus on
    EXPECT_TRUE(isTold());
    tapAnywhere("confirm");
    EXPECT_TRUE(eventually([&] { return find("level")->hasActiveFocus(); }));
    EXPECT_TRUE(isTold());
}

TEST_F(Keys, LineThatIsNoAnswerIsAScanAndThePromptStays)
{
    noteAnswerOf([] {
        return Dialogs::instance().prompt(
            "Enter Bin Lot", {}, DialogRequest::NumberEntry, [](const QString &line) { return line.size() == 10; });
    });
    scan("1210006001");
    type("1210006002");
    keys("1702");
    scan("1210006003");
    EXPECT_EQ(scans, QStringList({"1210006001", "1210006002", "1210006003"}));
    tapAnywhere("confirm");
    EXPECT_TRUE(hasAnswers({"1702"})) << "no bin number stays behind in the entry";
}

TEST_F(Keys, LabelIsNoPassword)
{
    QStringList sounds;
    int missedScans = 0;
    AudioService::setPlayer([&](const QUrl &sound) { sounds << sound.fileName(); });
    const QObject ear; // the page may outlive this test
    QObject::connect(&ScanControl::instance(), &ScanControl::missed, &ear, [&] { ++missedScans; });
    Settings::setLocationRoomPrefix("R-");
    askForPassword();
    scan("R-C1");
    keys("app");
    scan("10000001");
    EXPECT_EQ(sounds.size(), 2);
    keys("le\r");
    EXPECT_TRUE(hasAnswers({"apple"}));
    EXPECT_EQ(missedScans, 2);
    EXPECT_EQ(answerNext(),
        (Told{"Scan again",
            "What was scanned while the password was asked for was not taken.\n\nPlease scan it again."}));
    EXPECT_FALSE(Dialogs::instance().current()) << "once is enough";
    for (const char *password : {"berry", "r-tree"}) { // filled in by a password manager
        answers.clear();
        askForPassword();
        scan(password);
        EXPECT_TRUE(hasAnswers({password}));
    }
    answers.clear();
    askForPassword();
    type("20260815");
    EXPECT_TRUE(hasAnswers({"20260815"}));
    EXPECT_EQ(scans, QStringList());
    AudioService::setPlayer([](const QUrl &) {});
}

TEST_F(Keys, ScanIsThePagesWhereverTheCursorStands)
{
    for (const char *entry : {"level", "pack", "notes", "store"}) {
        SCOPED_TRACE(entry);
        scans.clear();
        tap(entry);
        scan("l1");
        tap(entry);
        keys("42");
        scan("r-c1");
        scan("10000001");
        EXPECT_EQ(scans, QStringList({"L1", "R-C1", "10000001"}));
        EXPECT_EQ(textOf(entry), QString(entry) == "store" ? "" : "42");
    }
    EXPECT_EQ(lines(), QString());
    EXPECT_FALSE(isOpen("store"));

    tap("pack"); // whose text is selected again after a scan
    scan("10000002");
    type("7");
    scan("10000003");
    type("8");
    EXPECT_EQ(lines(), "pack:7 pack:8");
}

TEST_F(Keys, LabelThatThePageHasNoUseForGoesWholeIntoTheEntry)
{
    tap("level");
    keys("42");
    scan("CONT10000001");
    tap("pack");
    scan("CONT10000002");
    scan("CONT10000003");
    tap("notes");
    keys("see ");
    scan("CONT4");
    EXPECT_EQ(lines(), "level:CONT10000001 pack:CONT10000002 pack:CONT10000003");
    EXPECT_EQ(textOf("notes").trimmed(), "see CONT4");
    EXPECT_EQ(scans, QStringList());
}

TEST_F(Keys, LabelThatIsTooLongForTheEntryOrNamesNoItemOfTheListIsTold)
{
    QStringList sounds;
    AudioService::setPlayer([&](const QUrl &sound) { sounds << sound.fileName(); });
    tap("reference");
    keys("4711");
    scan("CONT100");
    EXPECT_EQ(textOf("reference"), "4711");
    EXPECT_EQ(sounds.size(), 1);
    scan("CONT10");
    EXPECT_EQ(lines(), "reference:CONT10");
    tap("store");
    scan("CONT10");
    EXPECT_EQ(textOf("store"), "");
    EXPECT_EQ(sounds.size(), 2);
    AudioService::setPlayer([](const QUrl &) {});
}

TEST_F(Keys, ScanIsWholeAtEveryPaceWithAnyKeyLate)
{
    const QString pallet = "1210000003\r";
    for (const int pace : {5, 20, 40, 60}) {
        for (qsizetype late = 1; late < pallet.size(); ++late) {
            SCOPED_TRACE(testing::Message() << pace << " ms, key " << late << " late");
            scans.clear();
            tap("level");
            keys("427");
            pause(400ms); // the hand goes to the trigger
            const Pace ofThisScanner{std::chrono::milliseconds(pace), 5ms};
            keys(pallet.left(late), ofThisScanner);
            pause(200ms);
            keys(pallet.mid(late), ofThisScanner);
            EXPECT_EQ(scans, QStringList("1210000003"));
            EXPECT_EQ(textOf("level"), "427");
        }
    }
}

TEST_F(Keys, ScannerThatPressesReturnTwiceCompletesNothingElse)
{
    tap("pack");
    keys("42");
    pause(500ms);
    keys("10000001\r\r", ofScanner);
    EXPECT_EQ(scans, QStringList("10000001"));
    EXPECT_EQ(lines(), QString());
    pause(300ms);
    keys("\r");
    EXPECT_EQ(lines(), "pack:42");
}

TEST_F(Keys, ScannerThatSendsALineFeedToo)
{
    for (const char *entry : {"level", "pack", "notes"}) {
        SCOPED_TRACE(entry);
        scans.clear();
        tap(entry);
        keys("R-C1\r\nW-B\r\n", ofScanner);
        EXPECT_EQ(scans, QStringList({"R-C1", "W-B"}));
        EXPECT_EQ(textOf(entry), QString());
    }
}

TEST_F(Keys, LightFingersThatTypeLikeAScannerKeepTheirTextApartFromTheNextScan)
{
    tap("level");
    keys("4711", {60ms, 30ms});
    pause(700ms);
    keys("20000007\r", Shell::ofScanner);
    EXPECT_EQ(scans, QStringList("20000007"));
    EXPECT_EQ(textOf("level"), "4711");
}

TEST_F(Keys, KeyThatRepeatsItselfIsNoScannerAndADoubledDigitNoRepetition)
{
    quint64 time = std::chrono::hours(48) / 1ms;
    const auto repeat = [&](const QString &text, int pace, int down) {
        for (const QChar letter : text) {
            for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
                QKeyEvent key(type, QTest::asciiToKey(letter.toLatin1()), Qt::NoModifier, letter, letter == '0');
                key.setTimestamp(type == QEvent::KeyPress ? time : time + down);
                QCoreApplication::sendEvent(window(), &key);
            }
            time += pace;
        }
    };
    tap("level");
    repeat("10000003\r", 2, 1);
    EXPECT_EQ(scans, QStringList("10000003"));
    tap("level");
    time += 1000;
    repeat("0000\r", 33, 33);
    EXPECT_EQ(lines(), "level:0000");
}

TEST_F(Keys, ClosedAlertDoesNotBringTheFocusBack)
{
    tap("level");
    type("wrong");
    ASSERT_TRUE(Dialogs::instance().current());
    tapAnywhere("confirm");
    type("10000002"); // by hand, beside the entries
    EXPECT_EQ(scans, QStringList("10000002"));
}

TEST_F(Keys, EntryThatGetsOrKeepsTheFocusTakesTheNextLineInPlaceOfItsText)
{
    find("level")->setProperty("text", "old");
    tap("room");
    type("CS1");
    type("2");
    tap("docket");
    type("71");
    type("72");
    EXPECT_EQ(lines(), "room:CS1 level:2 docket:71 docket:72");

    view->setProperty("lines", QVariantList());
    tap("pack");
    type("1");
    find("pack")->setProperty("text", "PK01"); // the answer to it
    type("2");
    alert();
    tapAnywhere("confirm");
    keys("3");
    find("pack")->setProperty("text", "PK02"); // an answer in the middle of the next line
    keys("4\r");
    EXPECT_EQ(lines(), "pack:1 pack:2 pack:34");
    EXPECT_EQ(scans, QStringList());
}

TEST_F(Keys, TapBeforeTheNextLineDoesNotAddItToTheLast)
{
    for (const char *entry : {"pack", "docket"}) {
        tap(entry);
        type("1");
        tap(entry);
        type("2");
        alert();
        tapAnywhere("confirm");
        tap(entry);
        type("3");
    }
    EXPECT_EQ(lines(), "pack:1 pack:2 pack:3 docket:1 docket:2 docket:3");
    EXPECT_EQ(scans, QStringList());

    tap("pack");
    type("4");
    scan("10000001"); // the page's: the last line still stands there
    tap("pack");
    type("5");
    EXPECT_TRUE(lines().endsWith("pack:4 pack:5"));

    tap("pack"); // and a later tap sets the cursor, to mend a digit
    tap("pack");
    type("6");
    EXPECT_TRUE(lines().endsWith("pack:56"));

    tap("pack");
    tap("pack");
    scan("10000002"); // which takes the cursor away
    type("7");
    EXPECT_TRUE(lines().endsWith("pack:7"));
}

TEST_F(Keys, WhatAFingerHasTappedIsTypedAnew)
{
    window()->setPosition(0, 30); // as under a title bar
    Fingers fingers(window());
    const auto tapLevel = [&] { fingers.tap(find("level")->mapToScene({40, 20}).toPoint()); };
    const auto tapTwiceAtOnce = [&] {
        setTimeOfSecondTap(1h);
        tapLevel();
        tapLevel();
        setTimeOfSecondTap(0h);
    };
    for (const char *number : {"35", "36"}) {
        tapLevel();
        type(number);
    }
    tapTwiceAtOnce(); // as a glove does
    type("37");
    tapLevel();
    tapLevel(); // sets the cursor
    type("4");
    tapLevel();
    tapTwiceAtOnce(); // sets it, too
    type("5");
    EXPECT_EQ(lines(), "level:35 level:36 level:37 level:374 level:3745");
}

TEST_F(Keys, EntryWithoutAnActionHandsItsLineToThePage)
{
    tap("label");
    type("pk000000000202");
    EXPECT_EQ(scans, QStringList("PK000000000202"));
}

TEST_F(Keys, EntryThatIsTappedBesideOrOutOfSightTakesNoScan)
{
    tap("level");
    keys("7");
    tapBeside();
    type("10000001");

    tap("room");
    find("room")->setVisible(false);
    type("10000002");

    openPopup();
    tapAnywhere("remark");
    escape();
    type("10000003");

    tap("level");
    Fingers fingers(window());
    fingers.rest({5, 790});
    fingers.tapBesideThumb({475, 770});
    type("10000004");
    EXPECT_EQ(scans, QStringList({"10000001", "10000002", "10000003", "10000004"}));
    EXPECT_EQ(lines(), QString());
}

TEST_F(Keys, BrushedKeysAreForgotten)
{
    keys("12");
    pause(600ms);
    scan("10006000");
    keys("1000"); // a number in two goes
    pause(600ms);
    type("6000");
    keys("12");
    pause(2s);
    scan("10006001");

    keys("12");
    Navigator::instance().show(std::make_shared<KeysPage>());
    type("10006002");
    keys("12");
    Navigator::instance().popModal();
    type("10006003");

    for (const QChar slowDigit : QString("10006004\r")) {
        pause(1800ms);
        keys(slowDigit);
    }
    EXPECT_EQ(scans, QStringList({"10006000", "10006000", "10006001", "10006002", "10006003", "10006004"}));
}

TEST_F(Keys, ALabelThatIsReadTwiceCountsOnce)
{
    keys("10000001\r10000001\r", ofScanner);
    EXPECT_EQ(scans, QStringList("10000001"));
    pause(600ms);
    keys("10000001\r", ofScanner); // on purpose
    EXPECT_EQ(scans.size(), 2);

    tap("pack");
    pause(600ms);
    keys("10000002\r1000", ofScanner);
    find("pack")->setProperty("text", "PK02"); // the answer to it
    keys("0002\r", ofScanner);
    EXPECT_EQ(scans.size(), 3);
    EXPECT_EQ(textOf("pack"), "PK02");

    openPopup();
    tapAnywhere("remark");
    pause(600ms);
    keys("wet\rwet\r", ofScanner);
    EXPECT_EQ(lines(), "remark:wet");
}

TEST_F(Keys, WhatComesUpDoesNotCutALineInTwo)
{
    const std::function<void()> interruptions[] = {[&] { alert(); }, [&] { dialog(); }, [&] { askForPassword(); },
        [&] { openPopup(); }, [&] { find("room")->forceActiveFocus(); }};
    for (const auto &comeUp : interruptions) {
        SCOPED_TRACE(&comeUp - interruptions);
        for (const auto &[pace, isForEntry] : {std::pair(ofScanner, false), {ofScanner, true}, {ofFingers, true}}) {
            const bool isTyped = pace.down == ofFingers.down;
            pause(600ms); // else the label is read twice
            scans.clear();
            view->setProperty("lines", QVariantList());
            if (isForEntry)
                tap("level");
            keys("1000", pace);
            comeUp();
            keys("0002\r", pace);
            EXPECT_EQ(scans, isTyped ? QStringList() : QStringList("10000002"));
            EXPECT_EQ(lines(), isTyped ? "level:10000002" : "");
            escape();
            settle();
        }
    }
    EXPECT_TRUE(hasAnswers({"cancelled", "cancelled", "cancelled"}));
}

TEST_F(Keys, EscapeClosesTheTopmostThingOnly)
{
    openPopup();
    tapAnywhere("reason");
    ASSERT_TRUE(isOpen("reason"));
    escape();
    EXPECT_FALSE(isOpen("reason"));

    dialog();
    alert();
    escape();
    EXPECT_FALSE(Dialogs::instance().current());
    EXPECT_NE(Navigator::instance().current(), page.get());
    escape();
    EXPECT_EQ(Navigator::instance().current(), page.get());
    EXPECT_TRUE(isOpen("popup"));

    findAnywhere("level")->forceActiveFocus(); // under the popup
    escape();
    EXPECT_FALSE(isOpen("popup"));
    EXPECT_EQ(page->backPresses, 0);
    escape();
    EXPECT_EQ(page->backPresses, 1);
}

TEST_F(Keys, EscapeDoesNothingUnderABusyMessage)
{
    const BusyMessage busy("Saving...");
    escape();
    EXPECT_EQ(page->backPresses, 0);
    openPopup();
    escape();
    EXPECT_TRUE(isOpen("popup"));
    alert();
    escape();
    EXPECT_FALSE(Dialogs::instance().current()) << "an alert lies above it";
}

#include "KeysTest.moc"
