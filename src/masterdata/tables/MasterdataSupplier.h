#pragma once

#include "database/Table.h"

struct MasterdataSupplier {
    TABLE(MasterdataSupplier)
    FIELD(int, ID)
    FIELD(QString, Code)
    FIELD(QString, Description)
    INDEXES({"Code"})

    Q_PROPERTY(QString CodeWithDesc READ getCodeWithDesc)
    QString getCodeWithDesc() const { return Code + " - " + Description; }
};
