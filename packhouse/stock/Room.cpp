#include "packhouse/stock/Room.h"

#include "packhouse/stock/Catalogue.h"

#include <algorithm>

namespace practice
{
QString Place::inWords() const
{
    QStringList parts{room, row, column ? QString::number(column) : QString(), level};
    parts.removeAll(QString());
    return parts.join('-');
}

bool Room::holds(const Place &place) const
{
    const auto fits = [&](const Row &row) {
        const bool isFromRackLabel = place.column == 0 && row.levels.contains(place.level);
        return (row.positions == 0 || isFromRackLabel || (place.column >= 1 && place.column <= row.positions))
            && (row.levels.isEmpty() || row.isStacked || row.levels.contains(place.level));
    };
    if (place.room != code)
        return false;
    if (place.row.isEmpty())
        return columns() == 0 && std::ranges::all_of(rows, fits);
    const Row *row = findIn(rows, &Row::code, place.row);
    return row && fits(*row);
}

int Room::columns() const
{
    return rows.isEmpty() ? 0 : std::ranges::max(rows, {}, &Row::positions).positions;
}

QStringList Room::levels() const
{
    QStringList all;
    for (const Row &row : rows)
        all << row.levels;
    all.removeDuplicates();
    return all;
}
}
