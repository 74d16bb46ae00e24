#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "features/cubing/DeCubeViewModel.h"
#include "features/cubing/DiZideDeCubeViewModel.h"
#include "server/records/PermissionTypeEnum.h"

namespace
{
const PageEntry hiCubePage = workPage<DiZideDeCubeViewModel>("DiZideSummary",
    {.orientation = Orientation::Landscape, .menu = {{.text = "Pallet Enquiry", .opens = "PalletEnquiryDetails"}}});
const TileEntry hiCubeTile(PermissionTypeEnum::DiZide, {.page = "DiZideSummary"});

const PageEntry deCubePage = workPage<DeCubeViewModel>("DeCubeSummary",
    {.orientation = Orientation::Landscape, .menu = {{.text = "Pallet Enquiry", .opens = "PalletEnquiryDetails"}}});
const TileEntry deCubeTile(PermissionTypeEnum::DeCube, {.page = "DeCubeSummary"});
}
