#include "core/async/NewDay.h"

#include <utility>

NewDay &NewDay::instance()
{
    static NewDay newDay;
    return newDay;
}

NewDay::NewDay()
{
    connect(&m_timer, &QTimer::timeout, this, &NewDay::look);
    m_timer.start(std::chrono::minutes(1));
}

void NewDay::look()
{
    const QDate today = QDate::currentDate();
    if (std::exchange(m_today, today) != today)
        Q_EMIT begun();
}
