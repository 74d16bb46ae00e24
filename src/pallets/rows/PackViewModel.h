#pragma once

#include "pallets/rows/PlainProperty.h"

#include <QtQml/qqmlregistration.h>

/// One pack of a pallet that an operator can mark.
class PackViewModel : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PLAIN_PROPERTY(QString, PackNumber, QLatin1String(""))
    PLAIN_PROPERTY(QString, Grower, QLatin1String(""))
    PLAIN_PROPERTY(QString, MaturityArea, QLatin1String(""))
    PLAIN_PROPERTY(QString, Packrun, QLatin1String(""))
    PLAIN_PROPERTY(QString, PackStatus, QLatin1String(""))
    PLAIN_PROPERTY(QString, PalletNumber, QLatin1String(""))
    PLAIN_PROPERTY(int, Qty, 0)
    PLAIN_PROPERTY(int, Sequence, 0)
    PLAIN_PROPERTY(QString, FruitClass, QLatin1String(""))
    PLAIN_PROPERTY(QString, Variety, QLatin1String(""))
    PLAIN_PROPERTY(QString, GrowMethod, QLatin1String(""))
    PLAIN_PROPERTY(QString, FruitSize, QLatin1String(""))
    PLAIN_PROPERTY(QString, PackType, QLatin1String(""))
    /// Chosen, such as for printing.
    ANNOUNCED_PROPERTY(bool, IsSelected, false)
    /// Seen by the operator on the pallet.
    ANNOUNCED_PROPERTY(bool, IsValidated, false)
};
