#include "device/DataFolder.h"

#include "core/errors/Exception.h"

#include <QDateTime>
#include <QDir>
#include <QFileInfo>
#include <QSaveFile>
#include <QStandardPaths>

namespace
{
QString chosenDataFolder;
}

QString dataFolder()
{
    const QString folder = chosenDataFolder.isEmpty()
        ? QStandardPaths::writableLocation(QStandardPaths::AppLocalDataLocation)
        : chosenDataFolder;
    QDir().mkpath(folder);
    return folder;
}

void setDataFolder(const QString &folder)
{
    chosenDataFolder = folder;
}

QString pathInDataFolder(const QString &fileName)
{
    if (fileName.isEmpty() || fileName.startsWith('.') || QFileInfo(fileName).fileName() != fileName)
        throw Exception(QString("\"%1\" is no file name.").arg(fileName));
    return dataFolder() + '/' + fileName;
}

void writeFile(const QString &path, const QByteArray &bytes)
{
    QSaveFile file(path);
    // Without the flush, commit() would put what a full disk has left of it in the old file's place.
    if (!file.open(QIODevice::WriteOnly) || file.write(bytes) != bytes.size() || !file.flush() || !file.commit())
        throw Exception(file.errorString());
}

QString SQLiteDb::GetDestinationFileName()
{
    return QDateTime::currentDateTime().toString("'QuorvelDB_'yyyyMMdd_HHmmss'.db3'");
}
