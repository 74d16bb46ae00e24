/*
 * Fills one reusable line of a grid with two painted strips, the frozen one above the scrolling
 * one, and with live items laid on either of them. m_live holds a column's item from showLive
 * until keepLive drops it, so the item is refilled when the line takes another row. Beside that,
 * watch ties the line to the row's object, whose changes come out as rowChanged.
 */
#include "design/lists/GridRow.h"

#include "design/lists/CellHost.h"
#include "design/lists/GridColumn.h"

#include <QMetaMethod>
#include <QQuickWindow>

GridRow::GridRow(QQuickItem *surface)
    : QQuickItem(surface)
    , m_scrolling(this)
    , m_frozen(this)
{
    m_frozen.setZ(1);
}

void GridRow::paint(QList<GridCell> scrolling, QList<GridCell> frozen, qreal frozenWidth, const GridPaint &look)
{
    m_scrolling.setSize(size());
    m_scrolling.show(std::move(scrolling), look);
    m_frozen.setVisible(!frozen.isEmpty());
    m_frozen.setSize({frozenWidth, height()});
    if (!frozen.isEmpty())
        m_frozen.show(std::move(frozen), look);
}

void GridRow::pin(qreal left)
{
    m_frozen.setX(left);
}

void GridRow::showLive(
    GridColumn *column, QQmlComponent *cell, const QRectF &box, bool frozen, const QVariant &row, const QVariant &value)
{
    const QVariantMap values{{"row", row}, {"value", value}, {"column", QVariant::fromValue(column)}, {"place", place},
        {"grid", QVariant::fromValue(column->grid)}};
    QQuickItem *&item = m_live[column];
    if (!item) {
        item = createCell(cell, this, values);
        if (!item) {
            // Looking the column up has already added a null entry; it has to go again, since
            // keepLive calls every item it drops.
            m_live.remove(column);
            return;
        }
    } else {
        fillCell(item, values);
    }
    item->setParentItem(frozen ? &m_frozen : &m_scrolling);
    item->setPosition(box.topLeft());
    item->setSize(box.size());
}

void GridRow::keepLive(const QList<GridColumn *> &columns)
{
    for (auto live = m_live.begin(); live != m_live.end();) {
        if (columns.contains(live.key())) {
            ++live;
            continue;
        }
        // Deletion waits for the event loop, so an item whose own handler led here can still
        // finish.
        live.value()->deleteLater();
        live = m_live.erase(live);
    }
}

void GridRow::release()
{
    QQuickItem *focused = window() ? window()->activeFocusItem() : nullptr;
    if (focused && isAncestorOf(focused))
        focused->setFocus(false);
}

void GridRow::watch(const QVariant &row, const QList<GridColumn *> &columns)
{
    QObject *object = objectOf(row);
    if (m_watched == object)
        return;
    if (m_watched)
        m_watched->disconnect(this);
    m_watched = object;
    if (!object)
        return;
    static const QMetaMethod slot = staticMetaObject.method(staticMetaObject.indexOfSlot("onRowChanged()"));
    // Columns that share a notifier get a single connection, so one signal of the object raises
    // rowChanged once.
    for (const GridColumn *column : columns)
        if (const QMetaMethod notifier = column->source().notifier(row); notifier.isValid())
            connect(object, notifier, this, slot, Qt::UniqueConnection);
}

void GridRow::onRowChanged()
{
    Q_EMIT rowChanged();
}
