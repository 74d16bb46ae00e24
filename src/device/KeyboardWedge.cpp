#include "device/KeyboardWedge.h"

#include "device/Scanner.h"

#include <QCoreApplication>
#include <QGuiApplication>
#include <QInputMethod>
#include <QInputMethodQueryEvent>
#include <QKeyEvent>
#include <QWindow>

#include <utility>

namespace
{
// Milliseconds between two keys.
constexpr quint64 forgettingTime = 2000;
/// Only a scanner is faster: nobody sees an entry come up and types into it in less, or reaches for the trigger.
constexpr quint64 reactionTime = 250;
constexpr quint64 slowestScanner = 100;
/// Any of its keys may be as late as that. Light fingers type like a scanner, and need longer to reach for the trigger.
constexpr quint64 longestHitch = 500;

// Milliseconds that a key is down.
/// Fingers hold it for longer.
constexpr quint64 longestTouch = 40;
/// Of a key that is held down and repeats itself.
constexpr quint64 fastestRepeat = 10;

/// A key that bears two characters, by the names it has without and with shift.
struct PunctuationKey {
    int plainKey;
    int shiftedKey;
    char plain;
    char shifted;
};

constexpr PunctuationKey punctuationKeys[] = {
    {Qt::Key_Semicolon, Qt::Key_Colon, ';', ':'},
    {Qt::Key_Comma, Qt::Key_Less, ',', '<'},
    {Qt::Key_Minus, Qt::Key_Underscore, '-', '_'},
    {Qt::Key_Period, Qt::Key_Greater, '.', '>'},
    {Qt::Key_Slash, Qt::Key_Question, '/', '?'},
    {Qt::Key_BracketLeft, Qt::Key_BraceLeft, '[', '{'},
    {Qt::Key_BracketRight, Qt::Key_BraceRight, ']', '}'},
    {Qt::Key_Apostrophe, Qt::Key_QuoteDbl, '\'', '"'},
};

/// The keys 0 to 9 of the top row, by the names they have with shift.
constexpr int shiftedDigitKeys[] = {Qt::Key_ParenRight, Qt::Key_Exclam, Qt::Key_At, Qt::Key_NumberSign, Qt::Key_Dollar,
    Qt::Key_Percent, Qt::Key_AsciiCircum, Qt::Key_Ampersand, Qt::Key_Asterisk, Qt::Key_ParenLeft};

QString keypadCharacter(int key)
{
    if (key == Qt::Key_Minus)
        return "-";
    return key == Qt::Key_Period || key == Qt::Key_Comma ? "." : QString();
}

/// What the key stands for in a scan, whatever text it produces: Caps Lock must not change a bar code.
QString characterOf(const QKeyEvent &event)
{
    if (event.modifiers() & Qt::ControlModifier) // such as Ctrl+J, the line feed of some scanners
        return {};
    const int key = event.key();
    const bool isLetter = key >= Qt::Key_A && key <= Qt::Key_Z;
    const bool isDigit = key >= Qt::Key_0 && key <= Qt::Key_9;
    if (isLetter || isDigit || key == Qt::Key_Space)
        return QChar(key);
    if (event.modifiers() & Qt::KeypadModifier)
        return keypadCharacter(key);
    for (const PunctuationKey &punctuation : punctuationKeys) {
        if (key == punctuation.shiftedKey)
            return QChar::fromLatin1(punctuation.shifted);
        if (key == punctuation.plainKey)
            return QChar::fromLatin1(punctuation.plain);
    }
    const auto digit = std::find(std::begin(shiftedDigitKeys), std::end(shiftedDigitKeys), key);
    return digit == std::end(shiftedDigitKeys) ? QString() : QString::number(digit - std::begin(shiftedDigitKeys));
}

bool endsLine(const QKeyEvent &key)
{
    return key.key() == Qt::Key_Return || key.key() == Qt::Key_Enter;
}

bool isModifier(const QKeyEvent &key)
{
    return (key.key() >= Qt::Key_Shift && key.key() <= Qt::Key_ScrollLock) || key.key() == Qt::Key_AltGr;
}

/// Qt's own lets go of each key at once, as a scanner does, but doesn't say when.
bool isOfOnScreenKeyboard(const QKeyEvent &key)
{
    return key.timestamp() == 0;
}

bool writes(const QKeyEvent &key)
{
    return !key.text().isEmpty() && key.text().front().isPrint();
}

/// In a popup Tab is a shortcut, and never comes as a key.
bool movesFocus(const QEvent &event)
{
    if (event.type() != QEvent::ShortcutOverride)
        return event.type() == QEvent::MouseButtonPress || event.type() == QEvent::TouchBegin;
    const int key = static_cast<const QKeyEvent &>(event).key();
    return key == Qt::Key_Tab || key == Qt::Key_Backtab;
}

QString textOf(const QObject *entry)
{
    return entry->property("text").toString();
}

bool isSelected(const QObject *entry)
{
    const int selected = entry->property("selectionEnd").toInt() - entry->property("selectionStart").toInt();
    return selected > 0 && selected == textOf(entry).size();
}

/// As an edit of the operator's, which the page hears of.
void writeAnew(QObject *entry, const QString &text)
{
    QInputMethodEvent edit;
    edit.setCommitString(text, -entry->property("cursorPosition").toInt(), int(textOf(entry).size()));
    QCoreApplication::sendEvent(entry, &edit);
}

bool hasManyLines(const QObject *entry)
{
    return entry->inherits("QQuickTextEdit");
}

void press(QObject *entry, int key, const QString &text = {})
{
    QKeyEvent event(QEvent::KeyPress, key, Qt::NoModifier, text);
    QCoreApplication::sendEvent(entry, &event);
}
}

