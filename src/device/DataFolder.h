#pragma once

#include <QString>

/// The folder of everything the client keeps on the device: database, settings, crash log. It exists on return.
QString dataFolder();

/// Another folder, before anything has been kept.
void setDataFolder(const QString &folder);

/// Where a file of this name stands in it. Throws when the name leads somewhere else: some names come from servers.
QString pathInDataFolder(const QString &fileName);

/// Writes a file anew, whole or not at all. Throws when it can't.
void writeFile(const QString &path, const QByteArray &bytes);

/// The local database.
struct SQLiteDb {
    static QString GetSourcePath() { return pathInDataFolder("MySQLite.db3"); }
    /// What a copy that is made now is called.
    static QString GetDestinationFileName();
};
