#pragma once

#include "pallets/rows/PlainProperty.h"

#include <QtQml/qqmlregistration.h>

/// One grower line of a pallet whose condition is checked.
class CCKGrowerLine : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PLAIN_PROPERTY(int, GrowerLineID, 0)
    PLAIN_PROPERTY(QString, GrowerCode)
    PLAIN_PROPERTY(QString, Packrun)
    PLAIN_PROPERTY(QString, MaturityAreaCode)
    PLAIN_PROPERTY(int, Packs, 0)
    PLAIN_PROPERTY(int, Fruit, 0)
    PLAIN_PROPERTY(bool, HasBeenChecked, false)
    PLAIN_PROPERTY(QString, MarketHolds)
    PLAIN_PROPERTY(QString, Batch)
    PLAIN_PROPERTY(QString, ProductionRun)
    PLAIN_PROPERTY(int, FruitQuantity, 0)
    /// "P" when it passed, "F" when it failed, absent before.
    ANNOUNCED_PROPERTY(QString, CCKStatus)
};
