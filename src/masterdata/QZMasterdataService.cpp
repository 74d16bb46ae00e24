/*
 * Passes the masterdata requests of pages on to the routines of Masterdata and keeps no state of
 * its own. Where nothing is added, the routine's task is handed back as it is. The coroutines
 * among the methods either hold a message open while they wait or go through several sites.
 * Exceptions reach the page in both cases.
 */
#include "core/dialogs/Dialogs.h"
#include "database/Rows.h"
#include "masterdata/BOMasterdataRework.h"
#include "masterdata/IQZMasterdataService.h"
#include "masterdata/Masterdata.h"
#include "masterdata/tables/MasterdataSite.h"
#include "settings/Settings.h"

namespace
{
struct QZMasterdataService : IQZMasterdataService {
    QCoro::Task<> GetBinTransfer() override { return Masterdata::GetBinTransfer(); }
    QCoro::Task<> GetTarselLocationsNoUIAsync() override { return Masterdata::GetTarselLocationsNoUIAsync(); }
    QCoro::Task<> GetPalletLoadPreloadMasterData() override
    {
        // Lives in the coroutine's frame, so it lasts until the download has ended, also by an
        // exception. Handing back the task without co_await would destroy it at once.
        const BusyMessage busy("Getting Pallet Transfer Masterdata, please wait...");
        co_await Masterdata::GetPalletLoadPreloadMasterData();
    }
    QCoro::Task<> GetMaterialGroupMasterDataNoUI() override { return Masterdata::GetMaterialGroupMasterDataNoUI(); }
    QCoro::Task<> GetPalletTemperatureMasterData() override { return Masterdata::GetPalletTemperatureMasterData(); }
    QCoro::Task<> GetBinReceipts() override
    {
        const BusyMessage busy("Getting Masterdata, please wait...");
        co_await Masterdata::GetBinReceipts();
    }
    QCoro::Task<> GetPrinterGroups() override
    {
        const auto sites = co_await BOMasterdataRework::GetInternalSitesAsync();
        // One site after the other: an exception at the second of three leaves the third without a
        // request. Without sites nothing is downloaded.
        for (const MasterdataSite &site : sites)
            co_await Masterdata::GetPrinterGroupsByCoolstoreCode(site.Code);
    }
    QCoro::Task<> GetPrinterGroupsBySiteCode(QString siteCode) override
    {
        return Masterdata::GetPrinterGroupsByCoolstoreCode(siteCode);
    }
    QCoro::Task<> GetPalletTransferMasterData() override { return Masterdata::GetPalletTransferMasterData(); }
    QCoro::Task<> GetReworkMasterData() override { return Masterdata::GetReworkMasterData(); }
    // The variant with a message, not the one ending in NoUI.
    QCoro::Task<> GetPalletEnquiryMasterData() override { return Masterdata::GetPalletEnquiryMasterdata(); }
    QCoro::Task<> GetVireloLocationsNoUIAsync() override { return Masterdata::GetVireloLocationsNoUIAsync(); }
};
}

std::shared_ptr<IQZMasterdataService> IQZMasterdataService::make()
{
    return std::make_shared<QZMasterdataService>();
}
