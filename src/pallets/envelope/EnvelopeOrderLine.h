#pragma once

#include "core/records/Record.h"

#include <QColor>

/// What an envelope asks for, and how much of it stands ready or is loaded.
struct EnvelopeOrderLine {
    RECORD(EnvelopeOrderLine)
    FIELD(QString, LineNumber)
    FIELD(int, RequestQuantity)
    FIELD(int, PreLoadedQuantity)
    FIELD(int, LoadedQuantity)
    FIELD(QString, PackCategory)
    FIELD(QString, FruitSize)
    FIELD(QString, FruitGroup)
    FIELD(QString, LabelIndicator)

    Q_PROPERTY(int ToLoad READ ToLoad)
    Q_PROPERTY(QColor QtyColor READ QtyColor)
    Q_PROPERTY(QString Description READ Description)

    int ToLoad() const
    {
        return int(std::clamp<qint64>(qint64(RequestQuantity) - LoadedQuantity - PreLoadedQuantity, 0, INT_MAX));
    }
    /// Yellow while nothing is there, blue for a part, green for all of it.
    QColor QtyColor() const
    {
        if (ToLoad() == RequestQuantity)
            return QColorConstants::Svg::lightyellow;
        return ToLoad() > 0 ? QColorConstants::Svg::lightskyblue : QColorConstants::Svg::lightgreen;
    }
    QString Description() const { return QStringList{FruitGroup, PackCategory, FruitSize, LabelIndicator}.join(' '); }
};
