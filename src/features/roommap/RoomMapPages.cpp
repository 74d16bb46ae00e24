/*
 * Declares the landscape room map page and its tile; both must spell the page name alike for the
 * tile to open it.
 */
#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "features/roommap/RoomMapDiaNewViewModel.h"
#include "server/records/PermissionTypeEnum.h"

static const PageEntry roomMap
    = workPage<RoomMapDiaNewViewModel>("RoomMapDiaMainView", {.orientation = Orientation::Landscape});
static const TileEntry roomMapTile(
    PermissionTypeEnum::RoomMap, {.page = "RoomMapDiaMainView", .busyText = "Loading RoomMap,"});
