#include "features/home/tiles/HomeTiles.h"

#include "core/Constants.h"
#include "core/text/AppResources.h"
#include "database/Rows.h"
#include "features/home/tiles/FavouriteTileQueries.h"
#include "features/home/tiles/TileBuilderBase.h"
#include "server/session/BOAppPermission.h"
#include "settings/Settings.h"
#include "settings/SettingsUtils.h"

#include <algorithm>

namespace
{
/// The page of receipts offers these.
constexpr int secondLevel[] = {PermissionTypeEnum::PreprintedBinReceipt, PermissionTypeEnum::SupplierReceipts,
    PermissionTypeEnum::TransferReceipts, PermissionTypeEnum::PackagingMaterialReceipt};

/// All that an orchard does, whoever is signed in.
constexpr int offSiteWork[] = {PermissionTypeEnum::BinReceipts, PermissionTypeEnum::BinPrintCardsOnOrchard,
    PermissionTypeEnum::BinReceiptSummaryReport};

/// With the operator's favourites, which stand among what they may do elsewhere.
QList<AppUserAppPermission> offSitePermissions(const QList<AppUserAppPermission> &held)
{
    QList<AppUserAppPermission> permissions;
    for (const int work : offSiteWork) {
        const auto found = std::ranges::find(held, work, &AppUserAppPermission::AppPermissionId);
        permissions << (found == held.end() ? AppUserAppPermission{.AppPermissionId = work} : *found);
    }
    return permissions;
}

bool standsAlone(const AppUserAppPermission &permission)
{
    return Settings::ReceiptOnlyDevice() ? permission.AppPermissionId == PermissionTypeEnum::Receipts
                                         : !std::ranges::count(secondLevel, permission.AppPermissionId);
}

/// International packhouses read their tiles in their own language.
QString translated(const QString &title)
{
    static const std::map<QString, QString (*)()> texts{
        {"print online", AppResources::Print_Online},
        {"donor repack", AppResources::Donor_Repack},
        {"locations", AppResources::Locations},
        {"bin receipt", AppResources::Bin_Receipts},
        {"pallet enquiry", AppResources::Pallet_Enquiry},
        {"condition checking", AppResources::Condition_Checking},
        {"zoveva loadouts", AppResources::Zoveva_Loadouts},
        {"confirmed orders", AppResources::Confirmed_Orders},
        {"move packs", AppResources::Move_Packs},
        {"dynamic order allocate and dispatch", AppResources::Order_Allocate___Despatch},
    };
    const auto found = texts.find(title.toLower());
    return found == texts.end() ? title : found->second();
}

QString titleOf(const AppPermission &permission)
{
    const bool isInternationalLoadouts = permission.Description.toLower() == "international loadouts";
    const QString title = isInternationalLoadouts ? "Zoveva Loadouts" : permission.Description;
    return Utils::isBackend(BackendTypeEnum::International) ? translated(title) : title;
}

NavCard tileFor(const AppPermission &permission, bool isFavourite)
{
    const auto tile = std::make_shared<NavCardModel>();
    tile->setCardId(permission.AppPermisssionId);
    tile->setTitle(titleOf(permission));
    tile->setImageSourcePath(permission.IconSource);
    tile->setIsFavourite(isFavourite);
    tile->setIsEnabled(true);
    tile->setBackendType(Settings::BackendType());
    return tile;
}

QCoro::Task<QList<NavCard>> permissionTiles()
{
    QList<AppUserAppPermission> held
        = co_await BOAppPermission::GetPermissionByUserIdAndModuleAsync(Settings::CurrentUser().Id, Settings::Module());
    if (Settings::APIType() == Constants::eAPIType::OffSite)
        held = offSitePermissions(held);
    const QList<AppPermission> catalogue = co_await Rows<AppPermission>().listAsync();
    QList<NavCard> tiles;
    for (const AppUserAppPermission &permission : held) {
        const auto found = std::ranges::find(catalogue, permission.AppPermissionId, &AppPermission::AppPermisssionId);
        if (standsAlone(permission) && found != catalogue.end())
            tiles << tileFor(*found, permission.IsFavourite);
    }
    co_return QList<NavCard>(tiles);
}

QCoro::Task<> markFavourites(QList<NavCard> tiles, int platformModuleId)
{
    for (const FavouriteTile &favourite : co_await FavouriteTileQueries::GetFavouritedTiles(platformModuleId))
        for (const NavCard &tile : tiles)
            if (tile->getCardId() == favourite.TileId && tile->getBackendType() == favourite.BackendType)
                tile->setIsFavourite(true);
}

QCoro::Task<QList<NavCard>> GetTilesByAccessRights()
{
    QList<NavCard> tiles;
    if (TileBuilderBase::TileBuilders().isEmpty())
        co_return QList<NavCard>();
    TileBuilderOptions options;
    options.AccessRights
        = co_await BOAppPermission::GetAccessRightsByUserIdAndBackend(Settings::CurrentUser().Id, Settings::Module());
    const auto builders = TileBuilderBase::TileBuilders();
    for (const auto &builder : builders) {
        const QList<NavCard> built = co_await builder->BuildTiles(options);
        co_await markFavourites(built, builder->PlatformModuleId());
        tiles << built;
    }
    co_return QList<NavCard>(tiles);
}
}

QCoro::Task<QList<NavCard>> HomeTiles::build()
{
    const QList<NavCard> tiles = co_await GetTilesByAccessRights() + co_await permissionTiles();
    int last = 0;
    for (const NavCard &tile : tiles) {
        if (!tile->getSortOrder())
            tile->setSortOrder(last + 1);
        if (tile->getSortOrder() != HomeTiles::SortOrderForIncomplete)
            last = std::max(last, tile->getSortOrder());
    }
    co_return QList<NavCard>(tiles);
}
