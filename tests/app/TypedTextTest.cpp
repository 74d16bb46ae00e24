#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/pages/BaseViewModel.h"
#include "core/pages/Navigator.h"
#include "design/pages/WorkPage.h"
#include "device/Scanner.h"
#include "settings/Settings.h"
#include "support/Eventually.h"
#include "support/Shell.h"

#include <gtest/gtest.h>

#include <QSignalSpy>

using namespace std::chrono_literals;

namespace
{
/// Notes what it is asked to do, in turn. The server knows no order "wrong".
class FormViewModel : public BaseViewModel
{
    Q_OBJECT

public:
    QStringList done;

    Q_INVOKABLE void take(const QString &line)
    {
        enqueue([this, line]() -> QCoro::Task<> {
            if (line.endsWith("wrong"))
                throw CustomException("No such order.", "Order");
            done << line;
            if (line.endsWith("last"))
                co_await Dialogs::instance().showMessage("Saved. The pallet is full.");
        });
    }
    bool HandleScan(const QString &label) override
    {
        take((getIsBusy() ? "busy:" : "scan:") + label);
        return true;
    }
    Q_INVOKABLE void open(const QString &pallet)
    {
        enqueue([this, pallet]() -> QCoro::Task<> {
            if (co_await AskToGoOnWith("pallet " + pallet))
                done << "open:" + pallet;
        });
    }
    Q_INVOKABLE void find(const QString &number) { runAlone(noting("find:" + number)); }
    Q_INVOKABLE void save() { runAlone(noting("save")); }
    Q_INVOKABLE void clear() { giveUp(noting("clear")); }

private:
    Job noting(const QString &what)
    {
        return [this, what]() -> QCoro::Task<> {
            done << what;
            co_return;
        };
    }
};

class FormPage : public WorkPage
{
    Q_OBJECT

public:
    FormPage()
        : WorkPage("Form", std::make_shared<FormViewModel>(), {}, NoCaller)
    {
    }
    FormViewModel &form() const { return static_cast<FormViewModel &>(*viewModel()); }
    QUrl layout() const override { return QUrl::fromLocalFile(TEST_FOLDER "/TypedTextPage.qml"); }
};

/// A form that is filled in without Return.
struct TypedText : testing::Test, Shell {
    std::shared_ptr<FormPage> page = std::make_shared<FormPage>();

    TypedText()
    {
        Settings::setScannerType(Scanner::Wedge);
        Navigator::instance().setRoot(page);
        EXPECT_TRUE(waitForPage());
        (void)window()->grabWindow();
    }
    ~TypedText() override
    {
        EXPECT_EQ(warnings(), QString());
        Navigator::instance().closeAll();
        finishJobs(30s);
    }

    void write(const char *entry, const char *text)
    {
        tap(findAnywhere(entry));
        keys(text);
    }
    /// What was done since the last time, once all of it is.
    QString doneAfter(const char *button)
    {
        (void)window()->grabWindow();
        tap(findAnywhere(button));
        return allDone();
    }
    QString doneAfterScan(const char *label)
    {
        scan(label);
        return allDone();
    }
    QString allDone()
    {
        EXPECT_TRUE(eventually([&] { return !page->form().getIsBusy() || Dialogs::instance().current(); }));
        return std::exchange(page->form().done, {}).join(' ');
    }
};
}

TEST_F(TypedText, CountsBeforeWhatComesNextAndOnce)
{
    write("order", "4711");
    write("pack", "3");
    EXPECT_EQ(doneAfter("save"), "order:4711 pack:3 save");
    EXPECT_EQ(doneAfter("save"), "save");

    write("order", "4712");
    write("pack", "4");
    EXPECT_EQ(doneAfterScan("10000001"), "order:4712 pack:4 scan:10000001");
    EXPECT_EQ(doneAfter("save"), "save");

    write("pack", "5");
    write("order", "4713\r");
    EXPECT_EQ(allDone(), "pack:5 order:4713");

    write("order", "4714\r");
    write("pack", "5");
    EXPECT_EQ(doneAfter("save"), "order:4714 save") << "nothing has changed in the other";

    write("number", "8");
    EXPECT_EQ(doneAfter("find"), "find:8") << "the button does what Return does";
}

TEST_F(TypedText, ThatALabelReplacesDoesNotCount)
{
    write("pallet", "1000");
    EXPECT_EQ(doneAfterScan("10000001"), "scan:10000001");
    EXPECT_EQ(Dialogs::instance().notice()->message, "Dropped: 1000");
    write("source", "2400");
    EXPECT_EQ(doneAfterScan("24000001"), "source:24000001");
    EXPECT_EQ(Dialogs::instance().notice()->message, "Dropped: 2400");
    write("source", "24000002");
    EXPECT_EQ(doneAfterScan("24000002"), "source:24000002") << "what the number was typed as";
    write("bin", "2000");
    EXPECT_EQ(doneAfterScan("2000000001"), "scan:2000000001");
    keys("2000000002\r");
    EXPECT_EQ(allDone(), "bin:2000000002") << "nothing is left of the number before";
    write("pallet", "10000002");
    EXPECT_EQ(doneAfterScan("10000002"), "scan:10000002") << "its label can be read after all";
    EXPECT_EQ(doneAfter("save"), "save");
}

