#include "design/lists/GridBase.h"

#include "design/lists/CellText.h"

#include <QFontMetricsF>
#include <QLineF>
#include <QMetaMethod>
#include <QQmlEngine>

#include <algorithm>
#include <cmath>
#include <utility>

namespace
{
constexpr int padding = GridPaint().padding;
constexpr int fewestLines = 3; // a grid that nobody gave a height is at least so high
constexpr qreal wrapMargin = 8;
constexpr qreal edgeReach = 14;
constexpr qreal narrowestDragged = 40;
// Of a glove's two taps. No line is so low that its neighbour's lie as close.
constexpr qreal scatter = 16;
constexpr qint64 reboundMs = 300; // until it comes down again
}

GridBase::GridBase(QQuickItem *parent)
    : SelectableItem(parent)
{
    connect(&m_source, &RowSource::rearranged, this, [this] { need(Order); });
    connect(&m_source, &RowSource::changed, this, &GridBase::onRowsChanged);
    connect(this, &GridBase::selectionModeChanged, this, [this] { need(Look); });
    connect(this, &GridBase::selectionChanged, this, [this] {
        if (selectionMode() == Single)
            m_current = placeOf(selectedItem());
        need(Look);
    });
    connect(this, &GridBase::surfaceChanged, this, [this] { renew(); });
    for (const auto moved : {&GridBase::viewChanged, &GridBase::swipedPlaceChanged, &GridBase::swipeOffsetChanged})
        connect(this, moved, this, [this] { polish(); });
    onOptionChanged(this, staticMetaObject, staticMetaObject.method(staticMetaObject.indexOfSlot("renew()")));
}

GridBase::~GridBase() = default;

void GridBase::need(int work)
{
    m_work |= work;
    polish();
}

void GridBase::componentComplete()
{
    QQuickItem::componentComplete();
    polish();
}

void GridBase::setRows(const QVariant &rows)
{
    m_source.setSource(rows);
    Q_EMIT rowsChanged();
}

QQmlListProperty<GridColumn> GridBase::columns()
{
    using List = QQmlListProperty<GridColumn>;
    static const auto gridOf = [](List *list) { return static_cast<GridBase *>(list->object); };
    return List(
        this, nullptr,
        [](List *list, GridColumn *column) { gridOf(list)->insertColumn(int(gridOf(list)->m_columns.size()), column); },
        [](List *list) { return gridOf(list)->m_columns.size(); },
        [](List *list, qsizetype index) { return gridOf(list)->m_columns[index]; },
        [](List *list) {
            while (!gridOf(list)->m_columns.isEmpty())
                gridOf(list)->removeColumn(gridOf(list)->m_columns.last());
        });
}

void GridBase::insertColumn(int at, GridColumn *column)
{
    if (!column || m_columns.contains(column))
        return;
    m_columns.insert(std::clamp<qsizetype>(at, 0, m_columns.size()), column);
    column->grid = this;
    connect(column, &GridColumn::changed, this, &GridBase::renew);
    connect(column, &QObject::destroyed, this, [this, column] { removeColumn(column); });
    renew();
}

void GridBase::removeColumn(GridColumn *column)
{
    if (!m_columns.removeOne(column))
        return;
    column->disconnect(this);
    m_draggedWidths.remove(column);
    m_shown.clear();
    renew();
}

// What is where

void GridBase::updatePolish()
{
    if (!isComponentComplete() || !m_surface)
        return;
    if (order().size() != m_toldCount) {
        m_toldCount = order().size();
        Q_EMIT countChanged();
    }
    if (m_view.width() != m_fittedWidth)
        m_work |= Widths;
    if (m_work & Widths)
        fitColumns();
    if (m_work)
        for (GridRow *line : std::as_const(m_lines))
            line->stale = true;
    const bool headings = m_work;
    m_work = 0;
    followOuterScrolling();
    placeRows();
    if (headings && m_header)
        m_header->stale = true;
    if (headings && m_bottom)
        m_bottom->stale = true;
    placeHeader();
    placeSummary();
}

/// Rows may have gone since the last picture: whoever asks gets the order of now.
const QList<int> &GridBase::order()
{
    if (m_work & Order)
        arrange();
    return m_order;
}

