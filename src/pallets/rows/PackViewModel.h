#pragma once

#include "pallets/rows/PlainProperty.h"

#include <QtQml/qqmlregistration.h>

/// One pack of a pallet that an operator can mark.
class PackViewModel : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PLAIN_PROPERTY(QString, PackNumber, "")
    PLAIN_PROPERTY(QString, Grower, "")
    PLAIN_PROPERTY(QString, MaturityArea, "")
    PLAIN_PROPERTY(QString, Packrun, "")
    PLAIN_PROPERTY(QString, PackStatus, "")
    PLAIN_PROPERTY(QString, PalletNumber, "")
    PLAIN_PROPERTY(int, Qty, 0)
    PLAIN_PROPERTY(int, Sequence, 0)
    PLAIN_PROPERTY(QString, FruitClass, "")
    PLAIN_PROPERTY(QString, Variety, "")
    PLAIN_PROPERTY(QString, GrowMethod, "")
    PLAIN_PROPERTY(QString, FruitSize, "")
    PLAIN_PROPERTY(QString, PackType, "")
    /// Chosen, such as for printing.
    ANNOUNCED_PROPERTY(bool, IsSelected, false)
    /// Seen by the operator on the pallet.
    ANNOUNCED_PROPERTY(bool, IsValidated, false)
};
