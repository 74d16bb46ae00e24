#include "core/pages/Layouts.h"

namespace
{
QList<QLatin1StringView> &layoutPaths()
{
    static QList<QLatin1StringView> paths;
    return paths;
}

QUrl urlOfLayout(QLatin1StringView path)
{
    return QUrl("qrc:/qt/qml/Quorvel/" + path);
}
}

void Layouts::add(const char *path)
{
    layoutPaths() << QLatin1StringView(path);
}

QUrl Layouts::find(const QString &fileName)
{
    const QString ending = '/' + fileName;
    for (const QLatin1StringView path : std::as_const(layoutPaths()))
        if (path.endsWith(ending))
            return urlOfLayout(path);
    return {};
}

QList<QUrl> Layouts::shared()
{
    QList<QUrl> urls;
    for (const QLatin1StringView path : std::as_const(layoutPaths()))
        if (!path.startsWith(QLatin1StringView("Features/")))
            urls << urlOfLayout(path);
    return urls;
}
