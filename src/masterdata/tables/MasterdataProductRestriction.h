#pragma once

#include "database/Table.h"
#include "masterdata/DisplayText.h"

struct MasterdataProductRestriction {
    TABLE(MasterdataProductRestriction)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(int, TypeId)
    FIELD(QString, TypeCode)

    Q_PROPERTY(QString CodeDesc READ getCodeDesc)
    QString getCodeDesc() const { return codeAndDescription(Code, Description); }
};
