#pragma once

#include "design/layout/StarGrid.h"

/// A StarGrid whose children take its cells one after the other, row by row. Its columns are "auto,*" unless it says
/// otherwise.
///
///     FormGrid {
///         CaptionLabel { text: "Pallet" }
///         EntryField { … }
///         MaterialStrip { StarGrid.columnSpan: 2 }
///     }
///
/// A hidden child keeps its cell, so that no other moves into it; a row of hidden ones takes no room. Whatever is no
/// cell, such as a popup or a Repeater, stands outside. `StarGrid.row` and `StarGrid.column` say nothing here.
class FormGrid : public StarGrid
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit FormGrid(QQuickItem *parent = nullptr);

protected:
    Place *placeOf(QQuickItem *child) const override;
    qreal naturalWidth() override;

private:
    void assignCells();
};
