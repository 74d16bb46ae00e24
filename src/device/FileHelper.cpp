#include "device/FileHelper.h"

#include "core/errors/Exception.h"
#include "device/DataFolder.h"
#include "device/Download.h"

#include <QDateTime>
#include <QDir>
#include <QFileInfo>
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
    const Download download = co_await Download::from(fileUrl);
    if (!download.error.isEmpty())
        throw Exception(download.error);
    writeFile(path, download.bytes);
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