void GridBase::arrange()
{
    m_work = (m_work & ~Order) | Widths | Look;
    m_levels.removeIf([this](const SortLevel &level) { return !m_columns.contains(level.column); });
    m_order = arrangeRows(this, m_source.rows(), m_filter, m_levels);
    m_current = placeOf(selectedItem());
}

ColumnWish GridBase::wishOf(const GridColumn &column, bool last)
{
    if (m_draggedWidths.contains(&column))
        return {GridColumn::Fixed, m_draggedWidths[&column], column.minimumWidth(), 0};
    ColumnWish wish{column.sizer(), column.width(), column.minimumWidth(), 0};
    if (wish.sizer == GridColumn::ByGrid) {
        if (m_sizer == GridColumn::Fill && last)
            wish = {GridColumn::Fill, 0, std::max(column.width(), column.minimumWidth()), 0};
        else
            wish.sizer = column.width() > 0 || m_sizer == GridColumn::Fill ? GridColumn::Fixed : m_sizer;
    }
    if (wish.sizer == GridColumn::Auto)
        wish.content = widestText(column) + 2 * padding + 2;
    return wish;
}

void GridBase::fitColumns()
{
    QList<GridColumn *> seen;
    std::copy_if(m_columns.cbegin(), m_columns.cend(), std::back_inserter(seen),
        [](const GridColumn *column) { return !column->hidden(); });
    // A column that takes the rest by itself leaves the last one its own width.
    const bool taken = std::any_of(
        seen.cbegin(), seen.cend(), [](const GridColumn *column) { return column->sizer() == GridColumn::Fill; });
    QList<ColumnWish> wishes;
    for (const GridColumn *column : std::as_const(seen))
        wishes << wishOf(*column, !taken && column == seen.last());
    const QList<qreal> widths = shareWidth(wishes, m_view.width());
    m_fittedWidth = m_view.width();
    m_shown.clear();
    m_frozenWidth = 0;
    qreal x = 0;
    for (qsizetype i = 0; i < seen.size(); ++i) {
        const bool frozen = i < m_frozenColumns;
        m_shown << Column{seen[i], x, widths[i], frozen};
        x += widths[i];
        if (frozen)
            m_frozenWidth = x;
    }
    measureRows();
    resizeContent();
}

qreal GridBase::widestText(const GridColumn &column)
{
    QFont font = m_font;
    if (column.fontSize())
        font.setPixelSize(column.fontSize());
    font.setBold(true);
    const QFontMetricsF metrics(font);
    qreal widest = metrics.horizontalAdvance(column.header());
    if (column.kind() != GridColumn::Text && column.kind() != GridColumn::Chip)
        return std::max(widest, 40.);
    font.setBold(column.bold());
    const QFontMetricsF cellMetrics(font);
    qsizetype longest = 0;
    for (const int row : order()) {
        const QString text = cellText(column.read(m_source.rows()[row]), column.format());
        if (text.size() * 4 < longest * 3) // so much shorter is hardly ever wider
            continue;
        longest = std::max(longest, text.size());
        widest = std::max(widest, cellMetrics.horizontalAdvance(text));
    }
    return widest;
}

/// Rows are as high as their highest wrapped text, and never lower than the grid's row height.
void GridBase::measureRows()
{
    m_tops.clear();
    QList<Column> wrapped;
    std::copy_if(m_shown.cbegin(), m_shown.cend(), std::back_inserter(wrapped),
        [](const Column &column) { return column.column->wrap(); });
    if (wrapped.isEmpty())
        return;
    m_tops.reserve(order().size() + 1);
    qreal top = 0;
    for (const int row : order()) {
        m_tops << top;
        qreal height = m_rowHeight;
        for (const Column &column : std::as_const(wrapped)) {
            QFont font = m_font;
            if (column.column->fontSize())
                font.setPixelSize(column.column->fontSize());
            const QString text = cellText(column.column->read(m_source.rows()[row]), column.column->format());
            const QRectF room(0, 0, column.width - 2 * padding, 1e6);
            height = std::max(height,
                std::ceil(QFontMetricsF(font).boundingRect(room, Qt::TextWordWrap, text).height()) + wrapMargin);
        }
        top += height;
    }
    m_tops << top;
}

