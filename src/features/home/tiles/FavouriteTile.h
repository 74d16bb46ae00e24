#pragma once

#include "database/Table.h"

/// An operator likes this tile of a platform module: the row itself says so. The packhouse's own tiles keep that with
/// the operator's permissions.
struct FavouriteTile {
    TABLE(FavouriteTile)
    AUTO_KEY(Id)
    FIELD(int, AppUserId)
    /// The module in the settings at that time.
    FIELD(QString, BackendType)
    FIELD(int, PlatformModuleId)
    /// The tile's CardId.
    FIELD(int, TileId)
    FIELD(bool, IsFavourite)

    QString AsReadableCaption() const
    {
        return QString("%1 - %2 - %3").arg(BackendType).arg(PlatformModuleId).arg(TileId);
    }
};
