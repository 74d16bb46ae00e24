#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "features/radidar/BinLocateViewModel.h"
#include "features/radidar/PrintingViewModel.h"
#include "features/radidar/RadidarBinEnquiryViewModel.h"
#include "features/radidar/ScanInViewModel.h"
#include "features/radidar/ScanOutViewModel.h"
#include "server/records/PermissionTypeEnum.h"

static const WorkPage::Options lying{.orientation = Orientation::Landscape};

static const PageEntry scanInPage = workPage<ScanInViewModel>("ScanInView", lying);
static const TileEntry scanInTile(PermissionTypeEnum::RadIdarIn, {.page = "ScanInView"});

static const PageEntry scanOutPage = workPage<ScanOutViewModel>("ScanOutView", lying);
static const TileEntry scanOutTile(PermissionTypeEnum::RadIdarOut, {.page = "ScanOutView"});

static const PageEntry enquiryPage = workPage<RadidarBinEnquiryViewModel>(
    "BinEnquiryView", {.orientation = Orientation::Landscape, .takesScansUnderErrorPage = true});
static const TileEntry enquiryTile(PermissionTypeEnum::RadIdarQuerry, {.page = "BinEnquiryView"});

static const PageEntry movePage = workPage<MoveSleeveViewModel>("MoveSleeveView", {.takesScansUnderErrorPage = true});
static const TileEntry moveTile(PermissionTypeEnum::RadIdarMoveSleeve, {.page = "MoveSleeveView"});

static const PageEntry locatePage = workPage<BinLocateViewModel>("BinLocateView", {.takesScansUnderErrorPage = true});
static const TileEntry locateTile(PermissionTypeEnum::RadIdarBinLocation, {.page = "BinLocateView"});

static const PageEntry printingPage = workPage<PrintingViewModel>("RadidarPrintingView", lying);
static const TileEntry printingTile(PermissionTypeEnum::RadidarPrinting, {.page = "RadidarPrintingView"});
