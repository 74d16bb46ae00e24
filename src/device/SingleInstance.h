#pragma once

#include <QLocalServer>

/// Two clients with the same data folder would send the same queue twice. So the first one that starts keeps running,
/// and every later one asks it to come to the front and ends.
class SingleInstance : public QObject
{
    Q_OBJECT

public:
    explicit SingleInstance(const QString &dataFolder);
    /// If not, the client that runs already has been asked.
    bool isFirst() const { return m_isFirst; }

Q_SIGNALS:
    void startedAgain();

private:
    bool m_isFirst = false;
    QLocalServer m_server;
};
