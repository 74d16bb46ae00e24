#include "app/NoticePlace.h"

#include "design/lists/GridBase.h"

namespace
{
constexpr qreal gap = 4;

bool isControl(const QQuickItem *item)
{
    const auto takesTaps = [](const QObject *child) { return child->inherits("QQuickTapHandler"); };
    return item->activeFocusOnTab() || item->metaObject()->indexOfSignal("clicked()") >= 0 // an icon that is a button
        || std::ranges::any_of(item->children(), takesTaps);
}

/// Adds what shows of each control within `sight`, in the window's coordinates.
void collectControls(const QQuickItem *item, const QQuickItem *notice, QRectF sight, QList<QRectF> &controls)
{
    if (item == notice || !item->isVisible() || qobject_cast<const GridBase *>(item))
        return;
    const auto shownPart = [&] { return item->mapRectToScene(item->boundingRect()) & sight; };
    if (isControl(item)) {
        if (const QRectF part = shownPart(); !part.isEmpty())
            controls << part;
        return;
    }
    if (item->clip())
        sight = shownPart();
    for (const QQuickItem *child : item->childItems())
        collectControls(child, notice, sight, controls);
}

/// In controls: all of a small button weighs more than the edge of a map.
qreal hiddenBy(const QRectF &notice, const QList<QRectF> &controls)
{
    qreal hidden = 0;
    for (const QRectF &control : controls)
        hidden += (control & notice).height() / control.height();
    return hidden;
}
}

qreal NoticePlace::clearOfControls(QQuickItem *notice, QQuickItem *among, qreal usualY) const
{
    const QRectF lane(notice->x(), 0, notice->width(), notice->parentItem()->height());
    QList<QRectF> controls;
    collectControls(among, notice, lane, controls);

    QList<qreal> places{usualY};
    for (const QRectF &control : std::as_const(controls))
        places << control.top() - gap - notice->height() << control.bottom() + gap;
    places.removeIf([&](qreal y) { return y < 0 || y + notice->height() > lane.height(); });
    const auto drawback = [&](qreal y) {
        return std::pair(hiddenBy({lane.x(), y, lane.width(), notice->height()}, controls), qAbs(y - usualY));
    };
    return places.isEmpty() ? 0 : qRound(std::ranges::min(places, {}, drawback));
}
