#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "design/dialogs/NotificationDialog.h"
#include "design/dialogs/TextEntryDialog.h"
#include "device/PasswordService.h"
#include "device/ScanControl.h"
#include "settings/Settings.h"
#include "support/Eventually.h"
#include "support/Shell.h"

#include <gtest/gtest.h>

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
        ScanControl::instance().add(page.get(), [this](const QString &text) {
            scans << text;
            return true;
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
    }

    void settle() { (void)window()->grabWindow(); }
    QString lines() const { return view->property("lines").toStringList().join(' '); }
    QString textOf(const char *entry) const { return findAnywhere(entry)->property("text").toString(); }
    bool isOpen(const char *name) const
    {
        return findAnywhere(name)->property("isOpen").toBool() || findAnywhere(name)->property("open").toBool();
    }
    void escape() { QTest::keyClick(window(), Qt::Key_Escape); }
    void tapBeside() { tapAt({475, 795}); }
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
    keys("ab\r"); // a fast typist
    EXPECT_EQ(lines(), "remark:wet remark:dry initials:ab");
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

TEST_F(Keys, LineThatIsNoAnswerIsAScanAndThePromptStays)
{
    noteAnswerOf([] {
        return Dialogs::instance().prompt(
            "Enter Bin Lot", {}, DialogRequest::NumberEntry, [](const QString &line) { return line.size() == 10; });
    });
    type("1210006001");
    type("1210006002");
    EXPECT_EQ(scans, QStringList({"1210006001", "1210006002"}));
    tapAnywhere("confirm");
    EXPECT_TRUE(hasAnswers({""})) << "no bin number stays behind in the entry";
}

TEST_F(Keys, CompletedEntryLeavesTheNextScanToThePage)
{
    tap("level");
    type("2");
    type("10000002");
    tap("weight");
    type("35");
    type("10000003");
    tap("store");
    type("East");
    type("10000004");
    EXPECT_EQ(lines(), "level:2 weight:35");
    EXPECT_EQ(textOf("level"), "2");
    EXPECT_EQ(scans, QStringList({"10000002", "10000003", "10000004"}));
}

TEST_F(Keys, ScanAfterATypedTextIsThePagesAndLeavesTheTextAlone)
{
    const auto typeSlowly = [this](const QString &text) {
        for (const QChar letter : text) {
            pause(150ms);
            keys(letter);
        }
    };
    for (const char *entry : {"level", "pack", "notes"}) {
        SCOPED_TRACE(entry);
        scans.clear();
        tap(entry);
        typeSlowly("42");
        type("r-c1");
        type("10000001");
        EXPECT_EQ(scans, QStringList({"R-C1", "10000001"}));
        EXPECT_EQ(textOf(entry), "42");
    }
    EXPECT_EQ(lines(), QString());

    scans.clear();
    openPopup();
    tapAnywhere("remark");
    typeSlowly("see ");
    type("10000002");
    escape();
    tap("level");
    type("L1"); // the label is for the entry that was tapped for it
    tap("level");
    typeSlowly("L2\r");
    EXPECT_EQ(scans, QStringList());
    EXPECT_EQ(lines(), "remark:see 10000002 level:L1 level:L2");
}

TEST_F(Keys, ClosedAlertDoesNotBringTheFocusBack)
{
    tap("level");
    type("wrong");
    ASSERT_TRUE(Dialogs::instance().current());
    tapAnywhere("confirm");
    type("10000002");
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
    EXPECT_EQ(scans, QStringList({"10000001", "10000002", "10000003"}));
    EXPECT_EQ(lines(), QString());
}

TEST_F(Keys, BrushedKeysAreForgotten)
{
    keys("12");
    pause(2s);
    type("10006001");

    keys("12");
    Navigator::instance().show(std::make_shared<KeysPage>());
    type("10006002");
    keys("12");
    Navigator::instance().popModal();
    type("10006003");

    for (const QChar slowDigit : QString("10006004\r")) {
        pause(1900ms);
        keys(slowDigit);
    }
    EXPECT_EQ(scans, QStringList({"10006001", "10006002", "10006003", "10006004"}));
}

TEST_F(Keys, WhatComesUpDoesNotCutALineInTwo)
{
    const std::function<void()> interruptions[] = {[&] { alert(); }, [&] { dialog(); }, [&] { askForPassword(); },
        [&] { openPopup(); }, [&] { find("room")->forceActiveFocus(); }};
    for (const auto &comeUp : interruptions) {
        SCOPED_TRACE(&comeUp - interruptions);
        for (const bool isForEntry : {false, true}) {
            scans.clear();
            view->setProperty("lines", QVariantList());
            if (isForEntry)
                tap("level");
            keys("1000");
            comeUp();
            keys("0002\r");
            EXPECT_EQ(scans, isForEntry ? QStringList() : QStringList("10000002"));
            EXPECT_EQ(lines(), isForEntry ? "level:10000002" : "");
            escape();
            settle();
        }
    }
    EXPECT_TRUE(hasAnswers({"cancelled", "cancelled"}));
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
