/*
 * Downloads the lists an operator needs after signing in, chosen by the device's back end, and
 * joins the reasons why some couldn't be refreshed into one text. Each download passes through
 * failureOf, which asks isOnDevice whether older data can stand in. If none can, the exception
 * ends the whole run and the areas after it aren't tried.
 */
#include "masterdata/Masterdata.h"

#include "core/dialogs/Dialogs.h"
#include "masterdata/BOMasterdataVersion.h"
#include "settings/Settings.h"
#include "settings/SettingsUtils.h"

namespace
{
QCoro::Task<bool> isOnDevice(Masterdata::MasterdataType area)
{
    const MasterdataVersion version = co_await BOMasterdataVersion::GetMasterdataVersionByType(area);
    // The global settings never have a hash, and stay when the tables are emptied.
    co_return area == Masterdata::GlobalSettings ? !version.Type.isNull() : !version.Hash.isEmpty();
}

/// Why there is no news, or an empty text. Throws what keeps the device from having any data of the area.
template <class T> QCoro::Task<QString> failureOf(Masterdata::MasterdataType area, QCoro::Task<T> download)
{
    std::exception_ptr error;
    try {
        if constexpr (std::is_same_v<T, QString>) {
            co_return co_await std::move(download);
        } else {
            co_await std::move(download);
            co_return QString();
        }
    } catch (...) {
        // Kept for later, since C++ doesn't allow co_await inside a catch block and the check
        // below needs it.
        error = std::current_exception();
    }
    if (!co_await isOnDevice(area))
        std::rethrow_exception(error);
    co_return errorMessage(error);
}
}

QCoro::Task<QString> Masterdata::GetOperatorMasterdata(std::shared_ptr<BusyMessage> progress)
{
    const QString backEnd = Utils::currentBackend();
    const bool isInternational = backEnd == "international";
    if (!isInternational && backEnd != "tarsel")
        co_return QString();
    QStringList failures{co_await failureOf(MaterialGroup, GetMaterialGroupMasterdataWithProgress(progress))};
    if (!isInternational && Settings::IsFirstTimeRun()) {
        failures << co_await failureOf(Rework, GetReworkMasterDataWithProgress(progress));
        // Only an empty text clears the flag, so a refused or failed download is tried again on
        // the next call. An exception skips this line and leaves the flag set.
        Settings::setIsFirstTimeRun(!failures.last().isEmpty());
    }
    failures << co_await failureOf(GlobalSettings, GetGlobalSettingsMasterDataWithProgress(progress));
    if (isInternational)
        failures << co_await failureOf(TarselPrinterGroups, GetTarselPrinterGroups());
    // Successes left empty texts: {"Timeout", ""} becomes {"Timeout"}, and {"", ""} becomes an
    // empty list.
    failures.removeAll(QString());
    if (failures.isEmpty())
        co_return QString();
    co_return "The server has no news for some lists. They are as this device last had them.\n\n"
        + failures.join("\n\n");
}
