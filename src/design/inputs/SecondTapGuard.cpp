#include "design/inputs/SecondTapGuard.h"

#include <QCoreApplication>
#include <QLineF>
#include <QPointerEvent>

#include <algorithm>

namespace
{
/// What has just come up can't have been tapped on purpose.
constexpr qint64 reactionMs = 250;
/// What changes later than this after a tap has not come of it.
constexpr qint64 slowestAnswerMs = 3000;

/// The finger that comes down. A thumb may rest on the screen meanwhile.
const QEventPoint *tapOf(const QPointerEvent &event)
{
    const QList<QEventPoint> &points = event.points();
    const auto tap = std::ranges::find(points, QEventPoint::Pressed, &QEventPoint::state);
    return tap == points.end() ? nullptr : &*tap;
}
}

SecondTapGuard::SecondTapGuard(QQuickItem *parent)
    : QQuickItem(parent)
{
    setVisible(false); // layouts leave it out
}

void SecondTapGuard::setShows(const QVariant &shows)
{
    if (shows == m_shows)
        return;
    m_shows = shows;
    if (m_lastTap && !m_isPressing)
        m_lastTap->guardedUntil
            = m_lastTap->time + qMax<qint64>(m_within, qMin(m_lastTap->age.elapsed(), slowestAnswerMs) + reactionMs);
    emit showsChanged();
}

void SecondTapGuard::itemChange(ItemChange change, const ItemChangeData &data)
{
    QQuickItem::itemChange(change, data);
    if (change != ItemSceneChange)
        return;
    if (data.window)
        qApp->installEventFilter(this); // while the list of a combo box is open, the toolkit keeps taps from the window
    else
        qApp->removeEventFilter(this);
}

bool SecondTapGuard::eventFilter(QObject *object, QEvent *event)
{
    if (!object->isWindowType())
        return false;
    switch (event->type()) {
    case QEvent::KeyPress: // a scan, too: the next tap isn't the second one of a glove
        if (static_cast<QKeyEvent *>(event)->timestamp() != 0) // as those of the on-screen keyboard, which are taps
            m_lastTap.reset();
        return false;
    case QEvent::MouseButtonPress:
    case QEvent::TouchBegin:
        pressed(*static_cast<QPointerEvent *>(event), object);
        return m_isDropping;
    case QEvent::TouchUpdate:
        if (m_isDropping || !tapOf(*static_cast<QPointerEvent *>(event)))
            return m_isDropping;
        pressed(*static_cast<QPointerEvent *>(event), object);
        return std::exchange(m_isDropping, false); // what comes next is also of the thumb
    case QEvent::MouseButtonDblClick:
        return m_isDropping;
    case QEvent::MouseButtonRelease:
    case QEvent::TouchEnd:
        m_isPressing = false;
        if (!m_isDropping)
            released(*static_cast<QPointerEvent *>(event));
        return std::exchange(m_isDropping, false);
    default:
        return false;
    }
}

bool SecondTapGuard::covers(QPointF place) const
{
    const QQuickItem *area = parentItem();
    return area && area->isVisible() && area->contains(area->mapFromGlobal(place));
}

bool SecondTapGuard::isSecondTap(const QPointerEvent &press) const
{
    const QPointF place = tapOf(press)->globalPosition();
    return m_lastTap && m_lastTap->guardedUntil && press.timestamp() <= *m_lastTap->guardedUntil
        && QLineF(place, m_lastTap->place).length() <= m_reach && covers(place);
}

void SecondTapGuard::pressed(const QPointerEvent &press, const QObject *window)
{
    if (m_lastTap && m_lastTap->window != window) // the on-screen keyboard has come up under the finger, or closed
        m_lastTap->guardedUntil = m_lastTap->time + usualMs;
    m_isDropping = isSecondTap(press);
    if (m_isDropping)
        return;
    m_lastTap = Tap{window, tapOf(press)->globalPosition(), press.timestamp(), {}, {}};
    m_lastTap->age.start();
    m_isPressing = true;
    QMetaObject::invokeMethod(
        this, [this] { m_isPressing = false; }, Qt::QueuedConnection);
}

/// A finger that came down before the change must not click what has taken the place.
void SecondTapGuard::released(QPointerEvent &release)
{
    if (!m_lastTap || !m_lastTap->guardedUntil || !covers(m_lastTap->place))
        return;
    for (const QEventPoint &point : release.points())
        release.setExclusiveGrabber(point, nullptr);
}
