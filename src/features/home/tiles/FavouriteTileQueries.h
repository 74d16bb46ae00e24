#pragma once

#include "features/home/tiles/FavouriteTile.h"
#include "features/home/tiles/NavCard.h"

#include <QCoroTask>

/// The favourites of the signed-in operator among the tiles of platform modules.
namespace FavouriteTileQueries
{
QCoro::Task<QList<FavouriteTile>> GetFavouritedTiles(int platformModuleId);
/// Stores whether the operator likes the tile.
QCoro::Task<> SaveFavouritedTile(NavCard tile);
}
