#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "features/cubing/DeCubeViewModel.h"
#include "features/cubing/DiZideDeCubeViewModel.h"
#include "server/records/PermissionTypeEnum.h"

namespace
{
const WorkPage::Options cubingOptions{.orientation = Orientation::Landscape,
    .menu = {{.text = "Pallet Enquiry", .opens = "PalletEnquiryDetails"}},
    .takesScansUnderErrorPage = true};

const PageEntry hiCubePage = workPage<DiZideDeCubeViewModel>("DiZideSummary", cubingOptions);
const TileEntry hiCubeTile(PermissionTypeEnum::DiZide, {.page = "DiZideSummary"});

const PageEntry deCubePage = workPage<DeCubeViewModel>("DeCubeSummary", cubingOptions);
const TileEntry deCubeTile(PermissionTypeEnum::DeCube, {.page = "DeCubeSummary"});
}
