#include "device/SingleInstance.h"

#include <QCryptographicHash>
#include <QDeadlineTimer>
#include <QFileInfo>
#include <QLocalSocket>
#include <QThread>

#include <cerrno>
#include <sys/file.h>

SingleInstance::SingleInstance(const QString &dataFolder)
    : m_lock(dataFolder + "/running.lock")
{
    const QByteArray folder = QFileInfo(dataFolder).canonicalFilePath().toUtf8();
    const QString name = "quorvel-"
        + QString::fromLatin1(QCryptographicHash::hash(folder, QCryptographicHash::Sha256).first(16).toHex());
    m_lock.open(QIODevice::WriteOnly);
    const QDeadlineTimer longestEnd(10'000);
    while (isHeldByAnother() && !longestEnd.hasExpired()) {
        QLocalSocket running;
        running.connectToServer(name);
        if (running.waitForConnected(1000))
            return;
        QThread::msleep(50);
    }
    m_isFirst = true;
    QLocalServer::removeServer(name); // a client that was killed leaves it behind
    m_server.setSocketOptions(QLocalServer::UserAccessOption);
    connect(&m_server, &QLocalServer::newConnection, this, [this] {
        m_server.nextPendingConnection()->deleteLater();
        Q_EMIT startedAgain();
    });
    m_server.listen(name);
}

bool SingleInstance::isHeldByAnother() const
{
    return ::flock(m_lock.handle(), LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}
