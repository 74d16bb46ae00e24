#include "device/SingleInstance.h"

#include <QCryptographicHash>
#include <QDeadlineTimer>
#include <QFileInfo>
#include <QLocalSocket>

SingleInstance::SingleInstance(const QString &dataFolder)
    : m_lock(dataFolder + "/running.lock")
{
    const QByteArray folder = QFileInfo(dataFolder).canonicalFilePath().toUtf8();
    const QString name = "quorvel-"
        + QString::fromLatin1(QCryptographicHash::hash(folder, QCryptographicHash::Sha256).first(16).toHex());
    m_lock.setStaleLockTime(0); // it holds for as long as its process lives
    const QDeadlineTimer longestEnd(10'000);
    while (!m_lock.tryLock(100)) {
        QLocalSocket running;
        running.connectToServer(name);
        if (running.waitForConnected(1000))
            return;
        if (m_lock.error() == QLockFile::LockFailedError && !longestEnd.hasExpired())
            continue;
        m_lock.removeStaleLockFile(); // of a client that was killed before the device got another name
        m_lock.tryLock(0);
        break; // rather without a lock than not at all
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
