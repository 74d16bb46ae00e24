#include "core/pages/Page.h"

#include "core/pages/Layouts.h"

QString Page::name() const
{
    return objectName().isEmpty() ? metaObject()->className() : objectName();
}

QUrl Page::layout() const
{
    const QString own = name() + "Layout.qml";
    QUrl found = Layouts::find(own);
    for (const QMetaObject *type = metaObject(); type && found.isEmpty(); type = type->superClass())
        found = Layouts::find(QString(type->className()) + "Layout.qml");
    return found.isEmpty() ? QUrl("qrc:/" + own) : found; // the shell warns of what is missing
}
