#pragma once

#include <QObject>
#include <QSocketNotifier>

#include <chrono>
#include <functional>

/// Notices that nobody has touched the window for a while, or scanned what a page has a use for. Other scans and keys
/// don't count: a scanner in its stand may go on reading long after its operator has left. The time that the device
/// sleeps does: whoever wakes it may be somebody else.
class IdleTimer : public QObject
{
    Q_OBJECT

public:
    /// The time that the settings name in minutes; ten where they name none that makes sense.
    static std::chrono::milliseconds period(const QString &minutes);

    /// Asked for the period whenever it begins anew.
    explicit IdleTimer(std::function<std::chrono::milliseconds()> period);
    ~IdleTimer() override;

    /// Begins to count with the first touch or pointer movement over the window, or the first scan.
    void watch(QObject *window);
    bool isIdle() const { return m_isIdle; }

Q_SIGNALS:
    void changedIsIdle(bool isIdle);

protected:
    bool eventFilter(QObject *window, QEvent *event) override;

private:
    void beginAnew();
    void endIfDue();
    void setIsIdle(bool isIdle);

    const std::function<std::chrono::milliseconds()> m_period;
    const int m_timer; ///< the system's: Qt's stand still while the device sleeps
    QSocketNotifier m_due{m_timer, QSocketNotifier::Read};
    bool m_isIdle = false;
};
