/*
 * Describes a pallet by its number and material; the packs on it are kept as text.
 */
#pragma once

#include "database/Table.h"

struct PalletisationPreviousPallets {
    TABLE(PalletisationPreviousPallets)
    FIELD(QString, PalletNumber)
    FIELD(QString, MaterialNumber)
    FIELD(QString, PacksOnPallet)
    FIELD(bool, AllowMixedMaterial)
};
