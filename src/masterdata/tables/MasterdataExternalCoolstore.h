#pragma once

#include "database/Table.h"

/// The coolstores that pallets are transferred to.
struct MasterdataExternalCoolstore {
    TABLE(MasterdataExternalCoolstore)
    FIELD(int, ID)
    FIELD(QString, Description)
    FIELD(QString, Code)
    FIELD(bool, IsExternal)
    FIELD(QString, SupplierCode)

    Q_PROPERTY(QString CodeWithDesc READ getCodeWithDesc)
    QString getCodeWithDesc() const { return Code + " - " + Description; }
};
