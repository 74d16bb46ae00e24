#include "device/SingleInstance.h"

#include <QCryptographicHash>
#include <QFileInfo>
#include <QLocalSocket>

SingleInstance::SingleInstance(const QString &dataFolder)
{
    const QByteArray folder = QFileInfo(dataFolder).canonicalFilePath().toUtf8();
    const QString name = "quorvel-"
        + QString::fromLatin1(QCryptographicHash::hash(folder, QCryptographicHash::Sha256).first(16).toHex());
    QLocalSocket running;
    running.connectToServer(name);
    if (running.waitForConnected(1000))
        return;
    m_isFirst = true;
    QLocalServer::removeServer(name); // a client that was killed leaves it behind
    m_server.setSocketOptions(QLocalServer::UserAccessOption);
    connect(&m_server, &QLocalServer::newConnection, this, [this] {
        m_server.nextPendingConnection()->deleteLater();
        Q_EMIT startedAgain();
    });
    m_server.listen(name);
}