qreal GridBase::topOf(int place) const
{
    return headHeight() + (m_tops.isEmpty() ? place * m_rowHeight : m_tops[place]);
}

void GridBase::resizeContent()
{
    const qreal width = m_shown.isEmpty() ? 0 : m_shown.last().x + m_shown.last().width;
    const QSizeF content(width, topOf(count()) + footHeight());
    if (content != m_content) {
        m_content = content;
        Q_EMIT contentChanged();
    }
    setImplicitSize(width, m_fitContent ? content.height() : headHeight() + fewestLines * m_rowHeight);
}

/// The part of the surface that an operator can see: all of the grid's own view, or, when the page scrolls a grid that
/// is as high as its rows, only what the page shows of it.
QRectF GridBase::seen()
{
    if (!m_fitContent || !m_outer)
        return m_view;
    const QRectF outer = m_outer->mapRectToItem(m_surface, QRectF(0, 0, m_outer->width(), m_outer->height()));
    const qreal top = std::clamp(outer.top(), m_view.top(), m_view.bottom());
    return {m_view.left(), top, m_view.width(), std::clamp(outer.bottom(), top, m_view.bottom()) - top};
}

void GridBase::followOuterScrolling()
{
    QQuickItem *outer = nullptr;
    if (m_fitContent)
        for (QQuickItem *item = parentItem(); item && !outer; item = item->parentItem())
            if (item->inherits("QQuickFlickable"))
                outer = item;
    if (outer == m_outer)
        return;
    if (m_outer)
        m_outer->disconnect(this);
    m_outer = outer;
    if (!outer)
        return;
    connect(outer, SIGNAL(contentYChanged()), this, SIGNAL(viewChanged()));
    connect(outer, SIGNAL(heightChanged()), this, SIGNAL(viewChanged()));
}

int GridBase::placeAt(qreal y)
{
    const qreal below = y - headHeight();
    if (below < 0 || order().isEmpty())
        return -1;
    if (m_tops.isEmpty())
        return below < count() * m_rowHeight ? int(below / m_rowHeight) : -1;
    const auto next = std::upper_bound(m_tops.cbegin(), m_tops.cend(), below);
    return next == m_tops.cend() ? -1 : int(next - m_tops.cbegin()) - 1;
}

QRectF GridBase::boxOf(int place)
{
    if (place < 0 || place >= count())
        return {};
    return {0, topOf(place), std::max(m_content.width(), m_view.width()), topOf(place + 1) - topOf(place)};
}

QRectF GridBase::cellBox(int place, int column)
{
    for (const Column &shown : m_shown) {
        if (shown.column != m_columns.value(column))
            continue;
        const QRectF row = place < 0 ? QRectF(0, m_view.top(), 0, headHeight()) : boxOf(place);
        return {shown.x + (shown.frozen ? m_view.left() : 0), row.top(), shown.width, row.height()};
    }
    return {};
}

QVariant GridBase::rowAt(int place)
{
    return place >= 0 && place < count() ? m_source.rows()[order()[place]] : QVariant();
}

int GridBase::placeOf(const QVariant &row)
{
    if (!row.isValid())
        return -1;
    const QList<int> &order = this->order();
    const auto found
        = std::find_if(order.cbegin(), order.cend(), [&](int index) { return isSameRow(m_source.rows()[index], row); });
    return found == order.cend() ? -1 : int(found - order.cbegin());
}

void GridBase::onRowsChanged(int first, int last)
{
    for (GridRow *line : std::as_const(m_lines))
        if (line->place >= 0 && line->place < count())
            line->stale |= order()[line->place] >= first && order()[line->place] <= last;
    if (m_bottom)
        m_bottom->stale = true;
    polish();
}

void GridBase::refresh()
{
    renew();
}

// Choosing

const GridBase::Column *GridBase::columnAt(qreal x) const
{
    const qreal pinned = x - m_view.left();
    for (const Column &column : m_shown) {
        const qreal at = pinned < m_frozenWidth ? pinned : x;
        if (column.frozen == (pinned < m_frozenWidth) && at >= column.x && at < column.x + column.width)
            return &column;
    }
    return nullptr;
}

