#pragma once

#include "database/Table.h"

/// A room of a coolstore in which pallets and bins are located.
struct MasterdataLocationRoom {
    TABLE(MasterdataLocationRoom)
    enum RoomLayoutTypeEnum { I, Z, N };
    enum RoomTypeEnum { Undefined, Precooler, Coolstore, Repack, Marshalling, Degreening };
    enum InventoryTypeEnum { Pallet, Bin, Mixed };

    FIELD(int, RoomID)
    FIELD(QString, RoomCode)
    FIELD(QString, Description)
    FIELD(bool, IsRoomWarm)
    FIELD(bool, IsBinReceiptLocation)
    FIELD(int, ColumnMin)
    FIELD(int, ColumnMax)
    FIELD(QString, ValidHeight)
    FIELD(int, StorageMethodID)
    /// RoomLayoutTypeEnum.
    FIELD(int, RoomLayoutType)
    /// RoomTypeEnum.
    FIELD(int, RoomType)
    /// InventoryTypeEnum.
    FIELD(int, InventoryType)
    FIELD(QString, RoomValidHeight)
    /// The site whose rooms were asked for; empty for those of every site.
    FIELD(QString, SiteCode)
    INDEXES({"RoomCode"}, {"RoomID"})

    Q_PROPERTY(QString CodeDesc READ getCodeDesc)
    QString getCodeDesc() const { return RoomCode + " - " + Description; }
};
