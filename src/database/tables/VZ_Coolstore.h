#pragma once

#include "database/Table.h"

/// A coolstore of the custom envelopes.
struct VZ_Coolstore {
    TABLE(VZ_Coolstore)
    FIELD(int, CoolstoreId)
    FIELD(QString, CoolstoreCode)
    FIELD(QString, CoolstoreDescription)
    FIELD(bool, IsExternal)
    FIELD(QString, SupplierCode)
    /// Joined with ",".
    FIELD(QString, MaterialGroupCodesCsv)
};
