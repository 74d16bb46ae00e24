#include "app/WindowInput.h"

#include "core/async/AboutScan.h"
#include "core/dialogs/Waits.h"
#include "core/pages/Navigator.h"
#include "design/inputs/Entries.h"
#include "design/inputs/TypedEntry.h"
#include "device/AudioService.h"
#include "device/Notices.h"
#include "device/ScanControl.h"
#include "settings/Settings.h"

#include <QGuiApplication>
#include <QInputMethod>
#include <QQuickWindow>
#include <QRegularExpression>
#include <QScreen>
#include <QStyleHints>

namespace
{
/// Qt 6.4 looks for pressed buttons where a touch bears its window. Whether it sees one there depends on the address:
/// with every second start, a list above which a finger was lifted would take no more taps.
struct Touch : QTouchEvent {
    static void forgetWindow(QTouchEvent &touch) { touch.*(&Touch::m_target) = nullptr; }
};

/// Of a finger. No button has a use for it, and five quick taps on "+1" would count as three.
bool isDoubleTap(const QEvent &event)
{
    return event.type() == QEvent::MouseButtonDblClick
        && static_cast<const QPointerEvent &>(event).pointerType() == QPointingDevice::PointerType::Finger;
}

/// While the client is busy the way back leaves a page that is loading or ends a long wait, and no page gets it. Alerts
/// lie above a busy message. A key that is held down closes one thing, not one after the other.
bool takesWayBack(const QKeyEvent &key)
{
    if (key.key() != Qt::Key_Escape && key.key() != Qt::Key_Back)
        return false;
    const bool isBusy = !Dialogs::instance().busyText().isEmpty() && !Dialogs::instance().current();
    if (isBusy && !key.isAutoRepeat() && !Waits::instance().leaveLoading() && Waits::instance().canStop())
        Waits::instance().stop();
    return isBusy || key.isAutoRepeat();
}

/// On Wayland it is Qt that repeats a key, also one whose release the desktop is late to report: "10000003" would come
/// as "1000000000000003". What is held down by hand deletes or moves.
bool isRepeatedByQt(const QKeyEvent &key)
{
    const bool writes = !key.text().isEmpty() && key.key() != Qt::Key_Backspace && key.key() != Qt::Key_Delete;
    return key.isAutoRepeat() && writes && QGuiApplication::platformName().startsWith("wayland");
}

/// A long number, or a part of a place, of which the labels are printed in capitals.
bool isLabel(const QString &scan)
{
    static const QRegularExpression number("^[0-9]{8,}$");
    const QStringList prefixes{Settings::LocationRoomPrefix(), Settings::LocationRowPrefix(),
        Settings::LocationColumnPrefix(), Settings::LocationLevelPrefix(), Settings::LocationRackingPrefix()};
    const auto begins = [&](const QString &prefix) { return !prefix.isEmpty() && scan.startsWith(prefix); };
    return number.match(scan).hasMatch() || (scan == scan.toUpper() && std::ranges::any_of(prefixes, begins));
}

/// What was typed before it remains to be confirmed.
bool isScannedPastPrompt(const QString &scan)
{
    const DialogRequest *prompt = Dialogs::instance().current();
    return prompt && !prompt->isAnswer(scan);
}

bool keepsScan(QObject *box, const QString &scan)
{
    const TypedEntry *entry = TypedEntry::of(box);
    if ((entry && (entry->refusesScans() || scan.size() > entry->longestScan())) || isScannedPastPrompt(scan))
        return false;
    return entry && entry->isPassword() ? !isLabel(scan) : !Entries::isOnScanningPage(qobject_cast<QQuickItem *>(box));
}

bool isLetterLabel(QObject *box, const QString &key)
{
    const TypedEntry *entry = TypedEntry::of(box);
    return entry && key.compare(entry->letterLabel(), Qt::CaseInsensitive) == 0;
}

/// Answers the keyboard in the entry's place. Wayland tells no window where it lies: Qt 6.4 takes it for the corner of
/// the display, and GNOME wouldn't lift the window off an entry that its keyboard covers. A maximized one ends where
/// the display does, of which GNOME counts the pixels. The upper half is never covered, and would go out of sight.
bool answersKeyboard(QObject *entry, QEvent *event, const QWindow *window)
{
    if (QT_VERSION >= QT_VERSION_CHECK(6, 5, 0) || event->type() != QEvent::InputMethodQuery || !window
        || !window->windowStates().testFlag(Qt::WindowMaximized)
        || !QGuiApplication::platformName().startsWith("wayland"))
        return false;
    auto &query = static_cast<QInputMethodQueryEvent &>(*event);
    if (query.queries() != Qt::ImCursorRectangle)
        return false;
    entry->event(event);
    const QRectF cursor = query.value(Qt::ImCursorRectangle).toRectF();
    const qreal bottom = QGuiApplication::inputMethod()->inputItemTransform().map(cursor.bottomLeft()).y();
    const QSize display = window->screen()->size();
    const int scale = qRound(qreal(display.width()) / window->width());
    const qreal place = display.height() - scale * (window->height() - bottom);
    if (2 * bottom > window->height())
        query.setValue(Qt::ImCursorRectangle, cursor.adjusted(0, 0, 0, place - bottom));
    return true;
}

/// A password is asked for, and the scan might be one: nobody is shown what it says.
void missScan()
{
    AudioService::PlayDefaultRingtone();
    Q_EMIT ScanControl::instance().missed({});
    static bool isToBeTold = false;
    if (!Dialogs::instance().current() || std::exchange(isToBeTold, true))
        return;
    const AboutScan noLabel{QString()};
    launch(nullptr, []() -> QCoro::Task<> { // once the prompt has closed
        co_await Dialogs::instance().showError(
            "What was scanned while the password was asked for was not taken.\n\nPlease scan it again.", "Scan again");
        isToBeTold = false;
    });
}

bool takeScan(const QString &scan, QObject *box)
{
    auto *item = qobject_cast<QQuickItem *>(box);
    const TypedEntry *entry = TypedEntry::of(box);
    if (entry && entry->isPassword()) {
        if (Entries::isOnScanningPage(item) && ScanControl::instance().BarCode(scan))
            Entries::leave(item);
        else
            missScan();
        return true;
    }
    if (entry && entry->refusesScans()) {
        Utils::TellMissedScan(scan);
        return true;
    }
    if (item)
        return Entries::handToPage(scan, item);
    if (ScanControl::instance().BarCode(scan))
        return true;
    if (isLabel(scan) || ScanControl::instance().hasHandlers())
        Utils::TellMissedScan(scan);
    else
        Utils::ShowSnackbar("Not used here."); // somebody may have signed in without a look at the screen
    return true;
}
}

