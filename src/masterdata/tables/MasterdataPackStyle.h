#pragma once

#include "database/Table.h"
#include "masterdata/DisplayText.h"

struct MasterdataPackStyle {
    TABLE(MasterdataPackStyle)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(int, MaterialGroupId)
    FIELD(QString, MaterialGroup)
    INDEXES({"MaterialGroupId", "Code"})

    Q_PROPERTY(QString CodeDesc READ getCodeDesc)
    QString getCodeDesc() const { return codeAndDescription(Code, Description); }
};
