#pragma once

#include "database/Table.h"
#include "masterdata/DisplayText.h"

struct MasterdataStoringCharacteristic {
    TABLE(MasterdataStoringCharacteristic)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)

    Q_PROPERTY(QString CodeDesc READ getCodeDesc)
    QString getCodeDesc() const { return codeAndDescription(Code, Description); }
};
