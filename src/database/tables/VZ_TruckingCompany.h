#pragma once

#include "database/Table.h"

/// A trucking company of the custom envelopes.
struct VZ_TruckingCompany {
    TABLE(VZ_TruckingCompany)
    FIELD(int, TruckingCompanyId)
    FIELD(QString, TruckingCompanyCode)
    FIELD(QString, TruckingCompanyDescription)
    /// The company's code at the logistics partner.
    FIELD(QString, BrenmoCompanyCode)
};
