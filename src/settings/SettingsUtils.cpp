#include "settings/SettingsUtils.h"

#include "device/AudioService.h"
#include "settings/Settings.h"
#include "settings/StaffAccounts.h"

#include <QMetaEnum>

static void tellErrorSound()
{
    AudioService::setDefaultRingtone([] { return Settings::ErrorScanSound(); });
}
Q_CONSTRUCTOR_FUNCTION(tellErrorSound)

QString Utils::currentBackend()
{
    const QString backend = Settings::BackendType();
    return (backend.isEmpty() ? Settings::Module() : backend).toLower();
}

static bool isNameOf(BackendTypeEnum::Value system, const QString &name)
{
    const QLatin1StringView own(QMetaEnum::fromType<BackendTypeEnum::Value>().valueToKey(system));
    return name.compare(own, Qt::CaseInsensitive) == 0;
}

bool Utils::isBackend(BackendTypeEnum::Value system)
{
    return isNameOf(system, Settings::BackendType());
}

bool Utils::IsKiwiUser()
{
    const QString backend = currentBackend();
    return isNameOf(BackendTypeEnum::Tarsel, backend) || isNameOf(BackendTypeEnum::Radidar, backend)
        || isNameOf(BackendTypeEnum::International, backend);
}

bool Utils::isSomebodySignedIn()
{
    return !Settings::IsLoggedOut() && Settings::CurrentUser().Id >= 0;
}

bool Utils::IsOrvanesUser()
{
    return Settings::CurrentUser().UserName.toLower().contains(StaffAccounts::Maker);
}

bool Utils::IsOrvanes()
{
    return IsOrvanesUser() || Settings::CurrentUser().UserName.toLower() == StaffAccounts::NamedLogin;
}
