#pragma once

#include "core/pages/Property.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

/// What an envelope asks for, and how much of it stands ready or is loaded.
class EnvelopeOrderLine : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, LineNumber)
    PROPERTY(int, RequestQuantity)
    ANNOUNCED_PROPERTY(int, PreLoadedQuantity)
    PROPERTY(int, LoadedQuantity)
    PROPERTY(QString, PackCategory)
    PROPERTY(QString, FruitSize)
    PROPERTY(QString, MaterialNumber)
    PROPERTY(QString, FruitGroup)
    PROPERTY(QString, LabelIndicator)
    Q_PROPERTY(int TotalUsed READ TotalUsed NOTIFY changedProgress)
    Q_PROPERTY(int ToLoad READ ToLoad NOTIFY changedProgress)
    Q_PROPERTY(QColor QtyColor READ QtyColor NOTIFY changedProgress)
    Q_PROPERTY(QString Description READ Description CONSTANT)

public:
    EnvelopeOrderLine()
    {
        for (const auto changed : {&EnvelopeOrderLine::changedRequestQuantity,
                 &EnvelopeOrderLine::changedPreLoadedQuantity, &EnvelopeOrderLine::changedLoadedQuantity})
            connect(this, changed, this, &EnvelopeOrderLine::changedProgress);
    }

    int TotalUsed() const { return m_LoadedQuantity + m_PreLoadedQuantity; }
    int ToLoad() const { return qMax(0, m_RequestQuantity - TotalUsed()); }
    /// Yellow while nothing is there, blue for a part, green for all of it.
    QColor QtyColor() const
    {
        if (ToLoad() == m_RequestQuantity)
            return QColorConstants::Svg::lightyellow;
        return ToLoad() > 0 ? QColorConstants::Svg::lightskyblue : QColorConstants::Svg::lightgreen;
    }
    QString Description() const
    {
        return QStringList{m_FruitGroup, m_PackCategory, m_FruitSize, m_LabelIndicator}.join(' ');
    }

Q_SIGNALS:
    void changedProgress();
};
