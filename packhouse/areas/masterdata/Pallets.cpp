#include "packhouse/areas/masterdata/Masterdata.h"

using namespace practice;

static const Route palletEnquiry(
    "GET", "/api/v4/MasterdataPalletEnquiry", [](const Request &request, SampleData &data) {
        const MaterialGroup &group = data.materialGroups.first();
        return masterdata(request,
            {
                {"fruitSizes",
                    numbered(data.fruitSizes,
                        [&](int id, const QString &size) {
                            return Json::object({{"fruitSizeID", id}, {"fruitSizeCode", size},
                                {"fruitSizeDescription", QString("Size %1").arg(size)},
                                {"fruitSizeBackColor", 0x202020 * id}, {"fruitSizeForeColor", id < 4 ? 0xFFFFFF : 0},
                                {"materialGroupID", group.id}, {"materialGroup", group.code}});
                        })},
                {"varieties",
                    numbered(data.varieties,
                        [&](int id, const Variety &variety) {
                            return Json::object({{"varietyID", id}, {"varietyCode", variety.code},
                                {"varietyDescription", variety.name}, {"varietyColor", variety.colour},
                                {"produceID", data.find(data.produces, &Produce::code, variety.produce)->id},
                                {"produce", variety.produce}});
                        })},
            });
    });

static const Route loadPreload(
    "GET", "/api/v4/MasterdataPalletLoadPreload", [](const Request &request, SampleData &data) {
        return masterdata(request,
            {{"suppliers", suppliers()}, {"productionFacilities", facilities(data)},
                {"truckCompaniesList", truckCompanies()}, {"loadoutProtocols", loadoutProtocols()},
                {"customerPalletBases", coded({{"E", "Euro P10"}, {"D", "Coles"}})}});
    });

static const Route palletTransfer(
    "GET", "/api/v4/MasterdataPalletTransfer", [](const Request &request, SampleData &data) {
        static const QList<Coded> coolstores{{"FARC", "Far Coolstore"}, {"PORT", "Port store"}};
        return masterdata(request,
            {{"suppliers", suppliers()}, {"productionFacilities", facilities(data)},
                {"truckCompaniesList", truckCompanies()}, {"loadoutProtocols", loadoutProtocols()},
                {"externalCoolstores", numbered(coolstores, [](int id, const Coded &coolstore) {
                     return Json::object({{"id", id}, {"code", coolstore.code}, {"description", coolstore.description},
                         {"isExternal", true}, {"supplierCode", "HGR"}});
                 })}});
    });

static const Route customEnvelopes(
    "GET", "/api/v4/MasterdataCustomEnvelope", [](const Request &request, SampleData &data) {
        QStringList groups;
        for (const MaterialGroup &group : data.materialGroups)
            groups << group.code;
        return masterdata(request,
            {
                {"materialGroups",
                    Json::array(data.materialGroups,
                        [](const MaterialGroup &group) {
                            return Json::object({{"id", group.id}, {"materialGroupCode", group.code},
                                {"requireChecklist", group.id == 1}});
                        })},
                {"coolstores",
                    numbered(data.sites,
                        [&](int id, const Site &site) {
                            return Json::object(
                                {{"coolstoreId", id}, {"coolstoreCode", site.code}, {"coolstoreDescription", site.name},
                                    {"isExternal", nullptr}, {"supplierCode", "HFS"}, {"materialGroupCodes", groups}});
                        })},
                {"truckingCompanies",
                    Json::array(QList<Coded>{{"KIRK", "Kirk & Daughters"}},
                        [](const Coded &company) {
                            return Json::object({{"truckingCompanyId", 2}, {"truckingCompanyCode", company.code},
                                {"truckingCompanyDescription", company.description}, {"brenmoCompanyCode", "B2"}});
                        })},
            });
    });

static const Route internalHolds(
    "GET", "/api/v4/Masterdata/MasterdataPalletInternalHolds", [](const Request &request, SampleData &) {
        static const QList<Coded> holds{{"SOFT", "Soft fruit"}, {"LABEL", "Wrong label"}, {"CLAIM", "Claim pending"}};
        return masterdata(request, {{"internalHolds", numbered(holds, [](int id, const Coded &hold) {
                                         return Json::object({{"id", id}, {"code", hold.code},
                                             {"description", hold.description}, {"isBlocked", id == 3}});
                                     })}});
    });
