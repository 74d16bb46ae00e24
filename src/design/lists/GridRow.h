#pragma once

#include "design/lists/GridStrip.h"

#include <QPointer>

class GridColumn;
class QQmlComponent;

/// One line of a grid as it stands on screen: painted cells, those that don't scroll sideways, and items of their own
/// for what an operator types into. A line that leaves the screen is filled again for the next one.
class GridRow : public QQuickItem
{
    Q_OBJECT

public:
    explicit GridRow(QQuickItem *surface);

    void paint(QList<GridCell> scrolling, QList<GridCell> frozen, qreal frozenWidth, const GridPaint &look);
    /// Keeps the frozen cells at the left edge of what is seen.
    void pin(qreal left);
    /// Shows this column's cell as an item of its own, made from the component when there is none yet.
    void showLive(GridColumn *column, QQmlComponent *cell, const QRectF &box, bool frozen, const QVariant &row,
        const QVariant &value);
    /// Removes items of columns that are no longer shown.
    void keepLive(const QList<GridColumn *> &columns);
    /// Lets the keyboard go before this line becomes another row.
    void release();
    /// Calls `changed` whenever the row's object announces a change of a field that is shown.
    void watch(const QVariant &row, const QList<GridColumn *> &columns);

    int place = -1;
    bool stale = true;

Q_SIGNALS:
    void rowChanged();

private:
    Q_SLOT void onRowChanged();

    GridStrip m_scrolling;
    GridStrip m_frozen;
    QHash<GridColumn *, QQuickItem *> m_live;
    QPointer<QObject> m_watched;
};
