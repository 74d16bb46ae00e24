#include "device/FileHelper.h"

#include "core/async/Async.h"
#include "core/errors/Exception.h"
#include "device/DataFolder.h"

#include <QDateTime>
#include <QDir>
#include <QFileInfo>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QStandardPaths>

bool FileSystemHelper::ByteArrayToFile(const QString &fileName, const QByteArray &bytes)
{
    try {
        writeFile(pathInDataFolder(fileName), bytes);
        return true;
    } catch (const Exception &error) {
        qWarning("Exception caught in process: %s", error.what());
        return false;
    }
}

QCoro::Task<> FileSystemHelper::DownloadAndSaveLocal(QUrl fileUrl)
{
    const QString path = pathInDataFolder(fileUrl.fileName());
    QNetworkAccessManager network;
    const std::unique_ptr<QNetworkReply> reply(network.get(QNetworkRequest(fileUrl)));
    Answer<bool> finished(false);
    QObject::connect(reply.get(), &QNetworkReply::finished, [giver = finished.giver()] { giver.give(true); });
    co_await finished;
    if (reply->error() != QNetworkReply::NoError)
        throw Exception(reply->errorString());
    writeFile(path, reply->readAll());
}

void FileSystemHelper::SaveInDownloadFolder(const QString &fileName)
{
    QFile source(pathInDataFolder(fileName));
    if (!source.open(QIODevice::ReadOnly))
        throw Exception(source.errorString());
    QDir().mkpath(getDownloadPath());
    writeFile(getDownloadPath() + fileName, source.readAll());
}

QString FileSystemHelper::getDownloadPath()
{
    return QDir::homePath() + "/Downloads/";
}

QString FileHelper::GetOutputPath(Type type, const QString &path, const QString &name)
{
    const QDir folder(QStandardPaths::writableLocation(QStandardPaths::DocumentsLocation) + '/' + path);
    folder.mkpath(".");
    const QString prefix = type == Photo ? "IMG_" : "VID_";
    const QString time = QDateTime::currentDateTime().toString("yyyyMMdd_HHmmss");
    return GetUniquePath(type, folder.path(), name.isEmpty() ? prefix + time : name);
}

QString FileHelper::GetUniquePath(Type type, const QString &path, const QString &name)
{
    const QFileInfo wanted(name);
    const QString stem = wanted.completeBaseName();
    const QString suffix = !wanted.suffix().isEmpty() ? wanted.suffix() : type == Photo ? "jpg" : "mp4";
    const QDir folder(path);
    QString free = QString("%1.%2").arg(stem, suffix);
    for (int number = 1; folder.exists(free); ++number)
        free = QString("%1_%2.%3").arg(stem).arg(number).arg(suffix);
    return folder.filePath(free);
}
