#pragma once

#include "database/Table.h"

/// The items of named lists.
struct MasterdataQMLookupType {
    TABLE(MasterdataQMLookupType)
    FIELD(int, SystemDataProviderId)
    FIELD(int, LookupTypeItemID)
    FIELD(QString, LookupTypeItemCode)
    FIELD(QString, LookupTypeItemDescription)
    FIELD(int, LookupTypeID)
    FIELD(QString, LookupTypeName)
};
