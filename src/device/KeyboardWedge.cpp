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

bool hasEntryFocus(QObject *window)
{
    const auto *shown = qobject_cast<QWindow *>(window);
    QObject *focused = shown ? shown->focusObject() : nullptr;
    QInputMethodQueryEvent query(Qt::ImEnabled);
    return focused && QCoreApplication::sendEvent(focused, &query) && query.value(Qt::ImEnabled).toBool();
}
}

KeyboardWedge::KeyboardWedge(Surroundings surroundings)
    : m_surroundings(std::move(surroundings))
{
}

void KeyboardWedge::watch(QObject *window)
{
    window->installEventFilter(this);
}

bool KeyboardWedge::keyPressed(const QKeyEvent &key)
{
    if (!Scanner::isWedge(m_surroundings.scannerType()))
        return false;
    if (m_surroundings.takeNewStart())
        m_scan.clear();
    if (m_surroundings.isOnScreenKeyboardUp())
        return false;
    const bool hadBegun = !m_scan.trimmed().isEmpty();
    if (key.key() == Qt::Key_Return || key.key() == Qt::Key_Enter) {
        m_surroundings.scanned(std::exchange(m_scan, {}));
        return hadBegun;
    }
    const QString character = characterOf(key);
    m_scan += character;
    return hadBegun && !character.isEmpty();
}

bool KeyboardWedge::eventFilter(QObject *window, QEvent *event)
{
    if (event->type() != QEvent::KeyPress)
        return false;
    const bool typesIntoEntry = hasEntryFocus(window); // the scan may move the focus
    if (std::exchange(m_typedIntoEntry, typesIntoEntry) && !typesIntoEntry)
        m_scan.clear(); // what was typed by hand must not stand in front of the next scan
    return keyPressed(*static_cast<QKeyEvent *>(event)) && !typesIntoEntry;
}

bool KeyboardWedge::isOnScreenKeyboardShown()
{
    return QGuiApplication::inputMethod()->keyboardRectangle().height() > 0;
}