KeyboardWedge::KeyboardWedge(Surroundings surroundings)
    : m_surroundings(std::move(surroundings))
{
}

void KeyboardWedge::watch(QWindow *window)
{
    window->installEventFilter(this);
}

bool KeyboardWedge::Run::isOfScanner() const
{
    return 2 * touchedKeys > keys && 2 * lateKeys < keys;
}

bool KeyboardWedge::Run::isScan() const
{
    return keys > 1 && isOfScanner();
}

bool KeyboardWedge::keyPressed(const QKeyEvent &key, QObject *focusedEntry)
{
    if (!Scanner::isWedge(m_surroundings.scannerType()) || isModifier(key))
        return false;
    if (!focusedEntry && m_surroundings.isOnScreenKeyboardUp())
        return false;
    if (endsLine(key)) {
        // Some scanners end a label with Return twice.
        if (m_line.run.keys == 0 && key.timestamp() - m_endOfScan < reactionTime)
            return true;
        if (m_line.run.isScan())
            m_endOfScan = key.timestamp();
    }
    if (!goesOn(key, focusedEntry)) {
        m_line = {.isForEntry = focusedEntry != nullptr, .entry = focusedEntry};
        beginRun(key);
    } else if (isAfterPause(key)) {
        beginRun(key);
    } else if (key.timestamp() - m_line.timeOfLastKey > slowestScanner) {
        ++m_line.run.lateKeys;
    }
    m_line.timeOfLastKey = key.timestamp();
    m_line.lastKey = key.nativeScanCode();
    m_line.wasLeft = m_line.hasPageChanged = false;
    if (!m_line.isForEntry)
        return endsLine(key) ? endScan() : addToScan(key);
    if (endsLine(key) && isScannedIntoEntry() && takeScanFromEntry())
        return true;
    return typeIntoEntry(key, focusedEntry);
}

void KeyboardWedge::keyReleased(const QKeyEvent &key)
{
    // X11 also says of a doubled digit that it repeats itself, when it comes within a millisecond.
    const quint64 longest = key.isAutoRepeat() ? fastestRepeat : longestTouch;
    if (key.nativeScanCode() == m_line.lastKey && key.timestamp() - m_line.timeOfLastKey <= longest)
        ++m_line.run.touchedKeys;
}

bool KeyboardWedge::goesOn(const QKeyEvent &key, const QObject *focusedEntry) const
{
    const bool hasBegun = m_line.isForEntry ? !m_line.wasLeft : !m_line.scan().trimmed().isEmpty();
    if (!hasBegun || key.key() == Qt::Key_Escape || key.key() == Qt::Key_Back)
        return false;
    // The keys' own times: a client that was busy meanwhile has made no pause.
    const quint64 pause = key.timestamp() - m_line.timeOfLastKey;
    const bool isElsewhere = m_line.hasPageChanged || (focusedEntry && focusedEntry != m_line.entry);
    return isElsewhere ? !m_line.wasLeft && pause < reactionTime : pause < forgettingTime;
}

