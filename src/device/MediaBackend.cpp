#include "device/MediaBackend.h"

#include <QPluginLoader>
#include <QThreadPool>

void loadMediaBackend()
{
    const QString plugin = QString("multimedia/%1mediaplugin").arg(qEnvironmentVariable("QT_MEDIA_BACKEND"));
    QThreadPool::globalInstance()->start([plugin] { QPluginLoader(plugin).load(); }); // it stays loaded
}
