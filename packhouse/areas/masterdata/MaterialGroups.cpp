#include "packhouse/areas/masterdata/Masterdata.h"

using namespace practice;

// Every material group is kept in the first site's coolstore, and its number is that of its integration as well.

static const Route materialGroups(
    "GET", "/api/v4/MasterdataMaterialGroup", [](const Request &request, SampleData &data) {
        const auto produceOf
            = [&](const MaterialGroup &group) { return *data.find(data.produces, &Produce::code, group.produce); };
        const auto sitesOf = [&](const MaterialGroup &group) {
            return Json::array(data.sites, [&](const Site &site) {
                return Json::object(
                    {{"coolstoreIntegrationID", group.id}, {"materialGroupID", group.id}, {"siteCode", site.code},
                        {"description", site.name}, {"supplierCode", "HFS"}, {"isExternal", false}});
            });
        };
        QByteArrayList sites;
        for (const MaterialGroup &group : data.materialGroups)
            sites << sitesOf(group).text().mid(1).chopped(1);
        return masterdata(request,
            {
                {"materialGroups",
                    Json::array(data.materialGroups,
                        [&](const MaterialGroup &group) {
                            return Json::object({{"materialGroupID", group.id}, {"materialGroupCode", group.code},
                                {"produceID", produceOf(group).id}, {"palletTypeID", 1}, {"pickingGangID", 1},
                                {"truckingCompanyID", 1}, {"locationRoomID", data.rooms.first().id},
                                {"locationRowID", 1}});
                        })},
                {"coolstoreIntegrations",
                    Json::array(data.materialGroups,
                        [&](const MaterialGroup &group) {
                            const Produce produce = produceOf(group);
                            return Json::object({{"coolstoreIntegrationID", group.id}, {"materialGroupID", group.id},
                                {"materialGroupCode", group.code}, {"produceID", produce.id},
                                {"produceCode", produce.code}, {"produceDescription", produce.name},
                                {"defaultSiteCode", data.sites.first().code},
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
                {"sites", Json::raw('[' + sites.join(',') + ']')},
                {"printerGroups",
                    numbered(data.sites,
                        [](int id, const Site &site) {
                            return Json::object({{"printerGroupID", id}, {"description", site.name}});
                        })},
                {"storageMethods", storageMethods()},
            });
    });

static const Route globalSettings(
    "GET", "/api/v4/Masterdata/MasterGlobalQuorvelSettings", [](const Request &request, SampleData &) {
        static const QList<std::pair<QString, QString>> settings{
            {"General_RetryFrequency", "30"},
            {"General_BatchCount", "10"},
            {"General_DefaultProduceID", "1"},
            {"General_DefaultMaterialGroupID", "1"},
            {"Location_LocationMethodId", "0"},
            {"Location_MathodOfSavingId", "5"},
            {"Misc_ShowBatteryStatus", "true"},
            {"Bin_BinTipType", "1"},
        };
        return masterdata(request,
            {
                {"globalSettingsList",
                    numbered(settings,
                        [](int id, const auto &setting) {
                            return Json::object({{"id", id}, {"key_Name", setting.first}, {"key_Value", setting.second},
                                {"concur_Time_Stamp", nullptr}});
                        })},
                {"locationMethodList", Json::array(QStringList())},
                {"methodOfSavingList", Json::array(QStringList())},
            });
    });
