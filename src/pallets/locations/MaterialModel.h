#pragma once

#include "core/Property.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

/// What is on the scanned pallet.
class MaterialModel : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    ANNOUNCED_PROPERTY(QString, Brand, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, FruitClass, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, FruitSize, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, GrowMethod, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, LabellingIndicator, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, Material, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, PackType, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, Variety, QLatin1String(""))
    ANNOUNCED_PROPERTY(QString, PackStyle, QLatin1String(""))
    ANNOUNCED_PROPERTY(int, MaterialGroupID)
    ANNOUNCED_PROPERTY(int, ProduceID)
    ANNOUNCED_PROPERTY(int, PalletFullness)
    ANNOUNCED_PROPERTY(QString, PalletFullnessImage, QLatin1String(""))
    ANNOUNCED_PROPERTY(QColor, FruitSizeBackColor, Qt::transparent)
    ANNOUNCED_PROPERTY(QColor, FruitSizeTextColor, Qt::black)
    ANNOUNCED_PROPERTY(QColor, VarietyBackColor, Qt::transparent)
};
