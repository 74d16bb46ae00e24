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
/// Only a scanner is faster: nobody sees an entry come up and types into it in less.
constexpr quint64 reactionTime = 250;
constexpr quint64 slowestScanner = 75;
/// Fingers may hit two keys and Return as fast as that.
constexpr int shortestLateScan = 3;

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
    const int key = event.key();
    const bool isLetter = key >= Qt::Key_A && key <= Qt::Key_Z;
    const bool isDigit = key >= Qt::Key_0 && key <= Qt::Key_9;
    if (isLetter || isDigit || key == Qt::Key_Space)
        return QChar(key);
    if (event.modifiers() & Qt::KeypadModifier)
        return keypadCharacter(key);
    for (const PunctuationKey &punctuation : punctuationKeys) {
        if (key == punctuation.shiftedKey || (key == punctuation.plainKey && event.modifiers() & Qt::ShiftModifier))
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

QString textOf(QObject *entry)
{
    return entry->property("text").toString();
}

/// As an edit of the operator's, which the page hears of.
void writeAnew(QObject *entry, const QString &text)
{
    QInputMethodEvent edit;
    edit.setCommitString(text, -entry->property("cursorPosition").toInt(), int(textOf(entry).size()));
    QCoreApplication::sendEvent(entry, &edit);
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

bool KeyboardWedge::keyPressed(const QKeyEvent &key, QObject *focusedEntry)
{
    if (!Scanner::isWedge(m_surroundings.scannerType()) || isModifier(key))
        return false;
    if (endsLateScan(key, focusedEntry))
        return true;
    if (m_surroundings.isOnScreenKeyboardUp())
        return false;
    if (!goesOn(key, focusedEntry))
        m_line = {.isForEntry = focusedEntry != nullptr, .entry = focusedEntry};
    m_line.timeOfLastKey = key.timestamp();
    m_line.wasLeft = m_line.hasPageChanged = false;
    return m_line.isForEntry ? typeIntoEntry(key, focusedEntry) : addToScan(key);
}

bool KeyboardWedge::endsLateScan(const QKeyEvent &key, QObject *entry)
{
    const bool isSameEntry = entry && entry == m_tail.entry && !m_line.wasLeft;
    if (!isSameEntry || key.timestamp() - m_tail.timeOfLastKey > slowestScanner || key.isAutoRepeat())
        m_tail = {.entry = entry, .textBefore = entry ? textOf(entry) : QString(), .followsTyping = isSameEntry};
    m_tail.timeOfLastKey = key.timestamp();
    if (!endsLine(key)) {
        m_tail.scan += characterOf(key);
        return false;
    }
    const Tail tail = std::exchange(m_tail, {});
    if (!tail.followsTyping || tail.scan.size() < shortestLateScan || !m_surroundings.isInTheWay(entry))
        return false;
    m_line = {};
    writeAnew(entry, tail.textBefore);
    m_surroundings.leave(entry);
    m_surroundings.scanned(tail.scan);
    return true;
}

bool KeyboardWedge::goesOn(const QKeyEvent &key, const QObject *focusedEntry) const
{
    const bool hasBegun = m_line.isForEntry ? !m_line.wasLeft : !m_line.scan.trimmed().isEmpty();
    if (!hasBegun || key.key() == Qt::Key_Escape || key.key() == Qt::Key_Back)
        return false;
    // The keys' own times: a client that was busy meanwhile has made no pause.
    const quint64 pause = key.timestamp() - m_line.timeOfLastKey;
    const bool isElsewhere = m_line.hasPageChanged || (focusedEntry && focusedEntry != m_line.entry);
    return isElsewhere ? !m_line.wasLeft && pause < reactionTime : pause < forgettingTime;
}

bool KeyboardWedge::addToScan(const QKeyEvent &key)
{
    const bool hadBegun = !m_line.scan.isEmpty();
    if (endsLine(key)) {
        m_surroundings.scanned(std::exchange(m_line, {}).scan);
        return hadBegun;
    }
    const QString character = characterOf(key);
    m_line.scan += character;
    return hadBegun && !character.isEmpty();
}

bool KeyboardWedge::typeIntoEntry(const QKeyEvent &key, const QObject *focusedEntry)
{
    const QPointer<QObject> entry = m_line.entry;
    if (!writes(key))
        m_line = {};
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
    return event->type() == QEvent::KeyPress
        && keyPressed(*static_cast<QKeyEvent *>(event), focusedEntry(static_cast<QWindow *>(window)));
}

bool KeyboardWedge::isOnScreenKeyboardShown()
{
    return QGuiApplication::inputMethod()->keyboardRectangle().height() > 0;
}
