#include "app/StoppingTap.h"

#include <QLineF>
#include <QPointerEvent>
#include <QPointingDevice>

#include <cmath>

namespace
{
bool isList(const QObject *item)
{
    return item && item->inherits("QQuickFlickable");
}

/// At its end a list stands still and is "flicking" for a while.
bool isRunning(const QQuickItem *list)
{
    constexpr qreal slow = 100; // a finger could aim
    const auto speed = [list](const char *way) { return std::abs(list->property(way).toReal()); };
    return list->property("flicking").toBool() && speed("verticalVelocity") + speed("horizontalVelocity") > slow;
}

/// The list that still runs there. What lies on top comes last.
QQuickItem *runningAt(QPointF place, QQuickItem *item)
{
    if (isList(item) && isRunning(item) && item->contains(item->mapFromScene(place)))
        return item;
    QQuickItem *list = nullptr;
    for (QQuickItem *child : item->childItems())
        if (QQuickItem *running = runningAt(place, child))
            list = running;
    return list;
}

/// An item, or what takes the taps of one.
bool liesOn(const QQuickItem *list, const QObject *pressed)
{
    return list && pressed && list->isAncestorOf(pressed->property("parent").value<QQuickItem *>());
}

/// No row that is pushed aside.
bool isTap(const QEventPoint &finger)
{
    constexpr qreal fingertip = 40;
    return QLineF(finger.pressPosition(), finger.position()).length() < fingertip;
}
}

void StoppingTap::follow(QPointerEvent &event, QQuickItem *scene)
{
    if (event.type() == QEvent::Wheel)
        m_isWheeled = true;
    for (const QEventPoint &finger : event.points()) {
        if (finger.state() == QEventPoint::Released && finger.pressTimestamp() == m_time && isTap(finger))
            clickNothing(event, finger);
        if (finger.state() != QEventPoint::Pressed || std::exchange(m_isWheeled, false))
            continue;
        if (QQuickItem *list = runningAt(finger.position(), scene)) {
            m_list = list;
            m_time = finger.timestamp();
        }
    }
}

/// What lies above the list, such as an alert, keeps the tap.
void StoppingTap::clickNothing(QPointerEvent &release, const QEventPoint &finger)
{
    for (const QPointer<QObject> &handler : release.passiveGrabbers(finger))
        if (liesOn(m_list, handler))
            Q_EMIT release.pointingDevice()->grabChanged(handler, QPointingDevice::CancelGrabPassive, &release, finger);
    QObject *pressed = release.exclusiveGrabber(finger);
    if (liesOn(m_list, pressed) && !isList(pressed)) // which may have been pushed itself
        release.setExclusiveGrabber(finger, m_list);
}
