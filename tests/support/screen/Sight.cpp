#include "support/screen/Sight.h"

#include <QQuickItem>
#include <QQuickWindow>

namespace
{
template <class Is> void collect(QQuickItem *item, const Is &is, QList<QQuickItem *> &found)
{
    if (!item->isVisible() || item->opacity() == 0)
        return;
    if (is(item))
        found << item;
    for (QQuickItem *child : item->childItems())
        collect(child, is, found);
}

template <class Is> QList<QQuickItem *> shown(const QList<QQuickItem *> &within, const Is &is)
{
    QList<QQuickItem *> found;
    for (QQuickItem *item : within)
        collect(item, is, found);
    return found;
}

/// Whether the item is of the type that a layout file of this name makes, or of one that builds on it.
auto madeFrom(const QByteArray &layout)
{
    return [start = QByteArray(layout + "_QML")](const QQuickItem *item) {
        for (const QMetaObject *type = item->metaObject(); type; type = type->superClass())
            if (QByteArrayView(type->className()).startsWith(start))
                return true;
        return false;
    };
}

bool scrolls(const QQuickItem *item)
{
    return item->inherits("QQuickFlickable");
}

qreal number(const QQuickItem *item, const char *property)
{
    return item->property(property).toReal();
}

QList<QQuickItem *> topPage(QQuickWindow *window)
{
    return shown({window->contentItem()},
        [](const QQuickItem *item) { return item->objectName() == "page" && item->isEnabled(); });
}

QQuickItem *withText(const QList<QQuickItem *> &within, const QString &text)
{
    return shown(within, [&](const QQuickItem *item) {
        return item->inherits("QQuickText") && item->width() > 0 && item->property("text") == text;
    }).value(0);
}

/// Along one side of a flickable, no further than a finger could.
void scrollTo(qreal at, qreal room, qreal start, qreal length, QQuickItem *flickable, const char *position)
{
    if (at >= 0 && at < room)
        return;
    const qreal wanted = number(flickable, position) + at - room / 2;
    flickable->setProperty(position, std::clamp(wanted, start, start + std::max(0., length - room)));
}
}

QList<QQuickItem *> sight::layers(QQuickWindow *window)
{
    const QList<QQuickItem *> all{window->contentItem()};
    if (const QList<QQuickItem *> alert = shown(all, madeFrom("AlertBox")); !alert.isEmpty())
        return alert;
    const QList<QQuickItem *> page = topPage(window);
    const QList<QQuickItem *> popups = shown(page, madeFrom("PagePopup"));
    return shown(all, [](const QQuickItem *item) { return item->inherits("QQuickPopupItem"); })
        + shown(all, madeFrom("NoticeBar")) + (popups.isEmpty() ? page : popups.last(1));
}

bool sight::hasPopup(QQuickWindow *window)
{
    return !shown(topPage(window), madeFrom("PagePopup")).isEmpty();
}

QList<QQuickItem *> sight::all(const QList<QQuickItem *> &within, const std::function<bool(const QQuickItem *)> &is)
{
    return shown(within, is);
}

QQuickItem *sight::find(const QList<QQuickItem *> &within, const QString &name)
{
    if (const QStringList path = name.split(" > "); path.size() == 2)
        if (QQuickItem *outer = find(within, path[0]))
            return find({outer}, path[1]);
    const auto isNamed = [&](const QQuickItem *item) { return item->objectName() == name && item->height() > 0; };
    QQuickItem *named = shown(within, isNamed).value(0);
    return named ? named : withText(within, name);
}

QQuickItem *sight::seek(const QList<QQuickItem *> &within, const QString &text)
{
    if (QQuickItem *found = withText(within, text))
        return found;
    QList<QPointer<QQuickItem>> lists; // scrolling one may take others down
    for (QQuickItem *list : shown(within, scrolls))
        lists << list;
    for (const QPointer<QQuickItem> &list : std::as_const(lists)) {
        for (qreal y = 0; list && list->height() > 0 && y < number(list, "contentHeight"); y += list->height()) {
            const qreal end = std::max(0., number(list, "contentHeight") - list->height());
            list->setProperty("contentY", number(list, "originY") + std::min(y, end));
            arrange(list->window());
            if (QQuickItem *found = withText(within, text))
                return found;
        }
    }
    return nullptr;
}

QPoint sight::reveal(QQuickItem *item, const QRectF &part)
{
    for (QQuickItem *outer = item->parentItem(); outer; outer = outer->parentItem()) {
        if (!scrolls(outer))
            continue;
        const QPointF at = item->mapToItem(outer, part.center());
        scrollTo(at.x(), outer->width(), number(outer, "originX"), number(outer, "contentWidth"), outer, "contentX");
        scrollTo(at.y(), outer->height(), number(outer, "originY"), number(outer, "contentHeight"), outer, "contentY");
    }
    const QPoint point = item->mapToScene(part.center()).toPoint();
    arrange(item->window());
    return point;
}

void sight::arrange(QQuickWindow *window)
{
    QEvent frame(QEvent::UpdateRequest);
    QCoreApplication::sendEvent(window, &frame);
}
