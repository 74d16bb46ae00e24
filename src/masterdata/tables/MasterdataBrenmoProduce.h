#pragma once

#include "database/Table.h"

struct MasterdataBrenmoProduce {
    TABLE(MasterdataBrenmoProduce)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
};
