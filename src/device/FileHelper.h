#pragma once

#include <QCoroTask>
#include <QString>

#include <QUrl>

/// Files of the data folder, and copies of them where the operator looks for downloads.
struct FileSystemHelper {
    /// Whether the file was written; an older one is replaced.
    static bool ByteArrayToFile(const QString &fileName, const QByteArray &bytes);
    /// Keeps what the address gives under the last part of the address. Throws when it can't be had whole.
    static QCoro::Task<> DownloadAndSaveLocal(QUrl fileUrl);
    static void SaveInDownloadFolder(const QString &fileName);
    static QString getDownloadPath();
};

/// Names for new photos and videos.
struct FileHelper {
    enum Type { Photo, Video };

    /// A free path in this folder of the user's documents, which is made; without a name, one that tells the time.
    static QString GetOutputPath(Type type, const QString &path, const QString &name);
    /// The name as it is, or with the first number that no file has yet.
    static QString GetUniquePath(Type type, const QString &path, const QString &name);
};
