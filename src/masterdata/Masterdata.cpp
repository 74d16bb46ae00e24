#include "masterdata/Masterdata.h"

#include "core/dialogs/Dialogs.h"
#include "settings/Settings.h"

QCoro::Task<> Masterdata::GetOperatorMasterdata(std::shared_ptr<BusyMessage> progress)
{
    const QString backendType = Settings::BackendType();
    const QString backEnd = (backendType.isEmpty() ? Settings::Module() : backendType).toLower();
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
