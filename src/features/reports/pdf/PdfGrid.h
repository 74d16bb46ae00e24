#pragma once

#include "features/reports/pdf/PdfDocument.h"

#include <QMarginsF>
#include <QVariant>

#include <memory>
#include <optional>

class PdfGrid;

struct PdfPaddings {
    qreal Left = 0, Right = 0, Top = 0, Bottom = 0;
    bool operator==(const PdfPaddings &) const = default;
};

struct PdfBorders {
    QColor Left = Qt::black, Right = Qt::black, Top = Qt::black, Bottom = Qt::black;
    static PdfBorders none() { return {Qt::transparent, Qt::transparent, Qt::transparent, Qt::transparent}; }
};

struct PdfGridCellStyle {
    PdfBorders Borders{};
    PdfPaddings CellPadding{};
    /// Without one, that of the row.
    std::optional<QColor> TextBrush{};
    QColor BackgroundBrush = Qt::transparent;
    PdfStandardFont Font{};
};

struct PdfGridCell {
    /// Written as the grids on the screen write it.
    QVariant Value;
    /// Shown in place of the value.
    std::shared_ptr<PdfGrid> Grid;
    PdfGridCellStyle Style;
};

struct PdfGridRowStyle {
    QColor TextBrush = Qt::black;
};

struct PdfGridRow {
    /// One for each column.
    std::deque<PdfGridCell> Cells;
    PdfGridRowStyle Style;
};

struct PdfGridColumn {
    enum VerticalAlignment { Top, Middle, Bottom };
    VerticalAlignment LineAlignment = Top;
};

/// A table whose columns share the width equally and whose rows are as high as their texts. Columns, rows and cells
/// stay where they are when more are added.
class PdfGrid : public PdfLayoutElement
{
public:
    std::deque<PdfGridColumn> Columns;
    /// They stand above the rows on every page.
    std::deque<PdfGridRow> Headers;
    std::deque<PdfGridRow> Rows;
    qreal CellSpacing = 0;

    PdfGridColumn &AddColumn(PdfGridColumn::VerticalAlignment alignment = PdfGridColumn::Top);
    PdfGridRow &AddHeader() { return add(Headers); }
    PdfGridRow &AddRow() { return add(Rows); }

    /// Reaches to the right edge of the page.
    PdfLayoutResult Draw(PdfPage &page, qreal x, qreal y) const override;
    /// In one piece.
    PdfTemplate toTemplate(qreal width) const;

private:
    PdfGridRow &add(std::deque<PdfGridRow> &rows) const;
    PdfTemplate drawn(const PdfGridRow &row, qreal width) const;
    PdfTemplate drawn(const std::deque<PdfGridRow> &rows, qreal width) const;
};
