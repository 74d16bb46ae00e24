/*
 * Turns a location of a row into a box with texts, marks and colours for the side view, and a
 * column number into a label beneath the boxes. Both take their place from `cornerOf`, so boxes
 * and labels line up. `of` gathers the marks of the first pallet and the lines for bins, and drops
 * the empty ones at the end, so the helpers needn't check for missing values.
 */
#include "features/roommap/map/RoomMapNode.h"

namespace node
{
constexpr QSizeF size(160, 145);
constexpr qreal gap = 5;
constexpr int largeText = 20, mediumText = 16, smallText = 13;
constexpr QColor lineColor = QColorConstants::Svg::darkgray;

// Columns count from 1, and y grows downwards: column 2 with one level above it starts at (165,
// 150).
QPointF cornerOf(int column, int levelsAbove)
{
    return {(column - 1) * (size.width() + gap), levelsAbove * (size.height() + gap)};
}

MapMark mark(const QString &text, QPointF at, bool isBold)
{
    return {.text = text, .at = at, .size = isBold ? mediumText : smallText + 1, .isBold = isBold};
}

QList<MapMark> marksOf(const CSItem &pallet)
{
    const auto held = [&](QStringList holds) {
        // Keeps those of the given codes that occur anywhere in the pallet's `InternalHolds`, in
        // the order given here.
        holds.removeIf([&](const QString &hold) { return !pallet.InternalHolds.contains(hold); });
        return holds.join(',');
    };
    const bool isChecked = pallet.CCStatus == u"P" || pallet.CCStatus == u"F";
    const bool isAllocated = pallet.LOStatus == u"A" || pallet.LOStatus == u"PA";
    return {
        mark(held({"HY"}), {0, .5}, false),
        mark(held({"QC", "RK"}), {1, .5}, false),
        mark(isChecked ? QString("CC: " + pallet.CCStatus) : "", {.65, 1}, false),
        {pallet.FruitSize, pallet.FruitSizeBackColor, pallet.FruitSizeTextColor, {.5, .5}, largeText, true, lineColor},
        mark(pallet.PackCode(), {0, 1}, true),
        mark(QString::number(pallet.LoadoutPriority), {1, 1}, true),
        mark(pallet.OrderNumber, {0, 0}, true),
        mark(isAllocated ? pallet.LOStatus : "", {1, 0}, true),
    };
}

/// Multi-grower bins stand several in a place, so the first three are named.
QList<MapMark> binLinesOf(const QList<CSItem> &items)
{
    constexpr qsizetype mostLines = 3, binNumberLength = 10;
    const auto isBinNumber = [](const QString &number) { return number.size() == binNumberLength; };
    QList<MapMark> lines;
    // Several items are named only if all their numbers have 10 characters. A single item is
    // judged by its first character alone.
    if (items.size() > 1 && !std::ranges::all_of(items, isBinNumber, &CSItem::PalletNumber))
        return lines;
    // A number that starts with a digit gets no line, but its quarter of the height stays free, as
    // the offset follows the index. `front` needs a number that isn't empty; `ItemsByRow::put`
    // takes in no blank ones.
    for (qsizetype i = 0; i < std::min(items.size(), mostLines); ++i)
        if (!items[i].PalletNumber.front().isDigit())
            lines << MapMark{.text = items[i].PalletNumber + u' ' + items[i].PackCode(),
                .at = {0, .25 * double(i)},
                .size = smallText};
    return lines;
}
}

MapPosition RoomMapNode::of(const CSLocation &location, int levelCount)
{
    using namespace node;
    MapPosition position{.key = location.LocationName(),
        .box = {cornerOf(location.LocColumn, levelCount - 1 - location.LocLevel), size},
        .fill = location.MainBackColor(),
        .border = lineColor,
        .borderWidth = 2,
        .text = location.PalletNo(),
        .band = location.HeaderColor(),
        .size = largeText,
        .isBold = true,
        .radius = 10,
        .margin = 6,
        .highlight = location.IsHighLighted ? QColor(Qt::magenta) : QColor()};
    if (location.HasPallet())
        position.marks = marksOf(location.Items.first());
    position.marks << binLinesOf(location.Items);
    position.marks.removeIf([](const MapMark &mark) { return mark.text.isEmpty(); });
    return position;
}

MapPosition RoomMapNode::columnLabel(int column, int levelCount)
{
    using namespace node;
    return {.key = QString::number(column),
        .box = {cornerOf(column, levelCount), QSizeF(size.width(), 38)},
        .fill = QColorConstants::Svg::powderblue,
        .border = QColorConstants::Svg::gray,
        .borderWidth = 3,
        .text = QString::number(column),
        .size = 24,
        .takesTaps = false};
}
