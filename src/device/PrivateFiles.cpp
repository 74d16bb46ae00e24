#include "device/PrivateFiles.h"

#include <QDirIterator>

#include <sys/stat.h>

static void withdrawRightsOfOthers(const QString &path)
{
    QFile::setPermissions(path, QFile::permissions(path) & (QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner));
}

void keepFilesPrivate(const QString &folder)
{
    umask(S_IRWXG | S_IRWXO); // also for what libraries create, such as the database's journal
    withdrawRightsOfOthers(folder);
    QDirIterator entries(folder, QDir::Files | QDir::Dirs | QDir::Hidden | QDir::NoSymLinks | QDir::NoDotAndDotDot,
        QDirIterator::Subdirectories);
    while (entries.hasNext())
        withdrawRightsOfOthers(entries.next());
}
