#pragma once

#include <QObject>
#include <QTimer>

#include <chrono>

/// Notices that nobody has touched the window for a while, or scanned what a page has a use for. Other scans and keys
/// don't count: a scanner in its stand may go on reading long after its operator has left.
class IdleTimer : public QObject
{
    Q_OBJECT

public:
    /// The time that the settings name in minutes; ten where they name none that makes sense.
    static std::chrono::milliseconds period(const QString &minutes);

    explicit IdleTimer(std::chrono::milliseconds period);

    /// Begins to count with the first touch or pointer movement over the window, or the first scan.
    void watch(QObject *window);
    bool isIdle() const { return m_isIdle; }

Q_SIGNALS:
    void changedIsIdle(bool isIdle);

protected:
    bool eventFilter(QObject *window, QEvent *event) override;

private:
    void beginAnew();
    void setIsIdle(bool isIdle);

    QTimer m_timer{this};
    bool m_isIdle = false;
};
