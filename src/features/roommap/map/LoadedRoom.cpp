/*
 * Works out what a room looks like from its rows and the items in them: which rows face each other
 * across the aisle, what each row counts, and where each pallet stands when a row is seen from the
 * side. Moves come in through the `follow` overloads, which change only `pallets` and `bins`; the
 * const methods read these afresh on each call, so whoever shows a result must ask again after a
 * move. Bins are counted and summed up by lot, but only pallets are given places.
 */
#include "features/roommap/map/LoadedRoom.h"

#include <cmath>

namespace
{
/// A line for each grower's lot: KPIN, lot and how many bins.
QString binSummary(const QList<CSBin> &bins)
{
    using Lot = std::pair<QString, QString>;
    // The hash has no order of its own, so this list keeps the lots in the order in which they
    // first turn up.
    QList<Lot> lots;
    QHash<Lot, int> counts;
    for (const CSBin &bin : bins)
        if (const Lot lot(bin.Kpin, bin.BinLot); counts[lot]++ == 0)
            lots << lot;
    QStringList lines;
    for (const Lot &lot : std::as_const(lots))
        lines << lot.first.leftJustified(6) + lot.second.leftJustified(6)
                + QString::number(counts[lot]).rightJustified(4);
    return lines.join('\n');
}

/// Gives each pallet in turn the index of its location: the one behind the last when the row has none for it.
class Placement
{
public:
    explicit Placement(const CSRow &row)
        : m_row(row)
    {
    }

    bool isFixed() const { return m_row.hasLevels() && m_row.UsePositions; }

    int next(const CSItem &pallet)
    {
        const int levels = m_row.levelCount();
        // One past the last real index, where `locationsOf` adds a spare location. It has to be at
        // least 1, or `none - 1` would be negative; `locationsOf` returns early for a row without
        // locations.
        const int none = m_row.MaxPositions * levels;
        if (!m_row.hasLevels())
            return std::min(m_placed[0]++, none - 1);
        int level = 0;
        while (level < levels && m_row.levelCode(level) != pallet.LocationHeight)
            ++level;
        if (level == levels)
            return none;
        // A column that isn't a number becomes 0 and so counts as no place. Without fixed
        // positions a level fills up from column 1, and what exceeds `MaxPositions` piles up in
        // its last column.
        const int column = isFixed() ? pallet.LocationColumn.toInt() : std::min(++m_placed[level], m_row.MaxPositions);
        // Must match the order of the loops in `locationsOf`: with 3 levels, column 2 on level 1
        // gives (2 - 1) * 3 + 1 = 4.
        return column < 1 || column > m_row.MaxPositions ? none : (column - 1) * levels + level;
    }

private:
    const CSRow &m_row;
    std::array<int, 3> m_placed{};
};
}

void LoadedRoom::follow(const LocationTransaction &move, const CSItem &pallet)
{
    if (move.Room != room.RoomCode)
        return pallets.remove(move.ItemNumber);
    CSItem moved = pallets.find(move.ItemNumber).value_or(pallet);
    moved.LocationRoom = move.Room;
    moved.LocationRow = move.Row;
    moved.LocationColumn = QString::number(move.Column);
    moved.LocationHeight = move.Height;
    moved.LastLocationTime = move.LocationDateTime;
    // `put` also takes the pallet out of its former row and adds it behind the others of the new
    // one.
    pallets.put(moved);
}

void LoadedRoom::follow(const LocationTransaction &move, const CSBin &bin)
{
    if (move.Room != room.RoomCode)
        return bins.remove(move.ItemNumber);
    CSBin moved = bins.find(move.ItemNumber).value_or(bin);
    moved.RoomCode = move.Room;
    moved.RowCode = move.Row;
    moved.Column = QString::number(move.Column);
    moved.Height = move.Height;
    bins.put(moved);
}

void LoadedRoom::follow(const QList<LocationTransaction> &moves, const LoadedRoom &before)
{
    // Taken in the order given, so the last move of an item decides where it ends up.
    for (const LocationTransaction &move : moves) {
        const QString &number = move.ItemNumber;
        if (!CSBin::isNumber(number))
            follow(move, before.pallets.find(number).value_or(CSItem{.PalletNumber = number}));
        else if (room.IsCanHaveBins())
            follow(move, before.bins.find(number).value_or(CSBin{.BinNumber = number}));
    }
}

