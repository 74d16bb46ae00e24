#include "core/async/TaskTimer.h"

TaskTimer &TaskTimer::instance()
{
    static TaskTimer timer;
    return timer;
}

TaskTimer::TaskTimer()
{
    m_timer.setSingleShot(true);
    m_timer.setInterval(FirstPeriod);
    connect(&m_timer, &QTimer::timeout, this, [this] { launch(nullptr, [this] { return tick(); }); });
}

void TaskTimer::setWork(Job work, std::function<int()> frequency)
{
    m_work = std::move(work);
    m_frequency = std::move(frequency);
}

void TaskTimer::start()
{
    m_isRunning = true;
    m_timer.setInterval(FirstPeriod);
    if (!m_isWorking)
        m_timer.start();
}

void TaskTimer::stop()
{
    m_isRunning = false;
    m_timer.stop();
}

void TaskTimer::changeFrequency(int seconds)
{
    if (m_isRunning)
        m_timer.setInterval(seconds > 0 ? Seconds(seconds) : FirstPeriod);
}

void TaskTimer::sleep()
{
    m_ranBeforeSleep = m_isRunning;
    stop();
}

void TaskTimer::resume()
{
    if (std::exchange(m_ranBeforeSleep, false))
        start();
}

QCoro::Task<> TaskTimer::tick()
{
    if (const int frequency = m_frequency ? m_frequency() : 0; frequency > 0 && m_work) {
        m_isWorking = true;
        std::exception_ptr error;
        try {
            co_await m_work();
        } catch (...) {
            error = std::current_exception();
        }
        m_isWorking = false;
        if (error)
            reportError("Background task", error);
        else
            m_timer.setInterval(Seconds(frequency));
    }
    if (m_isRunning)
        m_timer.start();
}
