#pragma once

#include "masterdata/setup/ServerLists.h"
#include "server/records/AppSettingsRecords.h"

#include <QCoroTask>

/// Points the device at a server, and fetches what that server has set for all its devices.
namespace BOResetApi
{
// For a server that the device doesn't belong to yet: these requests carry nobody's tokens.

/// Whether a server answers there. The operator is told why not.
QCoro::Task<bool> UrlIsValid(QString address);
QCoro::Task<ServerLists> DownloadLists(QString address);

/// Empties every table and the settings store, but for the scanner: a device without one takes no label until its next
/// start. All tables stay as they are when one can't be emptied.
QCoro::Task<> ResetDatabaseAndSettings();
QCoro::Task<> SaveLists(ServerLists lists);

// For the device's own server. None of these throws: they tell the operator what failed, and what is stored stays.

/// Takes the back ends that the server offers now, and its printers. False when there was no getting them.
QCoro::Task<bool> GetAvailableBackendTypes();
QCoro::Task<> SavePrinterInfo();
/// Copies the server's settings for all devices into ours.
QCoro::Task<> AssignApiSettingAsync();
QCoro::Task<std::optional<wire::AppSettingsModel>> GetAPISettings();
void SetAPISettings(const std::optional<wire::AppSettingsModel> &model);
/// That of the print service. One that the operator has set on the device stays.
void SetPackOnlineIPAddress(const QString &ofServer);
}
