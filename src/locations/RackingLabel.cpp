/*
 * Cuts the barcode of a rack label into room, row and level. The first character selects the
 * layout, for K together with the separator found; what fits no other layout is cut from the end.
 */
#include "locations/RackingLabel.h"

#include "settings/Settings.h"

#include <QStringList>

bool RackingLabel::isOne(const QString &scan)
{
    // Every scan starts with an empty prefix, so one that is empty or blank must count as not set.
    const QString prefix = Settings::LocationRackingPrefix();
    return !prefix.trimmed().isEmpty() && scan.startsWith(prefix);
}

std::optional<RackingLabel> RackingLabel::read(const QString &barcode)
{
    const QString type = barcode.left(1);
    if (type == "I")
        return cutWithoutLevel(barcode);
    // Asked before the spaces: a K label that has both is cut by position.
    if (type == "K" && barcode.contains(u'_'))
        return cutPadded(barcode);
    if (type == "K" && barcode.trimmed().contains(u' '))
        return cutAtSpaces(barcode);
    return cutFromEnd(barcode);
}

std::optional<RackingLabel> RackingLabel::cutFromEnd(const QString &barcode)
{
    // The cuts need three characters behind the prefix. "BC1AB3" gives "C1", "AB" and "3".
    if (barcode.size() < 4)
        return std::nullopt;
    return RackingLabel{barcode.mid(1).chopped(3), barcode.last(3).first(2), barcode.last(1)};
}

std::optional<RackingLabel> RackingLabel::cutAtSpaces(const QString &barcode)
{
    QStringList parts = barcode.mid(1).trimmed().split(u' ', Qt::SkipEmptyParts);
    // "KC1 1 1 2" is level 1: dropped as a repeat it would give way to the column behind it.
    if (parts.first(std::min<qsizetype>(2, parts.size())).contains(parts.value(2)))
        return std::nullopt;
    // "KC1 C1 AB 3" becomes "C1", "AB" and "3".
    parts.removeDuplicates();
    if (parts.size() < 3)
        return std::nullopt;
    return RackingLabel{parts[0], parts[1], parts[2]};
}

RackingLabel RackingLabel::cutPadded(const QString &barcode)
{
    return {barcode.mid(1, 3).remove(u'_'), barcode.mid(4, 3).remove(u'_'), barcode.mid(7, 1)};
}

RackingLabel RackingLabel::cutWithoutLevel(const QString &barcode)
{
    return {barcode.mid(1, 4).remove(u'_').trimmed(), barcode.mid(5, 2), ""};
}
