#pragma once

#include "settings/Settings.h"

/// While it lives no request leaves the device.
struct OutOfReach {
    const QString address = Settings::OnSiteAPIUrl();

    OutOfReach() { Settings::setOnSiteAPIUrl("http://127.0.0.1:1"); }
    ~OutOfReach() { Settings::setOnSiteAPIUrl(address); }
};
