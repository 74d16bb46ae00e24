#pragma once

#include <QDate>
#include <QTimer>

/// Tells within a minute that another day has begun, also behind a sleep: pages stay open for weeks.
class NewDay : public QObject
{
    Q_OBJECT

public:
    static NewDay &instance();

    /// What it does each minute.
    void look();

Q_SIGNALS:
    void begun();

private:
    NewDay();

    QTimer m_timer{this};
    QDate m_today = QDate::currentDate();
};
