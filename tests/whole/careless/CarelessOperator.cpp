#include "CarelessOperator.h"

#include "core/dialogs/Waits.h"
#include "core/pages/Navigator.h"
#include "design/lists/GridBase.h"
#include "design/pages/FirstPage.h"
#include "masterdata/Refresh.h"
#include "support/Guide.h"
#include "support/Requests.h"
#include "support/Rounds.h"
#include "support/screen/Sight.h"

#include <QRegularExpression>
#include <QScopedValueRollback>
#include <QStyleHints>

#include <functional>

using namespace std::chrono_literals;

namespace
{
/// Its end is torn off.
QString misreadingOf(const QString &label)
{
    return label.size() > 2 ? label.chopped(1) : label + label + label;
}

/// A question about another pallet is the same one.
QString withoutNumbers(QString text)
{
    static const QRegularExpression number("\\d+");
    return text.replace(number, "#");
}

bool isMainAction(const QQuickItem *button)
{
    return button->property("isMainAction").toBool();
}

bool isEntry(const QQuickItem *item)
{
    return item->inherits("QQuickTextField") && !item->property("readOnly").toBool();
}

bool isEmptyEntry(const QQuickItem *item)
{
    return isEntry(item) && item->property("text").toString().isEmpty();
}

/// Also one that is out of sight.
bool hasItem(const QQuickItem *within, const std::function<bool(const QQuickItem *)> &is)
{
    return is(within) || std::ranges::any_of(within->childItems(), [&](auto *child) { return hasItem(child, is); });
}

/// A transfer's pallet that is on hold is booked before the question, and comes off without a yes.
bool isMoreThanUndone(const QString &booking)
{
    return !booking.contains("\"bRemove\":true");
}

/// Return completes its text.
bool isAtReturn(const QQuickItem *item)
{
    return item->property("isUnfinished").toBool() || (item->hasActiveFocus() && isEntry(item));
}

bool isGrid(const QQuickItem *item)
{
    return qobject_cast<const GridBase *>(item);
}
}

CarelessOperator::CarelessOperator(const QString &userName, PermissionTypeEnum::Value tile, quint32 seed)
    : FreeOperator(userName)
    , m_tile(tile)
    , m_labels(guide::codesFor(titleOfTile(tile)))
    , m_random(seed)
{
    shell.resize(seed % 2 == 1 ? QSize(1280, 800) : QSize(480, 800)); // a handheld shows one panel at a time
    QGuiApplication::styleHints()->setCursorFlashTime(0); // or it would be something to see
    device.packhouse.spoil(
        [this](const practice::Request &) { return m_isSilent ? Fault::storedThenSilence() : Fault(); });
}

CarelessOperator::~CarelessOperator()
{
    device.packhouse.spoil({});
    Dialogs::instance().closeAll();
    if (!findings.isEmpty() || HasFailure() || std::uncaught_exceptions() > 0
        || qEnvironmentVariableIsSet("QUORVEL_SEED"))
        std::printf("What they did:\n%s\n", qPrintable(m_trail.join('\n')));
}

void CarelessOperator::work(qsizetype labels)
{
    const qsizetype restarts = isThorough() ? 8 : 0;
    for (qsizetype next = 0, logOuts = 0; next < std::min(labels, m_labels.size()); ++next) {
        if (isAtHome())
            openPage();
        if (isAtHome())
            throw StepFailed("The tile opens no page");
        workWith(m_labels[next]);
        if (pageName() == "LoginPage") {
            signInAgain();
            if (++logOuts <= restarts) // else what comes next would never be reached
                next = -1;
        }
    }
}

void CarelessOperator::openPage()
{
    m_used.clear();
    alerts();
    tapTile(m_tile);
    readAll();
    fillIn();
}

