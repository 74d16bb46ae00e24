#pragma once

#include "core/records/Record.h"

namespace loadouts
{
/// Its counts are pallets.
struct OrderLine {
    RECORD(OrderLine)
    FIELD(QString, LineNo)
    FIELD(QString, Material)
    FIELD(QString, Description)
    FIELD(int, Required)
    FIELD(int, ToLoad)
};

struct Pallet {
    RECORD(Pallet)
    FIELD(QString, PalletNumber)
    FIELD(int, PalletId)
    FIELD(QString, Material)
    FIELD(QString, Size)
    FIELD(QString, PackType)
};

struct TruckCompany {
    RECORD(TruckCompany)
    FIELD(int, TruckCompanyId)
    FIELD(QString, Code)
    FIELD(QString, Description)
};
}
