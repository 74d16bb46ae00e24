#pragma once

#include "database/Table.h"

struct MasterdataProductionFacility {
    TABLE(MasterdataProductionFacility)
    FIELD(int, ID)
    FIELD(QString, Description)
    FIELD(QString, Code)
    FIELD(bool, Internal)
    FIELD(QString, BinPrefix)
    FIELD(bool, IsDefault)
    FIELD(int, ProductionFacilityID)

    Q_PROPERTY(QString CodeWithDesc READ getCodeWithDesc)
    QString getCodeWithDesc() const { return Code + " - " + Description; }
};
