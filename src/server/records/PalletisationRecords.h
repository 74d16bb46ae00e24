/*
 * Reports the state of a pallet while packs are added to it, and lists the printers that can be
 * shared.
 */
#pragma once

#include "core/records/Record.h"

// Pallets built pack by pack.
namespace wire
{
/// A pallet that packs are being put on.
struct PalletisationModel {
    // The count travels with its limit: 30 packs of at most 40 leave room for 10.
    PLAIN_RECORD(PalletisationModel)
    FIELD(QString, ErrorMessage)
    FIELD(QString, PackNumber)
    FIELD(int, PalletId)
    FIELD(QString, PalletNumber)
    FIELD(bool, ResponseResult)
    FIELD(bool, MixedMaterial)
    FIELD(bool, AllowMixedMaterial)
    FIELD(int, PacksOnPallet)
    FIELD(int, MaxPacksOnPallet)
    FIELD(QString, MaterialNumber)
};

// PrinterId may be absent, leaving PrinterCode to name the printer. Do not treat an absent id as
// number 0.
struct PalletisationPrinter {
    PLAIN_RECORD(PalletisationPrinter)
    OPTIONAL_FIELD(int, PrinterId)
    FIELD(QString, PrinterCode)
};

struct SharedPrinterResponse {
    PLAIN_RECORD(SharedPrinterResponse)
    LIST_FIELD(wire::PalletisationPrinter, Printers)
    FIELD(QString, ErrorMessage)
};
}
