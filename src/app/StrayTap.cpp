#include "app/StrayTap.h"

#include <QGuiApplication>
#include <QTouchEvent>
#include <QWindow>

namespace
{
/// At once, also for a finger that stays: a second one on the keyboard would keep the button of the mouse down.
void click(QWindow *window, QPointF place, quint64 time)
{
    for (const QEvent::Type half : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
        const Qt::MouseButton held = half == QEvent::MouseButtonPress ? Qt::LeftButton : Qt::NoButton;
        QMouseEvent event(half, window->mapFromGlobal(place), place, Qt::LeftButton, held, {});
        event.setTimestamp(time);
        QCoreApplication::sendEvent(window, &event);
    }
}
}

StrayTap::StrayTap()
{
    qApp->installEventFilter(this);
}

bool StrayTap::eventFilter(QObject *object, QEvent *event)
{
    // Asked before those that have come since. Qt would pass over some of them if their list changed now.
    if (event->type() == QEvent::TouchBegin)
        QMetaObject::invokeMethod(
            this, [this] { qApp->installEventFilter(this); }, Qt::QueuedConnection);
    if (!object->isWindowType() || event->type() != QEvent::TouchUpdate)
        return false;
    for (const QEventPoint &finger : static_cast<QTouchEvent *>(event)->points()) {
        const QPointF place = finger.globalPosition();
        QWindow *window
            = finger.state() == QEventPoint::Pressed ? QGuiApplication::topLevelAt(place.toPoint()) : nullptr;
        if (!window || window == object || !window->flags().testFlag(Qt::WindowDoesNotAcceptFocus))
            continue;
        click(window, place, finger.timestamp());
        return true;
    }
    return false;
}