TEST_F(TypedText, ThatLoadsOtherWorkShowsItBeforeAButtonActs)
{
    write("pallet", "10000001");
    EXPECT_EQ(doneAfter("save"), "open:10000001");
    EXPECT_TRUE(Dialogs::instance().notice()->message.endsWith("save"));
    EXPECT_EQ(doneAfter("save"), "save");
}

TEST_F(TypedText, ThatIsRefusedKeepsWhatComesNextFromBeingDone)
{
    write("order", "wrong");
    EXPECT_EQ(doneAfterScan("10000001"), "");
    EXPECT_EQ(doneAfter("confirm"), "");
    EXPECT_EQ(Dialogs::instance().notice()->message, "Not done: 10000001");
    write("order", "wrong again, wrong");
    write("pack", "3\r");
    EXPECT_EQ(allDone(), "");
    EXPECT_EQ(doneAfter("confirm"), "");
    EXPECT_EQ(doneAfter("save"), "pack:3 save") << "it still stands there";

    write("order", "wrong");
    EXPECT_EQ(doneAfter("save"), "");
    ASSERT_TRUE(Dialogs::instance().current());
    EXPECT_EQ(doneAfter("confirm"), "");
    EXPECT_EQ(doneAfter("save"), "save");

    write("order", "also wrong");
    EXPECT_EQ(doneAfter("clear"), "clear") << "which gives it up";
}

TEST_F(TypedText, ThatWasRefusedCountsWhenAllOfItIsTypedAgain)
{
    write("pack", "wrong\r");
    EXPECT_EQ(doneAfter("confirm"), "");
    EXPECT_EQ(doneAfterScan("10000001"), "scan:10000001") << "the cursor is still there";
    write("order", "wrong\r");
    EXPECT_EQ(doneAfter("confirm"), "");
    tap(findAnywhere("order"));
    EXPECT_EQ(doneAfterScan("10000002"), "scan:10000002") << "nobody has touched what stands there";
    write("order", "wrong");
    EXPECT_EQ(doneAfterScan("10000003"), "") << "it is refused again";
    EXPECT_EQ(doneAfter("confirm"), "");
    EXPECT_EQ(Dialogs::instance().notice()->message, "Not done: 10000003");

    findAnywhere("order")->setProperty("text", "4711"); // which the page has taken from a label
    write("order", "4711");
    EXPECT_EQ(doneAfter("save"), "save");
    findAnywhere("order")->setProperty("text", "4712");
    write("pack", "wrong\r");
    EXPECT_EQ(doneAfter("confirm"), "");
    write("order", "4712");
    EXPECT_EQ(doneAfter("save"), "order:4712 save") << "it may have been that label";
}

TEST_F(TypedText, ThatBringsGoodNewsDoesNotKeepTheButtonFromActing)
{
    write("pack", "last");
    (void)doneAfter("save");
    ASSERT_TRUE(Dialogs::instance().current());
    EXPECT_EQ(doneAfter("confirm"), "save");
}

TEST_F(TypedText, LeavesThePageFreeForTheFirstOfTheScansThatWaitForIt)
{
    write("pack", "last");
    scan("10000001");
    scan("10000002");
    ASSERT_TRUE(Dialogs::instance().current());
    EXPECT_EQ(doneAfter("confirm"), "pack:last scan:10000001 scan:10000002");
}

TEST_F(TypedText, OnAPanelOutOfSightCountsUnlessItsEntryIsGone)
{
    write("docket", "17");
    write("seal", "S1");
    findAnywhere("seal")->setVisible(false);
    const QSignalSpy flashes(findAnywhere("docket"), &QQuickItem::visibleChanged);
    findAnywhere("panels")->setProperty("shown", 1);
    EXPECT_EQ(doneAfterScan("10000001"), "docket:17 scan:10000001");
    EXPECT_EQ(flashes.size(), 1) << "the panel isn't shown for that";
}

TEST_F(TypedText, InAPopupCountsForItsOwnButtons)
{
    write("order", "4711");
    findAnywhere("popup")->setProperty("open", true);
    (void)window()->grabWindow();
    write("remark", "wet");
    EXPECT_EQ(doneAfter("saveRemark"), "remark:wet save");
    findAnywhere("popup")->setProperty("open", false);
    EXPECT_EQ(doneAfter("save"), "order:4711 save");
}

#include "TypedTextTest.moc"
