#pragma once

#include "database/Table.h"

struct MasterdataPerson {
    TABLE(MasterdataPerson)
    FIELD(int, PersonId)
    FIELD(QString, PersonName)
};
