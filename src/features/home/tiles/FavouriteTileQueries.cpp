#include "features/home/tiles/FavouriteTileQueries.h"

#include "database/Rows.h"
#include "settings/Settings.h"

static Rows<FavouriteTile> ownFavourites(int platformModuleId)
{
    return Rows<FavouriteTile>()
        .where(&FavouriteTile::PlatformModuleId, platformModuleId)
        .where(&FavouriteTile::BackendType, Settings::Module())
        .where(&FavouriteTile::AppUserId, Settings::CurrentUser().Id);
}

QCoro::Task<QList<FavouriteTile>> FavouriteTileQueries::GetFavouritedTiles(int platformModuleId)
{
    return ownFavourites(platformModuleId).listAsync();
}

QCoro::Task<> FavouriteTileQueries::SaveFavouritedTile(NavCard tile)
{
    FavouriteTile row;
    row.AppUserId = Settings::CurrentUser().Id;
    row.BackendType = Settings::Module();
    row.PlatformModuleId = tile->getPlatformModuleId();
    row.TileId = tile->getCardId();
    row.IsFavourite = tile->getIsFavourite();
    const auto stored = ownFavourites(row.PlatformModuleId).where(&FavouriteTile::TileId, row.TileId);
    return DatabaseAsync::write([row, stored]() mutable {
        Transaction transaction;
        stored.remove();
        if (row.IsFavourite)
            Database::insert(row);
        transaction.commit();
    });
}
