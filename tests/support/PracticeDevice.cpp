#include "support/PracticeDevice.h"

#include "device/PasswordHash.h"
#include "support/Kills.h"
#include "support/Messages.h"

#include <map>

namespace
{
struct KeyRing : SecretService {
    std::map<QString, QString> secrets;
    QCoro::Task<Reading> read(QString name) override { co_return Reading{true, secrets[name]}; }
    QCoro::Task<bool> write(QString name, QString secret) override
    {
        secrets[name] = secret;
        co_return true;
    }
};

void unpack(const QString &packhouseUrl)
{
    const Settings::Together together;
    Settings::ClearAllData();
    Settings::setOnSiteAPIUrl(packhouseUrl);
    Settings::setModule("Tarsel");
    Settings::setBackendType("Tarsel");
    Settings::setSiteCode("HARB");
    QList<AppPermission> permissions;
    for (const char *name : {"Enquiry", "Locations", "BinReceipts", "FruitSampling"}) {
        AppPermission permission;
        permission.AppPermisssionId = int(permissions.size()) + 1;
        permission.AppPermisssionName = name;
        permission.CanBeUsedOffline = permission.AppPermisssionName != "Enquiry";
        permissions << permission;
    }
    Database::insertAll(permissions);
}
}

PracticeDevice::PracticeDevice()
{
    PasswordHash::rounds = 100;
    ProtectedStorage::instance().setService(std::make_shared<KeyRing>());
    finished(ProtectedStorage::instance().open());
    DeviceState::instance().setReported(DeviceState::Internet);
    packhouse.data()->user("dora")->permissions << "FruitSampling"; // a tile without a page
    if (kills::folder().isEmpty()) {
        unpack(packhouse.url().toString());
        return;
    }
    // A client that is being killed goes on with what its life before has left.
    database.path = kills::folder() + "/client.db3";
    Database::open(database.path);
    if (Settings::OnSiteAPIUrl() != kills::packhouseUrl())
        unpack(kills::packhouseUrl());
}

PracticeDevice::~PracticeDevice()
{
    finishJobs(std::chrono::seconds(30));
}

CurrentAppUser PracticeDevice::signIn(const QString &userName)
{
    const QString password = packhouse.data()->user(userName)->password;
    EXPECT_EQ(finished(BOAppUser::LogIn(userName, password)), QString(""));
    const CurrentAppUser user = finished(BOAppUser::LoadAppUser(userName, password));
    Settings::setCurrentUser(user);
    return user;
}
