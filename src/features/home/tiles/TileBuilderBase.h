#pragma once

#include "features/home/tiles/NavCard.h"
#include "server/session/AppPermission.h"

#include <QCoroTask>

/// What a builder knows about the operator.
struct TileBuilderOptions {
    QList<AppUserAccessRights> AccessRights;
};

/// Brings the tiles of one module of the platform to the home page, and opens what they stand for.
class TileBuilderBase
{
public:
    virtual ~TileBuilderBase() = default;

    /// Every builder there is. None is built in.
    static QList<std::shared_ptr<TileBuilderBase>> &TileBuilders();

    /// The back end that it serves, as the settings name it, and the PlatformModule.
    virtual QString BackendType() const = 0;
    virtual int PlatformModuleId() const = 0;

    /// Those of its tiles that the operator may use.
    QCoro::Task<QList<NavCard>> BuildTiles(TileBuilderOptions options);
    virtual QCoro::Task<> OnTileTapped(NavCard tile) = 0;

protected:
    virtual QCoro::Task<QList<NavCard>> OnBuildTiles(TileBuilderOptions options) = 0;

private:
    static QList<NavCard> FilterTilesByAccessRights(const TileBuilderOptions &options, const QList<NavCard> &tiles);
};
