#pragma once

#include "core/properties/Property.h"

#include <QColor>
#include <QtQml/qqmlregistration.h>

/// What is on the scanned pallet.
class MaterialModel : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    ANNOUNCED_PROPERTY(QString, Brand, "")
    ANNOUNCED_PROPERTY(QString, FruitClass, "")
    ANNOUNCED_PROPERTY(QString, FruitSize, "")
    ANNOUNCED_PROPERTY(QString, GrowMethod, "")
    ANNOUNCED_PROPERTY(QString, LabellingIndicator, "")
    ANNOUNCED_PROPERTY(QString, Material, "")
    ANNOUNCED_PROPERTY(QString, PackType, "")
    ANNOUNCED_PROPERTY(QString, Variety, "")
    ANNOUNCED_PROPERTY(QString, PackStyle, "")
    ANNOUNCED_PROPERTY(int, MaterialGroupID)
    ANNOUNCED_PROPERTY(int, ProduceID)
    ANNOUNCED_PROPERTY(int, PalletFullness)
    ANNOUNCED_PROPERTY(QString, PalletFullnessImage, "")
    ANNOUNCED_PROPERTY(QColor, FruitSizeBackColor, Qt::transparent)
    ANNOUNCED_PROPERTY(QColor, FruitSizeTextColor, Qt::black)
    ANNOUNCED_PROPERTY(QColor, VarietyBackColor, Qt::transparent)
};
