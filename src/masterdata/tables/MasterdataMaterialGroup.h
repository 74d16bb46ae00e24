#pragma once

#include "database/Table.h"

struct MasterdataMaterialGroup {
    TABLE(MasterdataMaterialGroup)
    FIELD(int, MaterialGroupID)
    FIELD(QString, MaterialGroupCode)
    FIELD(int, ProduceID)
    /// The bin type, MasterdataBinType::PalletTypeID.
    FIELD(int, PalletTypeID)
    FIELD(int, PickingGangID)
    FIELD(int, TruckingCompanyID)
    FIELD(int, LocationRoomID)
    FIELD(int, LocationRowID)
    FIELD(bool, PIPSChecklistVisible)
    INDEXES({"MaterialGroupCode"}, {"MaterialGroupID"})
};
