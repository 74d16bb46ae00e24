#pragma once

#include "device/DeviceState.h"
#include "device/ProtectedStorage.h"
#include "packhouse/Packhouse.h"
#include "server/session/AppPermission.h"
#include "server/session/BOAppUser.h"
#include "settings/Settings.h"
#include "support/Finished.h"
#include "support/FreshDatabase.h"

#include <gtest/gtest.h>

/// What the device reports of its network.
inline void setOnline(bool isOnline)
{
    DeviceState::instance().setReported(isOnline ? DeviceState::Internet : DeviceState::None);
}

/// A device fresh from the box beside a practice packhouse of its own: first settings, an empty database that knows the
/// features there are, online, and nobody signed in.
struct PracticeDevice {
    FreshDatabase database;
    Packhouse packhouse;

    PracticeDevice();
    ~PracticeDevice();

    /// As the sign-in page does it; the packhouse tells who there is.
    CurrentAppUser signIn(const QString &userName);
};
