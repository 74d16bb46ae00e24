#include "device/DataFolder.h"

#include <QDir>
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
