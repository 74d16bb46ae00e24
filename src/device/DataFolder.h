#pragma once

#include <QString>

/// The folder of everything the client keeps on the device: database, settings, crash log. It exists on return.
QString dataFolder();

/// Another folder, before anything has been kept.
void setDataFolder(const QString &folder);