void CarelessOperator::workWith(const QString &label)
{
    turnToAnyPanel();
    if (chance(50)) {
        const QString misread = misreadingOf(label);
        slip("misreads " + misread, [&] { scanBesideEntries(misread); });
    }
    if (chance(30)) {
        const qsizetype before = booked().size();
        const bool completesText = hasItem(shell.window()->contentItem(), isAtReturn);
        m_step = pageName() + ": Return alone";
        note(m_step);
        scanBesideEntries({});
        if (const DialogRequest *told = Dialogs::instance().current(); told && !completesText)
            find("is answered with " + told->message);
        if (booked().size() > before && !completesText)
            find("books " + booked(before).join(", "));
        readAll();
    }
    if (chance(50))
        scanIntoNextEntry(label);
    else
        step("scans " + label, [&] { scanBesideEntries(label); });
    for (void (CarelessOperator::*next)() :
        {&CarelessOperator::fillIn, &CarelessOperator::tapRows, &CarelessOperator::pressButtons})
        if (pageName() != "LoginPage")
            (this->*next)();
}

// Steps, and what comes of them

void CarelessOperator::step(const QString &what, const Act &act)
{
    constexpr int atMost = 5;
    const QString page = pageName();
    m_step = page + ": " + what;
    note(m_step);
    m_changesNothing = false;
    for (int taken = 0; taken < atMost && pageName() == page; ++taken) {
        m_hasLeft = false;
        const qsizetype before = booked().size();
        const bool mustBeNoticed = m_mustBeNoticed && taken == 0;
        const Impression seen = mustBeNoticed ? impression() : Impression();
        const bool isSilent = taken == 0 && chance(20);
        isSilent ? actInSilence(act) : act();
        if (mustBeNoticed && isUnnoticed(seen))
            find("nothing to see or hear");
        readAll();
        QStringList all = booked(before);
        if (!all.isEmpty())
            note("  booked " + all.join("\n         ").left(1000));
        if (all.removeDuplicates() > 0)
            find("books twice, among " + all.join(", ").left(300));
        if (!m_hasLeft && !isSilent)
            return;
    }
}

void CarelessOperator::slip(const QString &what, const Act &act)
{
    m_step = pageName() + ": " + what;
    note(m_step);
    const Impression seen = impression();
    const qsizetype before = booked().size();
    act();
    if (isUnnoticed(seen))
        find("nothing to see or hear");
    if (booked().size() > before)
        find("books " + booked(before).join(", ").left(300));
    readAll();
}

/// The server hears everything and answers nothing. Whoever is held up can end that.
void CarelessOperator::actInSilence(const Act &act)
{
    note("  and the server falls silent");
    const QScopedValueRollback patience(Waits::Patience, 0ms);
    const QScopedValueRollback limit(Refresh::Limit, 20ms);
    const Impression before = impression();
    m_isSilent = true;
    hurry(act);
    waitUntil([this] { return isSettled() || !waitingRequests().isEmpty(); });
    QCoreApplication::processEvents();
    const bool canStop = Waits::instance().canStop();
    if (!waitingRequests().isEmpty() && !canStop && isUnnoticed(before))
        find("doesn't say that it waits for the server");
    m_isSilent = false;
    if (canStop && chance(50))
        QTest::keyClick(shell.window(), Qt::Key_Escape);
    else if (canStop)
        shell.tap(shell.findAnywhere("stopWaiting"));
    waitUntil([this] {
        if (!Waits::instance().canStop())
            timeOutRequests();
        return isSettled();
    });
}

void CarelessOperator::readAll()
{
    constexpr int endless = 50;
    settle();
    for (int read = 0; read < endless; ++read, settle()) {
        const Page *top = Navigator::instance().current();
        const DialogRequest *request = Dialogs::instance().current();
        if (request) {
            const QString text = '[' + request->title + "] " + request->message;
            note("  reads " + text.left(200));
            if (request->cancelText.isEmpty() || !leave(text))
                answer();
        } else if (pageName() == "ErrorPage") {
            note("  reads " + top->property("Detail").toString().left(200));
            back();
        } else if (top && top->isTranslucent()) {
            const QString text = pageName() + ' ' + top->property("Title").toString();
            note("  sees the dialog " + text);
            const QList<QQuickItem *> buttons = withinReach(isButton);
            if (leave(text))
                continue;
            if (buttons.isEmpty() || read > endless / 2)
                back();
            else
                tapTwice(buttons.first());
        } else {
            return;
        }
    }
    throw StepFailed("The questions never end");
}