CSRow LoadedRoom::counted(CSRow row, const RoomMapFilter &filter) const
{
    const QList<CSItem> itsPallets = pallets.in(row.RowCode);
    const QList<CSBin> itsBins = bins.in(row.RowCode);
    row.OccupiedLocations = int(itsPallets.size());
    // Without filters the row keeps the `FilteredQty1` that it came with.
    if (filter.HasFilters())
        row.FilteredQty1
            = int(std::ranges::count_if(itsPallets, [&](const CSItem &one) { return filter.matches(one); }));
    if (itsBins.isEmpty()) {
        row.RowContentType = CSRow::Pallet;
        // Also true for an empty row, as it has no pallet that lacks an order.
        row.IsAllAssignedToOrder = std::ranges::none_of(itsPallets, isBlankText, &CSItem::OrderNumber);
    } else if (itsPallets.isEmpty()) {
        row.RowContentType = CSRow::Bin;
        row.RowInfoTitle = "Kpin   B.Lot Qty";
        row.RowInfo = binSummary(itsBins);
    } else {
        row.RowContentType = CSRow::Mix;
        row.RowInfoTitle = "Mixed Row";
        row.RowInfo = QString("Pallets = %1\nBins = %2").arg(itsPallets.size()).arg(itsBins.size());
    }
    return row;
}

bool LoadedRoom::hasMidAisle() const
{
    using enum CSRoom::RoomLayoutIndex;
    return QList<int>{Z_Layout, N_Layout, U_Layout, C_Layout}.contains(room.RoomLayoutType);
}

QList<FacingRows> LoadedRoom::alongTheAisle(const RoomMapFilter &filter) const
{
    const int layout = room.RoomLayoutType;
    const long half = std::lrint(double(rows.size()) / 2); // of 5 rows 2, of 7 rows 4: to the even number
    QList<CSRow> top, bottom;
    for (qsizetype i = 0; i < rows.size(); ++i) {
        // Of 6 rows, N puts 1, 3, 5 above 2, 4, 6, and Z puts 1, 2, 3 above 4, 5, 6. U then turns
        // the bottom into 6, 5, 4, and C the top into 3, 2, 1.
        const bool isTop = !hasMidAisle() || (layout == CSRoom::N_Layout ? i % 2 == 0 : i < half);
        (isTop ? top : bottom) << counted(rows[i], filter);
    }
    if (layout == CSRoom::U_Layout)
        std::ranges::reverse(bottom);
    if (layout == CSRoom::C_Layout)
        std::ranges::reverse(top);

    QList<FacingRows> pairs;
    // `value` fills the shorter side with default rows: 5 rows in Z give 2 at the top and 3 at the
    // bottom, so the third pair has an empty top.
    for (qsizetype i = 0; i < std::max(top.size(), bottom.size()); ++i)
        pairs << FacingRows{top.value(i), bottom.value(i)};
    return pairs;
}

QList<CSLocation> LoadedRoom::locationsOf(const CSRow &row, const RoomMapFilter &filter) const
{
    QList<CSLocation> locations;
    for (int column = 1; column <= row.MaxPositions; ++column)
        for (int level = 0; level < row.levelCount(); ++level)
            locations << CSLocation{row.RoomCode, row.RowCode, column, level, row.levelCode(level)};
    if (locations.isEmpty())
        return locations;

    locations << CSLocation(); // for what has no place of its own
    Placement placement(row);
    QList<CSItem> waiting = pallets.in(row.RowCode);
    // The longest standing get the lowest columns; pallets with equal times keep their order.
    if (!placement.isFixed())
        std::ranges::stable_sort(waiting, {}, &CSItem::LastLocationTime);
    for (const CSItem &pallet : std::as_const(waiting)) {
        CSLocation &location = locations[placement.next(pallet)];
        location.Items << pallet;
        location.IsHighLighted |= filter.matches(pallet);
    }
    // The spare one goes again, so the result has exactly `MaxPositions * levelCount()` entries.
    // `RoomDrawing` relies on that when it matches locations to positions by index.
    const CSLocation others = locations.takeLast();
    locations.last().Items << others.Items;
    locations.last().IsHighLighted |= others.IsHighLighted;
    return locations;
}
