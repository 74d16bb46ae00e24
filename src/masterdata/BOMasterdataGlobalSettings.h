#pragma once

#include "database/Rows.h"
#include "masterdata/tables/MasterdataGlobalSettings.h"

/// Settings of the whole installation by name. The download writes those that the client knows into Settings instead.
struct BOMasterdataGlobalSettings {
    static QList<MasterdataGlobalSettings> GetAllSettings() { return Rows<MasterdataGlobalSettings>().list(); }
    static QCoro::Task<int> RemoveAll() { return Rows<MasterdataGlobalSettings>().removeAsync(); }
};