/// With yes, but not to "Try again?" for ever.
void CarelessOperator::answer()
{
    const DialogRequest *request = Dialogs::instance().current();
    const QString kind = withoutNumbers(request->title + request->message);
    if (request->entry != DialogRequest::NoEntry)
        shell.keys("1");
    const QString button = !request->cancelText.isEmpty() && ++m_used[kind] % 4 == 0 ? "cancel" : "confirm";
    tapTwice(item(button));
}

/// True when they have left it, as they do at first with Escape and then by a log-out.
bool CarelessOperator::leave(const QString &question)
{
    const int before = m_left[withoutNumbers(question)]++;
    if (before > 1)
        return false;
    m_hasLeft = true;
    const qsizetype entries = booked().size();
    note(before ? "  is logged out" : "  presses Escape");
    if (before) {
        launch(nullptr, logOut);
        waitUntil([] { return pageName() == "LoginPage"; }, "the sign-in page"); // until then the question stands
    } else {
        QTest::keyClick(shell.window(), Qt::Key_Escape);
    }
    settle();
    if (const QStringList all = booked(entries); std::ranges::any_of(all, isMoreThanUndone))
        find("who leaves " + question.left(150) + " books " + all.join(", ").left(300));
    return true;
}

CarelessOperator::Impression CarelessOperator::impression() const
{
    return {shell.window()->grabWindow(), sounds.size()};
}

bool CarelessOperator::isUnnoticed(const Impression &before) const
{
    if (m_changesNothing || Dialogs::instance().current() || sounds.size() > before.sounds)
        return false;
    const Impression now = impression();
    return now == before || now == m_atRest;
}

void CarelessOperator::find(const QString &what)
{
    note("  !! " + what);
    if (const QString finding = m_step + ": " + what; !findings.contains(finding))
        findings << finding;
}

void CarelessOperator::note(const QString &what)
{
    m_trail << what;
}

// Labels

void CarelessOperator::scanBesideEntries(const QString &text)
{
    shell.pause(5s);
    m_changesNothing = hasItem(shell.window()->contentItem(),
        [&](const QQuickItem *item) { return isEntry(item) && item->property("text") == text; });
    scan(text);
}

/// On a handheld, what the next scan is for may be out of sight.
void CarelessOperator::turnToAnyPanel()
{
    const QList<QQuickItem *> titles
        = withinReach([](const QQuickItem *item) { return takesTaps(item) && nameOf(item) == "segPanels"; });
    if (titles.isEmpty())
        return;
    note(pageName() + ": turns to another panel");
    tapTwice(titles[m_random.bounded(titles.size())]);
}

void CarelessOperator::scanIntoNextEntry(const QString &label)
{
    const QList<QQuickItem *> entries = withinReach(isEntry);
    if (entries.isEmpty())
        return step("scans " + label, [&] { scanBesideEntries(label); });
    const QPointer<QQuickItem> entry = entries[m_nextEntry++ % entries.size()];
    const QString name = nameOf(entry);
    m_atRest = impression();
    step("scans " + label + " with the cursor in " + name, [&] {
        if (entry)
            tapTwice(entry);
        scanBesideEntries(label);
    });
    m_atRest.reset();
}

// What else a page asks for

void CarelessOperator::fillIn()
{
    constexpr int often = 4;
    QSet<QString> seen;
    const QString page = pageName();
    const auto next = [&](bool (*is)(const QQuickItem *)) {
        QQuickItem *found = withinReach([&](const QQuickItem *item) {
            return is(item) && !seen.contains(nameOf(item)) && m_used[nameOf(item)] < often;
        }).value(0);
        if (found) {
            seen << nameOf(found);
            ++m_used[nameOf(found)];
        }
        return found;
    };
    while (pageName() == page) {
        if (QQuickItem *list = next(isEmptyChoice))
            choose(list);
        else if (QQuickItem *entry = next(isEmptyEntry); entry && chance(50)) // what is wrong there may stop the job
            typeInto(entry);
        else if (!entry)
            return;
    }
}

