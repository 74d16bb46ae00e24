#include "features/home/tiles/TileBuilderBase.h"

#include "settings/StaffAccounts.h"

#include <algorithm>

QList<std::shared_ptr<TileBuilderBase>> &TileBuilderBase::TileBuilders()
{
    static QList<std::shared_ptr<TileBuilderBase>> builders;
    return builders;
}

QCoro::Task<QList<NavCard>> TileBuilderBase::BuildTiles(TileBuilderOptions options)
{
    const QList<NavCard> tiles = co_await OnBuildTiles(options);
    for (const NavCard &tile : tiles) {
        tile->setBackendType(BackendType());
        tile->setPlatformModuleId(PlatformModuleId());
    }
    co_return FilterTilesByAccessRights(options, tiles);
}

QList<NavCard> TileBuilderBase::FilterTilesByAccessRights(
    const TileBuilderOptions &options, const QList<NavCard> &tiles)
{
    const auto opensAll = [](const AppUserAccessRights &right) {
        return right.Description.trimmed().toLower() == StaffAccounts::Maker;
    };
    if (options.AccessRights.isEmpty() || std::ranges::any_of(options.AccessRights, opensAll))
        return tiles;
    QList<NavCard> allowed;
    for (const NavCard &tile : tiles)
        if (std::ranges::any_of(options.AccessRights, [&](const AppUserAccessRights &right) {
                return tile->getRequiredPermissions().contains(right.Description);
            }))
            allowed << tile;
    return allowed;
}
