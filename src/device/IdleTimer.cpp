#include "device/IdleTimer.h"

#include "device/ScanControl.h"

#include <QEvent>

#include <algorithm>

using namespace std::chrono_literals;

std::chrono::milliseconds IdleTimer::period(const QString &minutes)
{
    constexpr double longest = 7 * 24 * 60;
    const double number = minutes.toDouble();
    return std::chrono::milliseconds(number > 0 ? qRound64(std::min(number, longest) * 60'000) : 600'000);
}

IdleTimer::IdleTimer(std::chrono::milliseconds period)
{
    m_timer.setSingleShot(true);
    m_timer.setInterval(period);
    connect(&m_timer, &QTimer::timeout, this, [this] { setIsIdle(true); });
    connect(&ScanControl::instance(), &ScanControl::taken, this, &IdleTimer::beginAnew);
}

void IdleTimer::watch(QObject *window)
{
    window->installEventFilter(this);
}

bool IdleTimer::eventFilter(QObject *, QEvent *event)
{
    switch (event->type()) {
    case QEvent::MouseMove:
    case QEvent::MouseButtonPress:
    case QEvent::Wheel:
    case QEvent::TouchBegin:
    case QEvent::TouchUpdate:
    case QEvent::TabletMove:
    case QEvent::TabletPress:
        beginAnew();
        break;
    default:
        break;
    }
    return false;
}

void IdleTimer::beginAnew()
{
    m_timer.start();
    setIsIdle(false);
}

void IdleTimer::setIsIdle(bool isIdle)
{
    if (m_isIdle == isIdle)
        return;
    m_isIdle = isIdle;
    Q_EMIT changedIsIdle(isIdle);
}