WindowInput::WindowInput(QQuickItem *parent)
    : QQuickItem(parent)
    , m_wedge({.scannerType = &Settings::ScannerType,
          .scanned = takeScan,
          .entryKeeps = keepsScan,
          .isLetterLabel = isLetterLabel,
          .keepState = &TypedEntry::keepState})
{
    connect(&Navigator::instance(), &Navigator::rowsInserted, this, &WindowInput::notePageInFront);
    connect(&Navigator::instance(), &Navigator::rowsRemoved, this, &WindowInput::notePageInFront);
    connect(this, &QQuickItem::windowChanged, this, [this](QQuickWindow *window) {
        if (window)
            m_wedge.watch(window);
    });
    qApp->installEventFilter(this); // asked before the wedge and the page
    // A glove taps slowly. What acts when it is held names a shorter time of its own.
    QGuiApplication::styleHints()->setMousePressAndHoldInterval(2000);
}

void WindowInput::notePageInFront()
{
    Page *inFront = nullptr;
    for (const std::shared_ptr<Page> &page : Navigator::instance().pages() + Navigator::instance().modalPages())
        if (!page->isTranslucent())
            inFront = page.get();
    if (std::exchange(m_pageInFront, inFront) != inFront)
        m_wedge.pageChanged();
}

bool WindowInput::eventFilter(QObject *object, QEvent *event)
{
    if (isDoubleTap(*event) || answersKeyboard(object, event, window()))
        return true;
    if (object != window())
        return false;
    const QEvent::Type type = event->type();
    if (type == QEvent::TouchBegin || type == QEvent::TouchUpdate || type == QEvent::TouchEnd)
        Touch::forgetWindow(*static_cast<QTouchEvent *>(event));
    if (event->isPointerEvent()) {
        m_stoppingTap.follow(*static_cast<QPointerEvent *>(event), window()->contentItem());
        followFingers(*static_cast<QPointerEvent *>(event));
    }
    if (type == QEvent::TouchCancel)
        setIsPressed(false);
    if (type != QEvent::KeyPress)
        return false;
    if (isRepeatedByQt(*static_cast<QKeyEvent *>(event)))
        return true;
    if (QQuickItem *entry = focusedEntry(); entry && !entry->isVisible())
        Entries::leave(entry);
    return takesWayBack(*static_cast<QKeyEvent *>(event));
}

/// A thumb that rests on the glass counts until another finger has tapped, or the page would make no room for the
/// on-screen keyboard.
void WindowInput::followFingers(const QPointerEvent &event)
{
    for (const QEventPoint &finger : event.points()) {
        if (finger.state() == QEventPoint::Released)
            setIsPressed(false);
        if (finger.state() != QEventPoint::Pressed)
            continue;
        setIsPressed(true);
        pressed(finger.position());
    }
}

void WindowInput::setIsPressed(bool isPressed)
{
    if (std::exchange(m_isPressed, isPressed) != isPressed)
        emit isPressedChanged();
}

void WindowInput::pressed(QPointF place)
{
    QQuickItem *entry = focusedEntry();
    // What is typed next into a dialog without a focus would be a scan for the page below. And a swipe from the lower
    // edge calls the desktop's keyboard for the entry.
    if (!entry || Entries::liesOverPage(entry) || place.y() >= window()->height() - 20)
        return;
    const QQuickItem *input = Entries::inputOf(entry);
    const bool isOnList = m_overlay && m_overlay->childAt(place.x(), place.y());
    if (!isOnList && !input->contains(input->mapFromScene(place)))
        Entries::leave(entry);
}

QQuickItem *WindowInput::focusedEntry() const
{
    return window() ? qobject_cast<QQuickItem *>(KeyboardWedge::focusedEntry(window())) : nullptr;
}
