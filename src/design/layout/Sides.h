#pragma once

#include <QList>
#include <QMarginsF>
#include <QVariant>

/// Distances as layouts write them: 5 for all sides, [10, 5] for the sides and top and bottom, or all four from the
/// left clockwise. A text with commas says the same. Anything else is no distance.
QMarginsF toMargins(const QVariant &value);

/// The numbers of such a value: none, one, two or four of them.
QList<qreal> toNumbers(const QVariant &value);
