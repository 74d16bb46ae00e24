#pragma once

#include "settings/Settings.h"

namespace Utils
{
/// The system and the site that requests go to, as the sign-in page names them: "Tarsel HARB". What was made for one is
/// sent to no other.
inline QString currentSystem()
{
    return Settings::Module() + ' ' + Settings::SiteCode();
}
}
