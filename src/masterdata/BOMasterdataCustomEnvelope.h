#pragma once

#include "database/tables/VZ_Coolstore.h"
#include "database/tables/VZ_MaterialGroup.h"
#include "database/tables/VZ_TruckingCompany.h"

#include <QCoroTask>

/// What custom envelopes are chosen by. Capitals sort before small letters.
struct BOMasterdataCustomEnvelope {
    /// By code.
    static QCoro::Task<QList<VZ_MaterialGroup>> GetMaterialGroupsAsync();
    /// By description.
    static QCoro::Task<QList<VZ_Coolstore>> GetCoolstoresAsync();
    /// By description.
    static QCoro::Task<QList<VZ_TruckingCompany>> GetTruckingCompaniesAsync();

    /// Empties what the download of this area fills. The next one brings it again.
    static QCoro::Task<> RemoveAllMasterdataCustomEnvelope();
};
