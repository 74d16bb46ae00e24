#include "settings/SettingsUtils.h"

#include "core/BackendTypeEnum.h"
#include "core/dialogs/Dialogs.h"
#include "device/AudioService.h"
#include "settings/Settings.h"
#include "settings/StaffAccounts.h"

#include <QMetaEnum>

static void tellErrorSound()
{
    AudioService::setDefaultRingtone([] { return Settings::ErrorScanSound(); });
}
Q_CONSTRUCTOR_FUNCTION(tellErrorSound)

bool Utils::IsKiwiUser()
{
    const QString backend = Settings::BackendType().isEmpty() ? Settings::Module() : Settings::BackendType();
    const QMetaEnum names = QMetaEnum::fromType<BackendTypeEnum::Value>();
    for (const int system : {BackendTypeEnum::Tarsel, BackendTypeEnum::Radidar, BackendTypeEnum::International})
        if (backend.compare(QLatin1StringView(names.valueToKey(system)), Qt::CaseInsensitive) == 0)
            return true;
    return false;
}

bool Utils::IsOrvanesUser()
{
    return Settings::CurrentUser().UserName.toLower().contains(StaffAccounts::Maker);
}

bool Utils::IsOrvanes()
{
    return IsOrvanesUser() || Settings::CurrentUser().UserName.toLower() == StaffAccounts::NamedLogin;
}

void Utils::ShowSnackbar(const QString &message, bool isError)
{
    Dialogs::instance().showSnackbar(message);
    if (isError)
        AudioService::PlayDefaultRingtone();
}
