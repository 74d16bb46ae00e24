#include "core/Constants.h"
#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "device/DeviceInfo.h"
#include "device/Scanner.h"
#include "features/binreceipt/BinReceiptNewViewModel.h"
#include "features/binreceipt/BinReceiptViewModel.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"

static bool isLargeDeviceOnSite()
{
    const DeviceInfo &device = DeviceInfo::current();
    const int scanner = Settings::ScannerType();
    return device.idiom != DeviceInfo::Phone && !device.isSupportedHandheld() && scanner != Scanner::IntermecCK65Scanner
        && scanner != Scanner::MotorolaMC93Scanner && Settings::APIType() == Constants::eAPIType::OnSite;
}

static const PageEntry handheldReceipt
    = workPage<BinReceiptViewModel>("BinReceiptView", {.takesScansUnderErrorPage = true});
static const TileEntry handheldReceiptTile(PermissionTypeEnum::BinReceipts, {.page = "BinReceiptView"});

static const PageEntry tabletReceipt = workPage<BinReceiptNewViewModel>(
    "BinReceiptLandscapeView", {.orientation = Orientation::Landscape, .takesScansUnderErrorPage = true});
static const TileEntry tabletReceiptTile(
    PermissionTypeEnum::BinReceipts, {.page = "BinReceiptLandscapeView", .when = isLargeDeviceOnSite});
