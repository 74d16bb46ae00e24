#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "features/enquiry/BinEnquiryViewModel.h"
#include "features/enquiry/EnquiryViewModel.h"
#include "features/enquiry/GrowerLineDetailsViewModel.h"
#include "server/records/PermissionTypeEnum.h"

// Pages that lead here name themselves in the argument "callerPage", and are offered as the way back.
static const PageEntry palletEnquiry = workPage<EnquiryViewModel>("PalletEnquiryDetails",
    {.menu = {
         {.text = "Preload", .from = "PreloadMain"},
         {.text = "Location", .from = "PreloadMain", .isEnabled = false},
         {.text = "Preload", .from = "SetPalletOrBinLocationMain", .isEnabled = false},
         {.text = "Location", .opens = "SetPalletOrBinLocationMain", .from = "SetPalletOrBinLocationMain"},
         {.text = "Condition Check", .from = "ConditionCheck"},
         {.text = "Pallet Consolidation", .from = "PalletConsolidationSummary"},
         {.text = "Change Pack Type", .from = "ChangePackType"},
         {.text = "Donor Repack", .from = "DonorRepack"},
         {.text = "Rolling Repack", .from = "RollingRepackView"},
         {.text = "DiZide", .from = "DiZideSummary"},
         {.text = "Fruit Loss", .from = "FruitLoss"},
         {.text = "DeCube", .from = "DeCubeSummary"},
     }});
static const TileEntry palletEnquiryTile(PermissionTypeEnum::Enquiry, {.page = "PalletEnquiryDetails"});

static const PageEntry growerLineDetails = workPage<GrowerLineDetailsViewModel>("GrowerLineDetails");

static const PageEntry binEnquiry = workPage<BinEnquiryViewModel>("BinEnquiryDetails");
static const TileEntry binEnquiryTile(PermissionTypeEnum::BinEnquiry, {.page = "BinEnquiryDetails"});
