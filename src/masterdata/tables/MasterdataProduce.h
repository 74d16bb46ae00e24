#pragma once

#include "database/Table.h"

struct MasterdataProduce {
    TABLE(MasterdataProduce)
    FIELD(int, ProduceID)
    FIELD(QString, ProduceCode)
    FIELD(QString, ProduceDescription)
    INDEXES({"ProduceCode"}, {"ProduceID"})
};
