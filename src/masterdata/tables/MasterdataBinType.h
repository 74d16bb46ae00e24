#pragma once

#include "database/Table.h"

struct MasterdataBinType {
    TABLE(MasterdataBinType)
    FIELD(int, PalletTypeID)
    FIELD(QString, PalletTypeCode)
    FIELD(QString, PalletTypeDescription)
    FIELD(Decimal, TareWeight)
    FIELD(int, ProduceID)
    INDEXES({"PalletTypeCode"})
};
