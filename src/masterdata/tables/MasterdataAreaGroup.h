#pragma once

#include "database/Table.h"

struct MasterdataAreaGroup {
    TABLE(MasterdataAreaGroup)
    FIELD(int, AreaGroupId)
    FIELD(QString, AreaGroupCode)
    FIELD(Decimal, Swath)
    FIELD(int, OrchardId)

    QString AsReadableCaption() const { return AreaGroupCode; }
};
