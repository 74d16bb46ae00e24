#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/pages/BaseViewModel.h"
#include "core/pages/Navigator.h"
#include "device/ScanControl.h"
#include "settings/Settings.h"
#include "support/Eventually.h"
#include "support/Shell.h"

#include <gtest/gtest.h>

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
            co_return;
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

class FormPage : public Page
{
    Q_OBJECT
    Q_PROPERTY(QObject *viewModel READ viewModel CONSTANT)

public:
    std::shared_ptr<FormViewModel> form = std::make_shared<FormViewModel>();

    QObject *viewModel() const { return form.get(); }
    QUrl layout() const override { return QUrl::fromLocalFile(TEST_FOLDER "/TypedTextPage.qml"); }
};

/// A form that is filled in without Return.
struct TypedText : testing::Test, Shell {
    std::shared_ptr<FormPage> page = std::make_shared<FormPage>();

    TypedText()
    {
        Settings::setScannerType(Scanner::Wedge);
        ScanControl::instance().add(page.get(), [this](const QString &text) {
            page->form->done << "scan:" + text;
            return true;
        });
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
        EXPECT_TRUE(eventually([&] { return !page->form->getIsBusy() || Dialogs::instance().current(); }));
        return std::exchange(page->form->done, {}).join(' ');
    }
};
}

TEST_F(TypedText, CountsBeforeWhatAButtonDoesAndOnce)
{
    write("order", "4711");
    write("pack", "3");
    scan("10000001");
    EXPECT_EQ(doneAfter("save"), "scan:10000001 order:4711 pack:3 save");
    EXPECT_EQ(doneAfter("save"), "save");

    write("order", "4712\r");
    write("pack", "3");
    EXPECT_EQ(doneAfter("save"), "order:4712 save") << "nothing has changed in the other";

    write("number", "8");
    EXPECT_EQ(doneAfter("find"), "find:8") << "the button does what Return does";
}

TEST_F(TypedText, ThatIsRefusedKeepsTheButtonFromActing)
{
    write("order", "wrong");
    EXPECT_EQ(doneAfter("save"), "");
    ASSERT_TRUE(Dialogs::instance().current());
    EXPECT_EQ(doneAfter("confirm"), "");
    EXPECT_EQ(doneAfter("save"), "save");

    write("order", "also wrong");
    EXPECT_EQ(doneAfter("clear"), "clear") << "which gives it up";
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
