#include "device/PasswordService.h"

#include "core/Dialogs.h"

QCoro::Task<std::optional<QString>> PasswordService::ShowPromptPassword()
{
    return Dialogs::instance().prompt({}, QStringLiteral("Credential Expired: Please login again "),
        DialogRequest::PasswordEntry, {}, QStringLiteral("Login"), QStringLiteral("Cancel"));
}
