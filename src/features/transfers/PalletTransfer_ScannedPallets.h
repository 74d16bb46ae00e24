#pragma once

#include "core/records/Record.h"

/// A row of a transfer's pallet grid. The colours are texts, as the server sends them.
struct PalletTransfer_ScannedPallets {
    RECORD(PalletTransfer_ScannedPallets)
    FIELD(QString, PalletNumber)
    FIELD(QString, PackQty) ///< only a preload tells it
    FIELD(QString, StoringCharacteristicCode)
    FIELD(QString, PackCategoryCode)
    FIELD(QString, FruitSizeCode)
    FIELD(QString, FruitSizeForeColor)
    FIELD(QString, FruitSizeBackColor)
    FIELD(QString, VarietyCode)
    FIELD(QString, VarietyColour)
    FIELD(bool, HasWarning)
};
