// The part of GridBase that fills the lines on screen: rows, headings and the summary.

#include "design/lists/CellText.h"
#include "design/lists/GridBase.h"

#include <algorithm>

namespace
{
constexpr int pictureSize = 22;

/// What a style function may answer: a colour for the ground, or several things by name.
struct CellLook {
    QColor fill;
    QColor ink;
    bool bold = false;

    explicit CellLook(const QVariant &answer)
    {
        if (answer.typeId() == QMetaType::QVariantMap) {
            const QVariantMap look = answer.toMap();
            fill = look.value("background").value<QColor>();
            ink = look.value("color").value<QColor>();
            bold = look.value("bold").toBool();
        } else if (answer.isValid()) {
            fill = answer.value<QColor>();
        }
    }
};

template <class T> void orElse(T &value, const T &other)
{
    if (!value.isValid())
        value = other;
}

/// The ink, unless it is about as bright as the ground: a layout names one ground for both themes.
QColor readableOn(const QColor &ground, const QColor &ink)
{
    constexpr int leastDifference = 110;
    if (!ground.isValid() || ground.alphaF() < 0.5f)
        return ink;
    const int grey = qGray(ground.rgb());
    if (std::abs(grey - qGray(ink.rgb())) >= leastDifference)
        return ink;
    return grey > 127 ? Qt::black : Qt::white;
}
}

void GridBase::placeRows()
{
    const QRectF view = seen();
    int first = placeAt(std::max(view.top(), headHeight()));
    int last = placeAt(view.bottom());
    if (first < 0 || view.height() <= 0)
        first = count();
    if (last < 0)
        last = count() - 1;
    QList<GridRow *> idle;
    for (GridRow *line : std::as_const(m_lines))
        if (line->place < first || line->place > last)
            idle << line;
    for (int place = first; place <= last; ++place) {
        GridRow *line = lineFor(place, idle);
        const QRectF box = boxOf(place);
        line->setPosition({place == m_swipedPlace ? -m_swipeOffset : 0, box.top()});
        line->setSize(box.size());
        if (line->stale)
            fill(*line);
        line->pin(m_view.left());
        line->setVisible(true);
    }
    for (GridRow *line : std::as_const(idle)) {
        line->place = -1;
        line->setVisible(false);
    }
}

GridRow *GridBase::lineFor(int place, QList<GridRow *> &idle)
{
    for (GridRow *line : std::as_const(m_lines))
        if (line->place == place && !idle.contains(line))
            return line;
    GridRow *line = idle.isEmpty() ? nullptr : idle.takeLast();
    if (!line) {
        line = new GridRow(m_surface);
        connect(line, &GridRow::rowChanged, this, [this, line] {
            line->stale = true;
            if (hasSummary())
                m_bottom->stale = true;
            polish();
        });
        m_lines << line;
    }
    line->release();
    line->place = place;
    line->stale = true;
    return line;
}

void GridBase::fill(GridRow &line)
{
    const QVariant row = rowAt(line.place);
    const CellLook style(callScript(this, m_rowStyle, {row}));
    const bool chosen = isSelected(row);
    QColor fill = chosen ? m_selectionColor : style.fill;
    if (!fill.isValid() && !m_rowColors.isEmpty())
        fill = m_rowColors[line.place % m_rowColors.size()].value<QColor>();
    orElse(fill, m_color);
    QColor ink = chosen ? m_selectionInk : style.ink;
    orElse(ink, readableOn(fill, m_ink));

    QList<GridCell> cells;
    QList<GridColumn *> live;
    QList<GridColumn *> watched;
    for (const Column &column : std::as_const(m_shown)) {
        const QVariant value = column.column->read(row);
        GridCell cell = cellOf(column, row, value);
        cell.box = column.box(line.height());
        orElse(cell.ink, readableOn(cell.fill, ink));
        if (style.bold)
            cell.font.setBold(true);
        cells << cell;
        watched << column.column;
        QQmlComponent *own = column.column->cell();
        if (!own && column.column->kind() == GridColumn::Entry)
            own = m_entryCell;
        if (!own)
            continue;
        live << column.column;
        line.showLive(column.column, own, cell.box, column.frozen, row, value);
    }
    line.keepLive(live);
    line.watch(row, watched);
    GridPaint look = paintOn(fill);
    look.isCurrent = m_isStepping && line.place == m_current && selectionMode() == Multiple;
    paintLine(line, cells, look);
}