int GridBase::columnEndingAt(qreal x) const
{
    for (const Column &column : m_shown) {
        const qreal edge = column.x + column.width + (column.frozen ? m_view.left() : 0);
        const bool isCovered = !column.frozen && edge <= m_view.left() + m_frozenWidth;
        if (!isCovered && std::abs(x - edge) <= edgeReach)
            return int(m_columns.indexOf(column.column));
    }
    return -1;
}

void GridBase::resizeColumn(int column, qreal width)
{
    const auto dragged = std::ranges::find(std::as_const(m_shown), m_columns.value(column), &Column::column);
    if (dragged == m_shown.cend())
        return;
    for (auto before = m_shown.cbegin(); before != dragged; ++before)
        m_draggedWidths[before->column] = before->width;
    m_draggedWidths[dragged->column] = std::max(width, narrowestDragged);
    need(Widths | Look);
}

bool GridBase::tap(const QPointF &point, const QPointF &spot, qint64 pressed, qint64 lifted)
{
    const Column *column = columnAt(point.x());
    const bool isOnHeading = point.y() < m_view.top() + headHeight();
    const int place = isOnHeading ? -1 : placeAt(point.y());
    const Tap last = std::exchange(m_lastTap, {spot, place, column ? column->column : nullptr, lifted});
    const bool isSameSpot
        = (last.place == place && last.column == m_lastTap.column) || QLineF(last.spot, spot).length() <= scatter;
    if (isSameSpot && pressed && pressed - last.lifted <= reboundMs)
        return true;
    if (isOnHeading) {
        if (column && m_sortable && column->column->sortable())
            tapHeader(*column);
        return true;
    }
    const QVariant row = rowAt(place);
    if (!row.isValid() || (hasSummary() && m_bottom && point.y() >= m_bottom->y()))
        return false;
    const bool switched = column && column->column->editable() && !column->column->cell()
        && (column->column->kind() == GridColumn::Check || column->column->kind() == GridColumn::Switch);
    m_current = place;
    m_isStepping = false;
    choose(row);
    if (switched)
        edit(column->column, place, !column->column->read(row).toBool());
    Q_EMIT tapped(row);
    return true;
}

QVariant GridBase::edit(GridColumn *column, int place, const QVariant &value)
{
    if (!column || !rowAt(place).isValid())
        return {};
    m_source.write(order()[place], column->source(), value);
    need(Look);
    Q_EMIT column->edited(rowAt(place), value);
    return column->read(rowAt(place));
}

bool GridBase::hold(const QPointF &point)
{
    const QVariant row = point.y() < m_view.top() + headHeight() ? QVariant() : rowAt(placeAt(point.y()));
    if (row.isValid())
        Q_EMIT longPressed(row);
    return row.isValid();
}

bool GridBase::usesHold() const
{
    return isSignalConnected(QMetaMethod::fromSignal(&GridBase::longPressed));
}

int GridBase::focusedPlace() const
{
    const QQuickItem *focused = window() ? window()->activeFocusItem() : nullptr;
    const auto line
        = std::ranges::find_if(m_lines, [&](const GridRow *one) { return focused && one->isAncestorOf(focused); });
    return line == m_lines.end() ? -1 : (*line)->place;
}

int GridBase::step(int lines)
{
    if (!count())
        return -1;
    const int from = m_current < 0 && lines < 0 ? 0 : m_current;
    const int place = std::clamp(from + lines, 0, count() - 1);
    m_current = place;
    m_isStepping = true;
    need(Look);
    if (selectionMode() == Single)
        choose(rowAt(place));
    return place;
}

void GridBase::chooseCurrent()
{
    choose(rowAt(m_current));
}

void GridBase::tapHeader(const Column &tapped)
{
    const auto level = std::find_if(
        m_levels.begin(), m_levels.end(), [&](const SortLevel &one) { return one.column == tapped.column; });
    if (level == m_levels.end()) {
        if (!m_multiSorting)
            m_levels.clear();
        m_levels << SortLevel{tapped.column};
    } else if (level->descending && m_triStateSorting) {
        m_levels.erase(level);
    } else {
        level->descending = !level->descending;
    }
    need(Order);
}

void GridBase::sortBy(int column)
{
    const auto shown = std::find_if(
        m_shown.cbegin(), m_shown.cend(), [&](const Column &one) { return one.column == m_columns.value(column); });
    if (shown != m_shown.cend())
        tapHeader(*shown);
}
