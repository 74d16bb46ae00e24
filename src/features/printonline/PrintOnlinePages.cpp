#include "core/pages/Navigator.h"
#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "features/printonline/LabelRequestViewModel.h"
#include "features/printonline/PrintOnlineViewModel.h"
#include "features/printonline/ViewOnlineViewModel.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"

static PageEntry dropPage(const char *name, PrintOnlineViewModel::Mode mode, const WorkPage::Options &options = {})
{
    return PageEntry(name, [=](const QVariantMap &) {
        return std::make_shared<WorkPage>(
            name, std::make_shared<PrintOnlineViewModel>(mode), options, WorkPage::NoCaller);
    });
}

static const PageEntry singleDrop = dropPage("PrintOnline", PrintOnlineViewModel::SingleDrop);
static const TileEntry singleDropTile(PermissionTypeEnum::PrintOnline, {.page = "PrintOnline"});

// Without a home page below it nobody is signed in.
static const PageEntry dualDrop = dropPage("DualDrop", PrintOnlineViewModel::DualDrop,
    {.menu = {{.text = "Login", .opens = "LoginPage", .when = [] {
                   return !Navigator::instance().isOpen("MainPageNavigator");
               }}}});
static const TileEntry dualDropTile(
    PermissionTypeEnum::PrintOnline, {.page = "DualDrop", .when = [] { return Settings::PrintOnlineDualDropMode(); }});

static const PageEntry palletBase
    = dropPage("CreateUnpalletisedPallets", PrintOnlineViewModel::CreateUnpalletisedPallet,
        {.menu = {{.text = "Pallet Validation", .opens = "PalletValidationSummary"}}});
static const TileEntry palletBaseTile(PermissionTypeEnum::CreatePalletBase, {.page = "CreateUnpalletisedPallets"});

static const PageEntry viewOnline = workPage<ViewOnlineViewModel>("ViewOnline");
static const TileEntry viewOnlineTile(PermissionTypeEnum::ViewOnline, {.page = "ViewOnline"});

// No tile and no other page leads here.
static const PageEntry labelRequest = workPage<LabelRequestViewModel>("LabelRequestView");
