/*
 * Lays out tables by drawing rows into templates and stacking these. A cell's content may be
 * another grid, which is laid out in one piece by toTemplate, so page breaks fall between the rows
 * of the outer grid only. Draw gathers rows under the header until the next one doesn't fit, then
 * places them as one block and begins another on the following page. A block too high for a page
 * is left to PdfTemplate to divide.
 */
#include "features/reports/pdf/PdfGrid.h"

#include "design/lists/CellText.h"

namespace
{
void appendBelow(PdfTemplate &whole, const PdfTemplate &part)
{
    // The height so far is the place of the new part, so it may grow only afterwards.
    whole.Graphics.Draw(part.Graphics, {0, whole.Height});
    whole.Height += part.Height;
}

/// With its padding.
PdfTemplate contentOf(const PdfGridCell &cell, const PdfGridRowStyle &rowStyle, qreal width)
{
    const PdfGridCellStyle &style = cell.Style;
    const PdfPaddings &padding = style.CellPadding;
    const qreal innerWidth = width - padding.Left - padding.Right;
    // The height starts with the padding alone; the nested grid or the lines of text add theirs.
    PdfTemplate content(width, padding.Top + padding.Bottom);
    if (cell.Grid) {
        const PdfTemplate nested = cell.Grid->toTemplate(innerWidth);
        content.Graphics.Draw(nested.Graphics, {padding.Left, padding.Top});
        content.Height += nested.Height;
    } else {
        const QStringList lines = style.Font.wrap(cellText(cell.Value), innerWidth);
        const QColor brush = style.TextBrush.value_or(rowStyle.TextBrush);
        content.Graphics.DrawLines(lines, style.Font, brush, {padding.Left, padding.Top});
        content.Height += qreal(lines.size()) * style.Font.lineHeight();
    }
    return content;
}

void drawFrame(PdfGraphics &graphics, const QRectF &box, const PdfGridCellStyle &style)
{
    // The background comes first, or it would cover the borders.
    graphics.DrawRectangle(box, style.BackgroundBrush);
    graphics.DrawLine({box.topLeft(), box.bottomLeft()}, style.Borders.Left);
    graphics.DrawLine({box.topRight(), box.bottomRight()}, style.Borders.Right);
    graphics.DrawLine({box.topLeft(), box.topRight()}, style.Borders.Top);
    graphics.DrawLine({box.bottomLeft(), box.bottomRight()}, style.Borders.Bottom);
}

qreal roomAbove(PdfGridColumn::VerticalAlignment alignment, qreal spare)
{
    // With 12 points to spare, the content moves down by 0, 6 or 12.
    return alignment == PdfGridColumn::Top ? 0 : alignment == PdfGridColumn::Middle ? spare / 2 : spare;
}
}

PdfGridColumn &PdfGrid::AddColumn(PdfGridColumn::VerticalAlignment alignment)
{
    // Rows that exist already get a cell too. Drawing looks up a column for each cell, so a row
    // must not have more cells than there are columns.
    for (auto *rows : {&Headers, &Rows})
        for (PdfGridRow &row : *rows)
            row.Cells.emplace_back();
    return Columns.emplace_back(PdfGridColumn{alignment});
}

PdfGridRow &PdfGrid::add(std::deque<PdfGridRow> &rows) const
{
    PdfGridRow &row = rows.emplace_back();
    row.Cells.resize(Columns.size());
    return row;
}

PdfTemplate PdfGrid::drawn(const PdfGridRow &row, qreal width) const
{
    PdfTemplate line(width, 0);
    // Without columns there is no width to divide.
    if (Columns.empty())
        return line;
    // A step includes the gap on its left. At a width of 300 with three columns and a spacing of
    // 0.5, the cells are 99.5 wide and start at 0.5, 100.5 and 200.5, so the last one ends at 300.
    const qreal step = width / qreal(Columns.size());
    // Two passes are needed: frames and alignment depend on the highest cell, which is known only
    // when all contents are laid out.
    std::vector<PdfTemplate> contents;
    for (const PdfGridCell &cell : row.Cells) {
        contents.push_back(contentOf(cell, row.Style, step - CellSpacing));
        line.Height = std::max(line.Height, contents.back().Height);
    }
    for (size_t i = 0; i < contents.size(); ++i) {
        const QRectF box(qreal(i) * step + CellSpacing, CellSpacing, step - CellSpacing, line.Height);
        drawFrame(line.Graphics, box, row.Cells[i].Style);
        const qreal above = roomAbove(Columns.at(i).LineAlignment, line.Height - contents[i].Height);
        line.Graphics.Draw(contents[i].Graphics, box.topLeft() + QPointF(0, above));
    }
    // Added last, because until here the height was that of the cells. The gap is above the row;
    // none follows the last one.
    line.Height += CellSpacing;
    return line;
}

PdfTemplate PdfGrid::drawn(const std::deque<PdfGridRow> &rows, qreal width) const
{
    PdfTemplate lines(width, 0);
    for (const PdfGridRow &row : rows)
        appendBelow(lines, drawn(row, width));
    return lines;
}

PdfTemplate PdfGrid::toTemplate(qreal width) const
{
    PdfTemplate whole = drawn(Headers, width);
    appendBelow(whole, drawn(Rows, width));
    return whole;
}

PdfLayoutResult PdfGrid::Draw(PdfPage &page, qreal x, qreal y) const
{
    const QSizeF client = page.GetClientSize();
    const qreal width = client.width() - x;
    const PdfTemplate header = drawn(Headers, width);

    // What will stand together on one page. It is placed when the next row no longer fits under it.
    PdfTemplate part = header;
    bool hasRows = false;
    PdfPage *current = &page;
    for (const PdfGridRow &row : Rows) {
        const PdfTemplate line = drawn(row, width);
        // At a page height of 700, a header of 20 and rows of 300 starting at 100, the first row
        // ends at 420 and the second would end at 720, so it moves on. A first row at the top of a
        // page stays even if it is too high, since another page would give it no more room.
        if (y + part.Height + line.Height > client.height() && (hasRows || y > 0)) {
            // Without rows the header is not placed, so it never stands alone above a break.
            if (hasRows)
                current = part.Draw(*current, x, y).Page;
            current = &current->next();
            y = 0;
            part = header;
        }
        appendBelow(part, line);
        hasRows = true;
    }
    // Places the last block, or just the header if there are no rows.
    return part.Draw(*current, x, y);
}
