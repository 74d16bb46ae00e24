#pragma once

#include "database/Table.h"

struct MasterdataLoadoutProtocols {
    TABLE(MasterdataLoadoutProtocols)
    FIELD(int, ID)
    FIELD(QString, Code)
    FIELD(QString, Description)

    Q_PROPERTY(QString CodeEx READ getCodeEx)
    QString getCodeEx() const { return Code + " - " + Description; }
};
