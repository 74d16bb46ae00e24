#pragma once

#include "database/Table.h"

/// The sites of each coolstore integration and material group.
struct MasterdataSite {
    TABLE(MasterdataSite)
    FIELD(int, CoolstoreIntegrationId)
    FIELD(int, MaterialGroupId)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, SupplierCode)
    FIELD(bool, IsExternal)
    INDEXES({"Code"}, {"CoolstoreIntegrationId", "MaterialGroupId"})

    Q_PROPERTY(QString CodeWithDesc READ getCodeWithDesc)
    QString getCodeWithDesc() const { return Code + " - " + Description; }
};
