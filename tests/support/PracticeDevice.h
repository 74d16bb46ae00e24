#pragma once

#include "device/DeviceState.h"
#include "device/PasswordHash.h"
#include "device/ProtectedStorage.h"
#include "packhouse/Packhouse.h"
#include "server/session/AppPermission.h"
#include "server/session/BOAppUser.h"
#include "settings/Settings.h"
#include "support/Finished.h"
#include "support/FreshDatabase.h"

#include <gtest/gtest.h>

#include <map>

/// A device fresh from the box beside a practice packhouse of its own: first settings, an empty database that knows the
/// features there are, online, and nobody signed in.
struct PracticeDevice {
    FreshDatabase database;
    Packhouse packhouse;

    PracticeDevice()
    {
        PasswordHash::rounds = 100;
        ProtectedStorage::instance().setService(std::make_shared<KeyRing>());
        finished(ProtectedStorage::instance().open());
        DeviceState::instance().setReported(DeviceState::Internet);
        const Settings::Together together;
        Settings::ClearAllData();
        Settings::setOnSiteAPIUrl(packhouse.url().toString());
        Settings::setModule("Tarsel");
        Settings::setBackendType("Tarsel");
        Settings::setSiteCode("HARB");
        QList<AppPermission> permissions;
        for (const char *name : {"Enquiry", "Locations", "BinReceipts", "FruitSampling"}) {
            AppPermission permission;
            permission.AppPermisssionId = int(permissions.size()) + 1;
            permission.AppPermisssionName = QString::fromLatin1(name);
            permission.CanBeUsedOffline = permission.AppPermisssionName != "Enquiry";
            permissions << permission;
        }
        Database::insertAll(permissions);
        packhouse.data()->user("dora")->permissions << "FruitSampling"; // a tile without a page
    }

    ~PracticeDevice() { finishJobs(std::chrono::seconds(5)); }

    /// As the sign-in page does it; the packhouse tells who there is.
    CurrentAppUser signIn(const QString &userName)
    {
        const QString password = packhouse.data()->user(userName)->password;
        EXPECT_EQ(finished(BOAppUser::LogIn(userName, password)), QString::fromLatin1(""));
        const CurrentAppUser user = finished(BOAppUser::LoadAppUser(userName, password));
        Settings::setCurrentUser(user);
        return user;
    }

private:
    struct KeyRing : SecretService {
        std::map<QString, QString> secrets;
        QCoro::Task<Reading> read(QString name) override { co_return Reading{true, secrets[name]}; }
        QCoro::Task<bool> write(QString name, QString secret) override
        {
            secrets[name] = secret;
            co_return true;
        }
    };
};
