#include "features/connect/AboutViewModel.h"

#include "core/Constants.h"
#include "core/dialogs/Dialogs.h"
#include "database/Database.h"
#include "device/CrashLog.h"
#include "device/DeviceInfo.h"
#include "device/DeviceState.h"
#include "features/connect/PackageSource.h"
#include "settings/Settings.h"

#include <QDateTime>
#include <QFileInfo>
#include <QLocale>
#include <QMetaEnum>

namespace
{
constexpr int shownErrors = 25;

/// A number that means nothing shows as it is.
QString locationType()
{
    const int type = Settings::APIType();
    const char *name = QMetaEnum::fromType<Constants::eAPIType::Value>().valueToKey(type);
    return name ? QString::fromLatin1(name) : QString::number(type);
}

QString buildTime()
{
    const QFileInfo program(QCoreApplication::applicationFilePath());
    return program.lastModified().toString("yyyyMMdd.HHmm");
}
}

AboutViewModel::AboutViewModel()
{
    setLoggedInUser(Settings::CurrentUser().FullName);
    setAppName(QCoreApplication::applicationName());
    setPackageName(QFileInfo(QCoreApplication::applicationFilePath()).fileName());
    setVersionNumber(QCoreApplication::applicationVersion());
    setAPIVersionNo(Settings::APISettingsVersion());
    setBuildNumber(buildTime());
    setLocation(locationType());
    setOnSiteApiUrl(Settings::OnSiteAPIUrl());
    setModule(Settings::Module());
    setSite(Settings::SiteCode());
    setDeviceCultureInfo(QLocale().name().replace('_', '-'));
    setDatabaseVersion(QString::number(Database::count("PRAGMA user_version", {})));
    setBackendUrlVersionNo(Settings::BackendUrlVersion());
    setDeviceModel(DeviceInfo::current().model);
}

void AboutViewModel::ShowCrashLog_Clicked()
{
    if (!getIsCrashLogVisible())
        setCrashLogText(CrashLog::ReadForDisplay(shownErrors));
    setIsCrashLogVisible(!getIsCrashLogVisible());
}

void AboutViewModel::ClearCrashLog_Clicked()
{
    CrashLog::Clear();
    setCrashLogText(CrashLog::ReadForDisplay(shownErrors));
}

void AboutViewModel::CheckUpdates_Clicked()
{
    runAlone([this] { return OnCheckUpdates_ClickedCommand(); }, {.title = {}});
}

QCoro::Task<> AboutViewModel::OnCheckUpdates_ClickedCommand()
{
    Dialogs &dialogs = Dialogs::instance();
    if (!DeviceState::instance().isInternetAvailable()) {
        co_await dialogs.showError("Device Network", "No Internet access available", "OK");
        co_return;
    }
    if (PackageSource::Current() == PackageSource::InternalServer) {
        co_await dialogs.showMessage("Updated Managed by IT, please contact Administrator");
        co_return;
    }
    if (!co_await PackageSource::GetUpdates(getVersionNumber()))
        co_await dialogs.showMessage("The app is already up-to-date ");
}