GridCell GridBase::cellOf(const Column &column, const QVariant &row, const QVariant &value) const
{
    const GridColumn &kind = *column.column;
    const CellLook look(callScript(&kind, kind.cellStyle(), {row, value}));
    GridCell cell;
    cell.fill = look.fill;
    cell.ink = look.ink;
    cell.font = m_font;
    if (kind.fontSize())
        cell.font.setPixelSize(kind.fontSize());
    cell.font.setBold(kind.bold() || look.bold);
    cell.alignment = kind.alignment();
    cell.editable = kind.editable();
    if (kind.cell() || kind.kind() == GridColumn::Entry) {
        cell.look = GridCell::Empty;
        return cell;
    }
    switch (kind.kind()) {
    case GridColumn::Check:
    case GridColumn::Switch:
        cell.look = kind.kind() == GridColumn::Check ? GridCell::Check : GridCell::Switch;
        cell.on = value.toBool();
        break;
    case GridColumn::Image:
        cell.look = GridCell::Picture;
        cell.picture = gridPicture(value, {pictureSize, pictureSize});
        break;
    case GridColumn::Chip:
        cell.look = GridCell::Chip;
        [[fallthrough]];
    default:
        cell.text = cellText(value, kind.format());
    }
    return cell;
}

GridPaint GridBase::paintOn(const QColor &fill) const
{
    return {fill, m_line, m_accent, m_columnLines};
}

void GridBase::paintLine(
    GridRow &line, const QList<GridCell> &cells, const GridPaint &look, const QList<GridCell> &across)
{
    const qsizetype frozen = std::min<qsizetype>(m_frozenColumns, cells.size());
    line.paint(cells.mid(frozen) + across, cells.first(frozen), m_frozenWidth, look);
    line.stale = false;
}

GridCell GridBase::heading(const QRectF &box, const QString &text, Qt::Alignment alignment) const
{
    GridCell cell;
    cell.box = box;
    cell.text = text;
    cell.ink = m_headerInk;
    cell.font = m_font;
    cell.font.setBold(true);
    cell.alignment = alignment;
    return cell;
}

/// A line of headings at the upper or lower edge of what is seen; made when it is first needed.
GridRow *GridBase::placeEdge(GridRow *&line, qreal top, qreal height)
{
    if (!line) {
        line = new GridRow(m_surface);
        line->setZ(2);
    }
    line->setPosition({0, top});
    line->setSize({std::max(m_content.width(), m_view.width()), height});
    line->pin(m_view.left());
    line->setVisible(height > 0);
    return line;
}

void GridBase::placeHeader()
{
    if (!placeEdge(m_header, m_view.top(), headHeight())->stale)
        return;
    const bool isGrouped = headHeight() > m_headerHeight;
    QList<GridCell> cells;
    for (const Column &column : std::as_const(m_shown)) {
        const GridColumn &shown = *column.column;
        QString text = shown.header();
        for (const SortLevel &level : std::as_const(m_levels))
            if (level.column == column.column)
                text += level.descending ? " ▼" : " ▲";
        QRectF box = column.box(headHeight());
        if (isGrouped && !shown.group().isEmpty())
            box.setTop(m_headerHeight);
        cells << heading(box, text, shown.headerAlignment() ? shown.headerAlignment() : shown.alignment());
    }
    const QList<GridCell> groups = isGrouped ? groupHeadings() : QList<GridCell>();
    GridPaint look = paintOn(m_headerColor);
    look.columnLines |= m_resizableColumns;
    paintLine(*m_header, cells, look, groups);
}

/// One heading over neighbours that belong together.
QList<GridCell> GridBase::groupHeadings() const
{
    QList<GridCell> groups;
    QString last;
    for (const Column &column : m_shown) {
        const QString group = column.column->group();
        if (!group.isEmpty() && group == last)
            groups.last().box.setRight(column.x + column.width);
        else if (!group.isEmpty())
            groups << heading(column.box(m_headerHeight), group, Qt::AlignHCenter);
        last = group;
    }
    return groups;
}

qreal GridBase::headHeight() const
{
    const bool isGrouped = std::any_of(
        m_shown.cbegin(), m_shown.cend(), [](const Column &column) { return !column.column->group().isEmpty(); });
    return isGrouped ? 2 * m_headerHeight : m_headerHeight;
}

bool GridBase::hasSummary() const
{
    return !m_summary.isEmpty() || std::any_of(m_columns.cbegin(), m_columns.cend(), [](const GridColumn *column) {
        return column->summary() != GridColumn::NoSummary;
    });
}

QString GridBase::summaryOf(const GridColumn &column)
{
    if (column.summary() == GridColumn::NoSummary)
        return {};
    if (column.summary() == GridColumn::Count)
        return cellText(count());
    double sum = 0;
    for (const int row : order())
        sum += SortKey(column.read(m_source.rows()[row])).number();
    return cellText(sum, column.format());
}

void GridBase::placeSummary()
{
    if (!hasSummary() && !m_bottom)
        return;
    const qreal top = std::min(m_content.height(), m_view.bottom()) - footHeight();
    if (!placeEdge(m_bottom, top, footHeight())->stale || !hasSummary())
        return;
    QList<GridCell> cells;
    for (const Column &column : std::as_const(m_shown))
        cells << heading(column.box(footHeight()), summaryOf(*column.column), column.column->alignment());
    QList<GridCell> whole;
    if (!m_summary.isEmpty())
        whole << heading(QRectF(0, 0, m_view.width(), footHeight()), m_summary, Qt::AlignLeft);
    paintLine(*m_bottom, cells, paintOn(m_headerColor), whole);
}
