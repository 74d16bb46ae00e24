#pragma once

#include <QFile>
#include <QLocalServer>

/// Two clients with the same data folder would send the same queue twice. So the first one that starts keeps running,
/// and every later one asks it to come to the front and ends. If the first is just ending, the next waits for that.
class SingleInstance : public QObject
{
    Q_OBJECT

public:
    explicit SingleInstance(const QString &dataFolder);
    /// If not, the client that runs already has been asked.
    bool isFirst() const { return m_isFirst; }
    /// The window is closed, though some work is left: nobody can call this client any more.
    void beginToEnd() { m_server.close(); }

Q_SIGNALS:
    void startedAgain();

private:
    bool isHeldByAnother() const;

    bool m_isFirst = false;
    QFile m_lock; ///< The system lets go of it when the process ends, however that comes.
    QLocalServer m_server;
};
