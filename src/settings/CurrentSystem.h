#pragma once

#include "settings/Settings.h"
#include "settings/SettingsUtils.h"

namespace Utils
{
/// The system and the site that requests go to, as the sign-in page names them: "Tarsel HARB". What was made for one is
/// sent to no other.
inline QString currentSystem()
{
    return Settings::Module() + ' ' + Settings::SiteCode();
}

/// The site that the operator has chosen on the home page, or an empty text, which is sent, too. Only the packhouse's
/// own system has that choice: in another one the setting is still that of whoever worked there.
inline QString ownSite()
{
    return isBackend(BackendTypeEnum::Tarsel) ? Settings::StickyInternalSite() : QString("");
}

/// Whether it was made for another one than the present. What an earlier version has left names none, and is no
/// other's.
inline bool isOfOtherSystem(const QString &system)
{
    return !system.isEmpty() && system != currentSystem();
}
}
