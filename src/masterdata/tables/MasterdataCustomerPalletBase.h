#pragma once

#include "database/Table.h"

#include <QtQml/qqmlregistration.h>

struct MasterdataCustomerPalletBase {
    QML_ANONYMOUS // a layout names its list
    TABLE(MasterdataCustomerPalletBase)
    FIELD(QString, Code)
    FIELD(QString, Description)

    Q_PROPERTY(QString CodeEx READ getCodeEx)
    QString getCodeEx() const { return Code + " - " + Description; }
};
