#pragma once

#include "pallets/rows/PlainProperty.h"

#include <QtQml/qqmlregistration.h>

/// One pack on a pallet, to be chosen.
class PalletPack : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PLAIN_PROPERTY(int, SeqNumber, 0)
    PLAIN_PROPERTY(QString, PackNumber, "")
    PLAIN_PROPERTY(QString, PackRun, "")
    ANNOUNCED_PROPERTY(bool, Selected, false)
    PLAIN_PROPERTY(int, PackId, 0)
    PLAIN_PROPERTY(QString, Status, "")
};
