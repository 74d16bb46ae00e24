#pragma once

#include "masterdata/SharedLookups.h"
#include "masterdata/tables/MasterdataCustomerPalletBase.h"

/// Finds what a load of pallets is described with.
struct BOMasterdataPalletLoadPreload : SharedLookups {
    /// By code.
    static QList<MasterdataCustomerPalletBase> GetCustomerPalletBases();

    /// Empties what the download of this area fills. The next one brings it again.
    static QCoro::Task<> RemoveAllMasterdatPalletLoadPreload();
};
