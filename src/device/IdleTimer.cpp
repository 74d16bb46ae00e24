#include "device/IdleTimer.h"

#include "device/ScanControl.h"

#include <QEvent>

#include <algorithm>

#include <sys/timerfd.h>
#include <unistd.h>

using namespace std::chrono_literals;

std::chrono::milliseconds IdleTimer::period(const QString &minutes)
{
    constexpr double longest = 7 * 24 * 60;
    const double number = minutes.toDouble();
    return std::chrono::milliseconds(number > 0 ? qRound64(std::min(number, longest) * 60'000) : 600'000);
}

IdleTimer::IdleTimer(std::function<std::chrono::milliseconds()> period)
    : m_period(std::move(period))
    , m_timer(timerfd_create(CLOCK_BOOTTIME, TFD_NONBLOCK | TFD_CLOEXEC))
{
    connect(&m_due, &QSocketNotifier::activated, this, &IdleTimer::endIfDue);
    connect(&ScanControl::instance(), &ScanControl::taken, this, &IdleTimer::beginAnew);
}

IdleTimer::~IdleTimer()
{
    close(m_timer);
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
    case QEvent::KeyPress:
        endIfDue();
        break;
    default:
        break;
    }
    return false;
}

void IdleTimer::beginAnew()
{
    endIfDue();
    const std::chrono::milliseconds period = m_period();
    itimerspec due{};
    due.it_value = {.tv_sec = period / 1s, .tv_nsec = period % 1s / 1ns};
    timerfd_settime(m_timer, 0, &due, nullptr);
    setIsIdle(false);
}

/// What wakes the device may come before the news that it has slept for too long.
void IdleTimer::endIfDue()
{
    if (quint64 times = 0; read(m_timer, &times, sizeof times) > 0)
        setIsIdle(true);
}

void IdleTimer::setIsIdle(bool isIdle)
{
    if (m_isIdle == isIdle)
        return;
    m_isIdle = isIdle;
    Q_EMIT changedIsIdle(isIdle);
}
