#pragma once

#include "database/Rows.h"
#include "server/session/BOAppUser.h"

/// Lets somebody who has signed in do so with this PIN. The client itself keeps none while its page doesn't ask for
/// one.
inline void keepPin(const QString &userName, const QString &pin)
{
    Rows<AppUser>().where(&AppUser::UserName, userName).set(&AppUser::Pin, BOAppUser::GetHashedPassword(pin));
}
