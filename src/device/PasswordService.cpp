#include "device/PasswordService.h"

#include "core/dialogs/Dialogs.h"

QCoro::Task<std::optional<QString>> PasswordService::ShowPromptPassword()
{
    return Dialogs::instance().prompt(
        {}, "Credential Expired: Please login again ", DialogRequest::PasswordEntry, {}, "Login", "Cancel");
}
