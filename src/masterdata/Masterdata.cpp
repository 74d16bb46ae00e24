#include "masterdata/Masterdata.h"

#include "core/dialogs/Dialogs.h"
#include "settings/Settings.h"
#include "settings/SettingsUtils.h"

QCoro::Task<> Masterdata::GetOperatorMasterdata(std::shared_ptr<BusyMessage> progress)
{
    const QString backEnd = Utils::currentBackend();
    const bool isInternational = backEnd == "international";
    if (!isInternational && backEnd != "tarsel")
        co_return;
    co_await GetMaterialGroupMasterdataWithProgress(progress);
    if (!isInternational && Settings::IsFirstTimeRun()) {
        co_await GetReworkMasterData(progress);
        Settings::setIsFirstTimeRun(false);
    }
    co_await GetGlobalSettingsMasterDataWithProgress(progress);
    if (isInternational)
        co_await GetTarselPrinterGroups();
}
