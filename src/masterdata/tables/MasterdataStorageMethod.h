#pragma once

#include "database/Table.h"
#include "masterdata/DisplayText.h"

struct MasterdataStorageMethod {
    TABLE(MasterdataStorageMethod)
    FIELD(int, ID)
    FIELD(QString, Code)
    FIELD(QString, Description)
    /// The coolstore system's own identifier.
    FIELD(int, VireloID)

    Q_PROPERTY(QString CodeDesc READ getCodeDesc)
    QString getCodeDesc() const { return codeAndDescription(Code, Description); }
};
