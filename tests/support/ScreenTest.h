#pragma once

#include "server/records/PermissionTypeEnum.h"
#include "support/PracticeDevice.h"
#include "support/Shell.h"
#include "support/Told.h"

#include <QPointer>

class Application;
class GridBase;

/// An operator at a practice device, signed in at the site HARB, with the client's own window and scanner before them.
/// Everything that they do goes through that window as keys and taps.
///
/// A step returns once the client has done all that follows from it, or waits for the operator. Controls are named by
/// their automation id or by a text that they show, and are scrolled into sight. A step that an operator couldn't take,
/// since the control is hidden, disabled or covered, ends the test with a StepFailed.
///
/// A test also fails when it ends with an alert that it didn't read, a job that never ends, a warning of a layout, or a
/// packhouse whose books contradict each other.
class ScreenFixture : public testing::Test
{
public:
    struct StepFailed : std::runtime_error {
        using runtime_error::runtime_error;
    };

    /// Anna does every job of the packhouse; rita, olga and paul are signed in to the other three systems.
    explicit ScreenFixture(const QString &userName = "anna");
    ~ScreenFixture() override;

    /// Opens what the tile of this permission opens.
    void open(PermissionTypeEnum::Value tile);
    /// For a page that only other pages lead to.
    void open(const QString &page, const QVariantMap &arguments = {});

    /// As the scanner types it, wherever the focus is, and whatever stands on screen.
    void scan(const QString &text);
    void scanAll(const QStringList &texts);
    /// Scans a label, and answers whether the operator hears and reads that nothing has a use for it.
    bool isUnused(const QString &label);
    /// Taps the entry, types the text in place of what stood there, and presses Return.
    void enter(const QString &entry, const QString &text);
    /// Types the text where the cursor stands, and presses Return.
    void enter(const QString &text);
    /// Taps the entry and types the text in place of what stood there, without Return.
    void type(const QString &entry, const QString &text);
    void press(Qt::Key key);
    void back() { press(Qt::Key_Escape); }

    void tap(const QString &control);
    /// As a glove does it, 150 ms apart, although the client has done all about the first tap by then.
    void tapTwice(const QString &control);
    /// Taps what shows this text: a row of a grid, a card, a segment, or an item of the list that the control opens.
    void choose(const QString &control, const QString &text);
    /// Taps a cell, such as a tick, in the row that shows this text. The column is named by its field or header.
    void tapCell(const QString &grid, const QString &row, const QString &column);
    /// Pushes the row that shows this text aside and taps one of the actions that appear.
    void swipe(const QString &grid, const QString &row, const QString &action);

    /// Reads the next alert or question and taps this button of it; without one the button that confirms.
    Told alert(const QString &button = "confirm");
    /// Reads the next question and leaves it with Escape.
    Told leaveQuestion();
    /// Reads and dismisses all that stand now or follow them, and refuses questions.
    QList<Told> alerts();

    /// Takes these steps without waiting for the client in between or afterwards: fast scans, a silent server.
    void hurry(const std::function<void()> &steps);
    /// Until the client has done all that it can do without the operator.
    void settle();
    /// Lets the client run until this holds.
    void waitUntil(const std::function<bool()> &holds, const QString &what = "what the test waits for");

    /// Whether the operator can see and reach this control or text now.
    bool shows(const QString &control);
    /// To ask it for its properties. It has to show.
    QQuickItem *item(const QString &control);
    /// What the cells of a grid say, a text for each row: "1 | PK000000000101 | G101".
    QStringList rows(const QString &grid);
    /// The text at the foot of the window; absent when there is none.
    QString notice() const;
    /// The entries of the crash log, the oldest first.
    QStringList recorded() const;
    /// See Shell::picture.
    void picture(const QString &name) { shell.picture(name); }

    PracticeDevice device;

private:
    const std::unique_ptr<Application> m_client;

public:
    Shell shell;
    /// The files of the sounds that were played.
    QStringList sounds;
    /// Every alert and question that was read.
    QList<Told> told;
    /// While this says so, what a step needs isn't waited for once the client has settled.
    std::function<bool()> isOffCourse = [] { return false; };

protected:
    /// `rows` of a grid that may be out of sight.
    static QStringList rowsOf(GridBase *grid);
    /// Gets the view model of each page that `open` has opened.
    virtual void opened(QObject *) { }
    /// Override it for a screen that has a job running all the time.
    virtual bool isSettled() const;

private:
    [[noreturn]] void fail(const QString &why) const;
    void await(const std::function<bool()> &holds, const QString &what);
    QQuickItem *usable(const QString &control);
    GridBase *gridNamed(const QString &grid);
    Told readAlert();
    QRectF revealRow(GridBase *grid, const QString &row, const QString &column = {});
    QPoint pointOf(QQuickItem *item, const QRectF &part = {}) const;
    void click(const QPoint &point);
    void typeInto(const QString &entry, const QString &text);

    bool m_isHurried = false;
};

/// The fixture for the tests of a screen:
///
///     struct StockCount : ScreenTest<StockCountViewModel> {
///         StockCount() { open(PermissionTypeEnum::StockCount); }
///     };
template <class ViewModel> class ScreenTest : public ScreenFixture
{
public:
    using ScreenFixture::ScreenFixture;

    /// Of the page that was opened last; null once it is gone.
    QPointer<ViewModel> vm;

protected:
    void opened(QObject *viewModel) override
    {
        if (auto *ours = dynamic_cast<ViewModel *>(viewModel))
            vm = ours;
    }
};
