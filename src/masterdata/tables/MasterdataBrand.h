#pragma once

#include "database/Table.h"

struct MasterdataBrand {
    TABLE(MasterdataBrand)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(int, MarketerId)
    FIELD(QString, MarketerCode)
    FIELD(int, MaterialGroupId)
    FIELD(QString, MaterialGroupCode)
    INDEXES({"MaterialGroupId", "Code"})

    Q_PROPERTY(QString CodeWithMarketer READ getCodeWithMarketer)
    QString getCodeWithMarketer() const { return Code + ' ' + MarketerCode; }
    Q_PROPERTY(QString CodeWithDescriptionAndMarketer READ getCodeWithDescriptionAndMarketer)
    QString getCodeWithDescriptionAndMarketer() const { return Code + ' ' + Description + ' ' + MarketerCode; }
};