bool KeyboardWedge::isAfterPause(const QKeyEvent &key) const
{
    const quint64 pause = key.timestamp() - m_line.timeOfLastKey;
    const bool isHitch = m_line.run.isOfScanner() && pause < longestHitch;
    return pause >= reactionTime && !isHitch;
}

void KeyboardWedge::beginRun(const QKeyEvent &key)
{
    m_line.scanBefore = m_line.scan();
    m_line.run = {.isSoon = key.timestamp() - m_endOfScan < longestHitch};
    m_line.textBefore = m_line.entry ? textOf(m_line.entry) : QString();
    m_line.wasSelected = m_line.entry && isSelected(m_line.entry);
    m_line.restoreState = m_surroundings.keepState(m_line.entry);
}

bool KeyboardWedge::addToScan(const QKeyEvent &key)
{
    const bool hadBegun = !m_line.scan().isEmpty();
    const QString character = characterOf(key);
    m_line.run.scan += character;
    ++m_line.run.keys;
    return hadBegun && !character.isEmpty();
}

bool KeyboardWedge::endScan()
{
    const Line line = std::exchange(m_line, {});
    if (line.scan().trimmed().isEmpty())
        return false;
    const QString scan = line.run.isScan() ? line.run.scan : line.scan(); // without keys that were brushed
    if (noteScan(scan, line.run))
        m_surroundings.scanned(scan, nullptr);
    return true;
}

bool KeyboardWedge::isScannedIntoEntry() const
{
    const Run &run = m_line.run;
    return run.isScan() || (run.isOfScanner() && m_surroundings.isLetterLabel(m_line.entry, run.text));
}

bool KeyboardWedge::takeScanFromEntry()
{
    const QPointer<QObject> entry = m_line.entry;
    const Run run = m_line.run;
    const bool isAgain = !noteScan(run.scan, run);
    if (entry && !isAgain && m_surroundings.entryKeeps(entry, run.text))
        return false;
    const QString textWithScan = entry ? textOf(entry) : QString();
    if (entry) {
        writeAnew(entry, m_line.textBefore);
        m_line.restoreState();
        if (m_line.wasSelected)
            QMetaObject::invokeMethod(entry, "selectAll");
    }
    if (isAgain || m_surroundings.scanned(run.scan, entry)) {
        m_line = {};
        return true;
    }
    if (entry)
        writeAnew(entry, hasManyLines(entry) ? textWithScan : run.text);
    return false;
}

/// False when it is the last one, read twice: then it was scanned once.
bool KeyboardWedge::noteScan(const QString &scan, const Run &run)
{
    return std::exchange(m_lastScan, scan) != scan || !run.isSoon;
}

bool KeyboardWedge::typeIntoEntry(const QKeyEvent &key, const QObject *focusedEntry)
{
    const QPointer<QObject> entry = m_line.entry;
    if (writes(key)) {
        m_line.run.scan += characterOf(key);
        m_line.run.text += key.text();
        ++m_line.run.keys;
    } else {
        m_line = {};
    }
    if ((entry && entry == focusedEntry) || !(writes(key) || endsLine(key)))
        return false;
    if (entry) {
        press(entry, Qt::Key_End); // it has lost its cursor with the focus
        press(entry, key.key(), key.text());
    }
    return true;
}

QObject *KeyboardWedge::focusedEntry(const QWindow *window)
{
    QObject *focused = window->focusObject();
    QInputMethodQueryEvent query(Qt::ImEnabled);
    const bool isEntry = focused && QCoreApplication::sendEvent(focused, &query) && query.value(Qt::ImEnabled).toBool();
    return isEntry ? focused : nullptr;
}

bool KeyboardWedge::eventFilter(QObject *window, QEvent *event)
{
    if (movesFocus(*event))
        m_line.wasLeft = true;
    if (event->type() == QEvent::KeyRelease)
        keyReleased(*static_cast<QKeyEvent *>(event));
    return event->type() == QEvent::KeyPress && !isOfOnScreenKeyboard(*static_cast<QKeyEvent *>(event))
        && keyPressed(*static_cast<QKeyEvent *>(event), focusedEntry(static_cast<QWindow *>(window)));
}

bool KeyboardWedge::isOnScreenKeyboardShown()
{
    return QGuiApplication::inputMethod()->isVisible();
}
