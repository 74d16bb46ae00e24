#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "features/partner/ReceiptTransferViewModel.h"
#include "server/records/PermissionTypeEnum.h"

namespace
{
template <ReceiptTransferViewModel::Jobs OfPage> struct ViewModelFor : ReceiptTransferViewModel {
    ViewModelFor()
        : ReceiptTransferViewModel(OfPage)
    {
    }
};
}

static const PageEntry receiptsPage
    = workPage<ViewModelFor<ReceiptTransferViewModel::ReceiptsAndTransfers>>("ReceiptTransfer",
        {.orientation = Orientation::Landscape,
            .menu = {{.text = "Locations/Buffer Return", .opens = "LocationsBufferReturn"}}});
static const TileEntry receiptsTile(PermissionTypeEnum::BrenmoReceiptsTransfers, {.page = "ReceiptTransfer"});

static const PageEntry locationsPage
    = workPage<ViewModelFor<ReceiptTransferViewModel::LocationsAndReturns>>("LocationsBufferReturn",
        {.orientation = Orientation::Landscape, .menu = {{.text = "Receipts/Transfers", .opens = "ReceiptTransfer"}}});
static const TileEntry locationsTile(
    PermissionTypeEnum::BrenmoLocationsBufferReturn, {.page = "LocationsBufferReturn"});
