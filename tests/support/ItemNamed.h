#pragma once

#include <QQuickItem>

/// This item or the first below it that has this object name, shown or not; null when there is none.
inline QQuickItem *itemNamed(QQuickItem *within, const QString &name)
{
    if (!within || within->objectName() == name)
        return within;
    for (QQuickItem *child : within->childItems())
        if (QQuickItem *found = itemNamed(child, name))
            return found;
    return nullptr;
}
