#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "features/transfers/PalletTransferViewModel.h"
#include "server/records/PermissionTypeEnum.h"

namespace
{
template <bool Receives> struct TransferEnd : PalletTransferViewModel {
    TransferEnd()
        : PalletTransferViewModel(Receives)
    {
    }
};
}

static const PageEntry transferOut
    = workPage<TransferEnd<false>>("PalletTransferOutSummary", {.takesScansUnderErrorPage = true});
static const TileEntry transferOutTile(PermissionTypeEnum::PalletTransferOut, {.page = "PalletTransferOutSummary"});

static const PageEntry transferIn
    = workPage<TransferEnd<true>>("PalletTransferInSummary", {.takesScansUnderErrorPage = true});
static const TileEntry transferInTile(PermissionTypeEnum::PalletTransferIn, {.page = "PalletTransferInSummary"});
