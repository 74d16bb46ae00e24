#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "features/internationalrework/ConditionCheckingViewModel.h"
#include "features/internationalrework/InternationalDonorRepackViewModel.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"
#include "settings/SettingsUtils.h"

namespace
{
bool isAbroad()
{
    return Utils::isBackend(BackendTypeEnum::International);
}

WorkPage::Options turned(Orientation::Way way)
{
    return {.orientation = way,
        .menu = {{.text = "Pallet Enquiry", .opens = "PalletEnquiryDetails"}},
        .takesScansUnderErrorPage = true};
}

const PageEntry lite
    = workPage<ConditionCheckingViewModel>("ConditionCheckingLite", turned(Orientation::PortraitFlipped));
const TileEntry liteTile(PermissionTypeEnum::ConditionCheck,
    {.page = "ConditionCheckingLite", .when = [] { return isAbroad() && Settings::UseEuropeCCKLayout(); }});

// No tile leads here.
const PageEntry full = workPage<ConditionCheckingViewModel>("ConditionChecking", turned(Orientation::Landscape));

const PageEntry donorRepack
    = workPage<InternationalDonorRepackViewModel>("InternationalDonorRepack", turned(Orientation::Landscape));
const TileEntry donorRepackTile(PermissionTypeEnum::DonorRepack,
    {.page = "InternationalDonorRepack", .when = isAbroad, .busyText = "Loading Pallet Donor Repack,"});
}
