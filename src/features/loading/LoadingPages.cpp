#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "features/loading/PalletLoadPreLoadViewModel.h"
#include "server/records/PermissionTypeEnum.h"

namespace
{
template <bool IsPreloading> struct LoadingViewModel : PalletLoadPreLoadViewModel {
    LoadingViewModel()
        : PalletLoadPreLoadViewModel(IsPreloading)
    {
    }
};

/// A preload that another page has opened offers no ways on.
WorkPage::Way wayFromPreload(const QString &text, const QString &page)
{
    return {.text = text, .opens = page, .orBack = true, .from = WorkPage::NoCaller};
}
}

static const PageEntry preload = workPage<LoadingViewModel<true>>("PreloadMain",
    {.menu = {
         wayFromPreload("Pallet Enquiry", "PalletEnquiryDetails"),
         wayFromPreload("Location", "SetPalletOrBinLocationMain"),
         wayFromPreload("Mission Request", "MissionRequestSummary"),
         wayFromPreload("Room Map", "RoomMapDiaMainView"),
     },
     .takesScansUnderErrorPage = true});
static const TileEntry preloadTile(PermissionTypeEnum::Loadouts,
    {.page = "PreloadMain", .busyText = "Loading Pallet Preload", .busyFor = std::chrono::milliseconds(100)});

static const PageEntry loadout = workPage<LoadingViewModel<false>>("LoadoutMain", {.takesScansUnderErrorPage = true});
static const TileEntry loadoutTile(PermissionTypeEnum::LoadoutValidation,
    {.page = "LoadoutMain", .busyText = "Loading Pallet Loadout", .busyFor = std::chrono::milliseconds(100)});