/// The first that it offers.
void CarelessOperator::choose(QQuickItem *list)
{
    note(pageName() + ": opens " + nameOf(list));
    tapTwice(list);
    readAll();
    if (!isListOpen())
        return;
    if (QQuickItem *offered = withinReach(takesTaps).value(0))
        tapTwice(offered);
    if (isListOpen())
        back();
    readAll();
}

void CarelessOperator::typeInto(QQuickItem *entry)
{
    step("types 1 into " + nameOf(entry), [this, entry = QPointer(entry)] {
        if (!entry)
            return;
        tapTwice(entry);
        shell.pause(500ms);
        shell.keys("1");
        shell.pause(500ms);
        shell.keys("\r");
        settle();
    });
}

void CarelessOperator::tapRows()
{
    constexpr int often = 3;
    for (QQuickItem *item : withinReach(isGrid)) {
        auto *grid = qobject_cast<GridBase *>(item);
        auto *surface = grid->property("surface").value<QQuickItem *>();
        if (grid->count() == 0 || !surface || m_used[nameOf(grid)]++ >= often)
            continue;
        note(pageName() + ": taps the first row of " + nameOf(grid));
        tapTwice(surface, grid->cellBox(0, 0));
        return readAll();
    }
}

// Buttons

/// What ends the job each time, from the right, and one of the others.
void CarelessOperator::pressButtons()
{
    const QStringList spared{"btnBack", "btnMenu", "imgScannerType"};
    const QString page = pageName();
    for (const bool isMain : {true, false}) {
        const QList<QQuickItem *> buttons = withinReach([&](const QQuickItem *item) {
            return isButton(item) && !spared.contains(nameOf(item)) && isMainAction(item) == isMain
                && m_used[nameOf(item)] < (isMain ? 4 : 1);
        });
        if (!buttons.isEmpty())
            press(buttons.last());
        finishPopup();
        for (int tries = 0; tries < 3 && pageName() != page && !isAtHome() && pageName() != "LoginPage"; ++tries) {
            back();
            readAll();
        }
        if (pageName() != page)
            return;
    }
}

void CarelessOperator::press(QQuickItem *button)
{
    const bool isFirst = m_used[nameOf(button)]++ == 0; // a page that is clear can't be cleared once more
    m_mustBeNoticed = isThorough() && isMainAction(button) && isFirst;
    step("presses " + nameOf(button), [this, button = QPointer(button)] {
        if (button)
            tapTwice(button);
    });
    m_mustBeNoticed = true;
}

/// The client has done all that follows from the first tap when the second one comes.
void CarelessOperator::tapTwice(QQuickItem *item, const QRectF &part)
{
    shell.tapAt(sight::reveal(item, part.isNull() ? QRectF({}, item->size()) : part));
    settle();
    const DialogRequest *read = Dialogs::instance().current();
    const qsizetype before = booked().size();
    shell.tapAgain();
    settle();
    if (m_isSilent) // what the first one books may arrive only now
        return;
    if (booked().size() > before)
        find("the second tap books " + booked(before).join(", ").left(300));
    if (read != Dialogs::instance().current())
        find(read ? "the second tap answers an alert" : "the second tap counts");
}

void CarelessOperator::finishPopup()
{
    constexpr int patience = 4;
    for (int tries = 0; sight::hasPopup(shell.window()); ++tries) {
        if (tries > 2 * patience)
            throw StepFailed("A popup never closes");
        fillIn();
        tapRows();
        if (QQuickItem *button = tries < patience ? withinReach(isButton).value(0) : nullptr)
            press(button);
        else
            back();
        readAll();
    }
}
