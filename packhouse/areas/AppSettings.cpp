/*
 * Answers three requests from the sample data and the list of permission names: the app settings
 * as keys and values, the back ends with their sites, and the permissions with readable titles.
 * The routes are open to Everyone and change nothing, so each answer shows the data as it stands
 * at that moment.
 */
#include "packhouse/PermissionNames.h"
#include "packhouse/Route.h"

#include <QRegularExpression>

using namespace practice;

// A device asks all this before anyone has signed in.

/// What a permission is called on the operators' screens.
static QString titleOf(const QString &permission)
{
    // These titles are not just the words of the name set apart. DiZide is listed because the rule
    // below would make it "Di Zide".
    static const QMap<QString, QString> titles{
        {"Enquiry", "Pallet Enquiry"},
        {"BinReceipts", "Bin Receipt"},
        {"Loadouts", "Preload"},
        {"LoadoutValidation", "Loadout"},
        {"ConditionCheck", "Condition Checking"},
        {"RadIdarIn", "Scan In"},
        {"RadIdarOut", "Scan Out"},
        {"RadIdarQuerry", "Sleeve Enquiry"},
        {"RadIdarMoveSleeve", "Move Sleeve"},
        {"RadIdarBinLocation", "Sleeve Location"},
        {"RadidarPrinting", "Sleeve Printing"},
        {"DiZide", "DiZide"},
        {"DeCube", "DeCube"},
    };
    static const QRegularExpression newWord("([a-z])([A-Z])");
    // Other names get a space wherever a small letter meets a capital, so PalletMoves becomes
    // "Pallet Moves"; capitals in a row stay together.
    return titles.value(permission, QString(permission).replace(newWord, "\\1 \\2"));
}

static const Route appSettings(
    "GET", "/api/v4/AppSettings",
    [](const Request &, SampleData &data) {
        return Json::object({
            {"settings",
                Json::array(data.appSettings.keys(),
                    [&](const QString &key) {
                        return Json::object({{"key", key}, {"value", data.appSettings[key]}});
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
        // Ids start again from 0 for each answer and follow the list, so a name inserted in the
        // middle of permissionNames() shifts the ids of those after it.
        int id = 0;
        return Json::array(permissionNames(), [&](const QString &name) {
            return Json::object({{"permissionId", id++}, {"permissionValue", name},
                {"permissionDescription", titleOf(name)}, {"permissionIcon", nullptr}});
        });
    },
    Route::Everyone);
