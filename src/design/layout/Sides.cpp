/*
 * Turns a number, a list or a text with commas, as QML hands them over, into plain numbers and
 * margins.
 */
#include "design/layout/Sides.h"

#include <QJSValue>
#include <QStringList>

QList<qreal> toNumbers(const QVariant &value)
{
    // A JavaScript array comes wrapped; unwrapped it is a list and takes the branch for lists
    // below.
    if (value.metaType() == QMetaType::fromType<QJSValue>())
        return toNumbers(value.value<QJSValue>().toVariant());
    QVariantList parts{value};
    if (value.metaType() == QMetaType::fromType<QString>()) {
        parts.clear();
        for (const QString &part : value.toString().split(','))
            parts << part.trimmed();
    } else if (value.canConvert<QVariantList>()) {
        parts = value.toList();
    }
    QList<qreal> numbers;
    for (const QVariant &part : std::as_const(parts)) {
        bool isNumber = false;
        numbers << part.toReal(&isNumber);
        // One part that is no number voids the whole value: "10,x" gives an empty list, which
        // toMargins() turns into margins of 0.
        if (!isNumber)
            return {};
    }
    return numbers;
}

QMarginsF toMargins(const QVariant &value)
{
    const QList<qreal> sides = toNumbers(value);
    switch (sides.size()) {
    case 1:
        return {sides[0], sides[0], sides[0], sides[0]};
    case 2:
        return {sides[0], sides[1], sides[0], sides[1]};
    case 4:
        return {sides[0], sides[1], sides[2], sides[3]};
    // Three numbers end up here as well.
    default:
        return {};
    }
}
