#pragma once

#include <QObject>

/// Tells when the operating system puts the client to sleep and wakes it. A window without the focus isn't asleep.
class ApplicationLife : public QObject
{
    Q_OBJECT

public:
    ApplicationLife();

Q_SIGNALS:
    void sleeping();
    void resumed();

private:
    void follow(Qt::ApplicationState state);
    bool m_isAsleep = false;
};
