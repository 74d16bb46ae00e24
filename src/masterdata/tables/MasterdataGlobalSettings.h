#pragma once

#include "database/Table.h"

/// Settings of the installation, by name.
struct MasterdataGlobalSettings {
    TABLE(MasterdataGlobalSettings)
    FIELD(int, Id)
    FIELD(QString, Key_Name)
    FIELD(QString, Key_Value)
};
