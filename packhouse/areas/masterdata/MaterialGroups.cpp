#include "packhouse/areas/masterdata/Masterdata.h"

using namespace practice;

// Every material group is kept in the first site's coolstore.

static const Route materialGroups(
    "GET", "/api/v4/MasterdataMaterialGroup", [](const Request &request, SampleData &data) {
        const auto sitesOf = [&](const MaterialGroup &group) {
            return Json::array(data.sites, [&](const Site &site) {
                return Json::object({{"coolstoreIntegrationID", group.integration}, {"materialGroupID", group.id},
                    {"siteCode", site.code}, {"description", site.name}, {"supplierCode", site.supplier},
                    {"isExternal", site.isExternal}});
            });
        };
        return masterdata(request,
            {
                {"materialGroups",
                    Json::array(data.materialGroups,
                        [&](const MaterialGroup &group) {
                            return Json::object({{"materialGroupID", group.id}, {"materialGroupCode", group.code},
                                {"produceID", data.produceOf(group).id}, {"palletTypeID", 1}, {"pickingGangID", 1},
                                {"truckingCompanyID", 1}, {"locationRoomID", data.rooms.front().id},
                                {"locationRowID", data.rooms.front().id * 100 + 1}});
                        })},
                {"coolstoreIntegrations",
                    Json::array(data.materialGroups,
                        [&](const MaterialGroup &group) {
                            const Produce produce = data.produceOf(group);
                            return Json::object({{"coolstoreIntegrationID", group.integration},
                                {"materialGroupID", group.id}, {"materialGroupCode", group.code},
                                {"produceID", produce.id}, {"produceCode", produce.code},
                                {"produceDescription", produce.name}, {"defaultSiteCode", data.sites.first().code},
                                {"defaultCoolstoreCode", data.sites.first().code}, {"psrInstructionSource", nullptr},
                                {"ruzSupplierID", 1}, {"ruzSupplierCode", "HFS"},
                                {"ruzSupplierDescription", "Harbour Fruit Supply"},
                                {"coolstoreProviderName", "Virelo"}});
                        })},
                {"produces",
                    Json::array(data.produces,
                        [](const Produce &produce) {
                            return Json::object({{"produceID", produce.id}, {"produceCode", produce.code},
                                {"produceDescription", produce.name}});
                        })},
                {"sites", forEachGroup(data, sitesOf)},
                {"printerGroups",
                    numbered(data.sites,
                        [](int id, const Site &site) {
                            return Json::object({{"printerGroupID", id}, {"description", site.name}});
                        })},
                {"storageMethods", storageMethods(data)},
            });
    });

static const Route globalSettings(
    "GET", "/api/v4/Masterdata/MasterGlobalQuorvelSettings", [](const Request &request, SampleData &data) {
        return masterdata(request,
            {
                {"globalSettingsList",
                    numbered(data.globalSettings.keys(),
                        [&](int id, const QString &key) {
                            return Json::object({{"id", id}, {"key_Name", key}, {"key_Value", data.globalSettings[key]},
                                {"concur_Time_Stamp", nullptr}});
                        })},
                {"locationMethodList", Json::array(QStringList())},
                {"methodOfSavingList", Json::array(QStringList())},
            });
    });
