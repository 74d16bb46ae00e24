#pragma once

#include "database/Table.h"

struct MasterdataTruckCompanies {
    TABLE(MasterdataTruckCompanies)
    FIELD(int, ID)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, TruckCompanyNumber)
    FIELD(int, ProduceID)
    FIELD(int, TruckingCompanyRoleID)
    FIELD(QString, TruckingCompanyRoleCode)
    INDEXES({"Code"})

    Q_PROPERTY(QString CodeWithDesc READ getCodeWithDesc)
    QString getCodeWithDesc() const { return Code + " - " + Description; }
};
