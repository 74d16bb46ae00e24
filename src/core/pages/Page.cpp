#include "core/pages/Page.h"

#include <QDirIterator>

static QHash<QString, QUrl> findLayouts()
{
    QHash<QString, QUrl> layouts;
    QDirIterator files(":/qt/qml/Quorvel", {"*Layout.qml"}, QDir::Files, QDirIterator::Subdirectories);
    while (files.hasNext()) {
        const QUrl url("qrc" + files.next());
        layouts.insert(files.fileName(), url);
    }
    return layouts;
}

QString Page::name() const
{
    return objectName().isEmpty() ? metaObject()->className() : objectName();
}

QUrl Page::layout() const
{
    static const QHash<QString, QUrl> layouts = findLayouts();
    const QString own = name() + "Layout.qml";
    QString file = own;
    for (const QMetaObject *type = metaObject(); type && !layouts.contains(file); type = type->superClass())
        file = QString(type->className()) + "Layout.qml";
    return layouts.value(file, QUrl("qrc:/" + own)); // the shell warns of what is missing
}
