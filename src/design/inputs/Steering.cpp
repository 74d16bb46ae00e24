#include "design/inputs/Steering.h"

#include <QCoreApplication>
#include <QKeyEvent>

Steering::Steering(QObject *parent)
    : QObject(parent)
{
    QCoreApplication::instance()->installEventFilter(this);
}

bool Steering::eventFilter(QObject *, QEvent *event)
{
    switch (event->type()) {
    case QEvent::MouseButtonPress:
    case QEvent::TouchBegin:
        setByKeys(false);
        break;
    case QEvent::ShortcutOverride: // a key that is a shortcut is never pressed
    case QEvent::KeyPress:
        noteKey(static_cast<QKeyEvent *>(event)->key());
        break;
    default:
        break;
    }
    return false;
}

void Steering::noteKey(int key)
{
    if (key == Qt::Key_Tab || key == Qt::Key_Backtab || (key >= Qt::Key_Home && key <= Qt::Key_PageDown))
        setByKeys(true);
    else if (key > Qt::Key_Space && key < Qt::Key_Escape) // those that bear a character
        setByKeys(false);
}

void Steering::setByKeys(bool byKeys)
{
    if (std::exchange(m_byKeys, byKeys) != byKeys)
        Q_EMIT byKeysChanged();
}
