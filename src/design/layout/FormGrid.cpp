/*
 * Gives the children of a StarGrid their cells in order, anew each time its width is measured.
 */
#include "design/layout/FormGrid.h"

FormGrid::FormGrid(QQuickItem *parent)
    : StarGrid(parent)
{
    setColumns("auto,*");
}

Place *FormGrid::placeOf(QQuickItem *child) const
{
    return qobject_cast<Place *>(qmlAttachedPropertiesObject<StarGrid>(child));
}

qreal FormGrid::naturalWidth()
{
    assignCells(); // measuring the width is the first step of every arrangement
    return StarGrid::naturalWidth();
}

void FormGrid::assignCells()
{
    const qsizetype columnCount = columns().toString().count(',') + 1;
    int row = 0;
    int column = 0;
    for (QQuickItem *child : childItems()) {
        Place *place = placeOf(child);
        // With two columns, a span of 2 after one child makes 1 + 2 > 2 and opens a new row. At
        // column 0 none is opened, so a span wider than the grid leaves no empty row.
        if (column > 0 && column + place->columnSpan > columnCount) {
            ++row;
            column = 0;
        }
        // Writing the fields directly emits no changed(), which would ask for yet another
        // arrangement.
        place->row = row;
        place->column = column;
        column += place->columnSpan;
    }
}
