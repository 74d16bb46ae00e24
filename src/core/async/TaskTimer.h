#pragma once

#include "core/async/Async.h"

#include <QTimer>

/// Runs the client's background work again and again. Each run begins a period after the last one ended, so that runs
/// never overlap; nothing runs until an operator is signed in.
class TaskTimer : public QObject
{
    Q_OBJECT

public:
    using Seconds = std::chrono::seconds;
    /// The first run after a sign-in, and the beat while the work is switched off.
    static constexpr Seconds FirstPeriod{30};

    static TaskTimer &instance();

    /// What a run does, and how many seconds lie between two of them: zero or less skips the work and keeps ticking.
    void setWork(Job work, std::function<int()> frequency);

    /// After a sign-in, or a start with an operator who hasn't logged out.
    void start();
    void stop();
    bool isRunning() const { return m_isRunning; }
    /// While it runs, a changed frequency counts at once.
    void changeFrequency(int seconds);

    /// The device goes to sleep, and wakes again: then it goes on if it ran before.
    void sleep();
    void resume();

private:
    TaskTimer();
    QCoro::Task<> tick();

    QTimer m_timer{this};
    Job m_work;
    std::function<int()> m_frequency;
    bool m_isRunning = false;
    bool m_isWorking = false;
    bool m_ranBeforeSleep = false;
};
