#include "packhouse/PermissionNames.h"
#include "packhouse/Route.h"

using namespace practice;

// A device asks all this before anyone has signed in.

static const Route appSettings(
    "GET", "/api/v4/AppSettings",
    [](const Request &, SampleData &) {
        return Json::object({
            {"settings",
                Json::array(QStringList{"APISettingsVersion"},
                    [](const QString &key) {
                        return Json::object({{"key", key}, {"value", "1"}});
                    })},
            {"errorMessage", ""},
            {"apiVersion", Json::object({{"apiVersion", "4.0"}, {"minMobileVersion", "1.0.0.0"}})},
        });
    },
    Route::Everyone);

static const Route backends(
    "GET", "/api/v4/AppSettings/AvailableBackendTypes",
    [](const Request &, SampleData &data) {
        return Json::array(data.backends, [](const Backend &backend) {
            return Json::object({{"name", backend.name},
                {"sites", Json::array(backend.sites, [](const QString &site) {
                     return Json::object({{"site", site}, {"url", nullptr}, {"offSite", nullptr}});
                 })}});
        });
    },
    Route::Everyone);

static const Route permissions(
    "GET", "/api/v4/AppSettings/PermissionList",
    [](const Request &, SampleData &) {
        int id = 0;
        return Json::array(permissionNames(), [&](const QString &name) {
            return Json::object({{"permissionId", id++}, {"permissionValue", name}, {"permissionDescription", name},
                {"permissionIcon", nullptr}});
        });
    },
    Route::Everyone);
