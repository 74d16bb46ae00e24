#pragma once

#include "database/Table.h"

/// Settings of the packhouse system, by name.
struct MasterdataTarselSetting {
    TABLE(MasterdataTarselSetting)
    FIELD(QString, Description)
    FIELD(QString, Value)
};
