#pragma once

#include "core/pages/Page.h"

#include <QPointer>
#include <QtQml>

/// What an item is to the entries and buttons in it. Written at the item: `Ground.coversPage: true`.
class Ground : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    QML_ATTACHED(Ground)
    /// The page that it shows.
    Q_PROPERTY(Page *page MEMBER page)
    /// It lies over its page.
    Q_PROPERTY(bool coversPage MEMBER coversPage)
    /// It shows one of its children at a time, and what was typed in the others counts all the same.
    Q_PROPERTY(bool showsInTurn MEMBER showsInTurn)

public:
    using QObject::QObject;
    static Ground *qmlAttachedProperties(QObject *item) { return new Ground(item); }
    /// Null for most items.
    static const Ground *of(const QObject *item)
    {
        return static_cast<Ground *>(qmlAttachedPropertiesObject<Ground>(item, false));
    }

    QPointer<Page> page;
    bool coversPage = false;
    bool showsInTurn = false;
};
