#pragma once

#include "database/Table.h"

struct MasterdataCustomerPalletBase {
    TABLE(MasterdataCustomerPalletBase)
    FIELD(QString, Code)
    FIELD(QString, Description)

    Q_PROPERTY(QString CodeEx READ getCodeEx)
    QString getCodeEx() const { return Code + " - " + Description; }
};
