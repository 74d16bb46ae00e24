#include "packhouse/areas/masterdata/Masterdata.h"

using namespace practice;

/// Codes that belong to a material group, whose number comes as a text.
static Json grouped(const QList<Coded> &items)
{
    return Json::array(items, [](const Coded &item) {
        return Json::object({{"code", item.code}, {"description", item.description}, {"materialGroupID", "1"}});
    });
}

static const Route rework("GET", "/api/v4/Masterdata/MasterdataRework", [](const Request &request, SampleData &data) {
    static const QList<Coded> lossCodes{{"ROT", "Rotten"}, {"SOFT", "Soft"}, {"SKIN", "Skin damage"}};
    static const QList<Coded> transferReasons{{"FILL", "Fills up a pallet"}, {"MIX", "Packed on the wrong pallet"}};
    return masterdata(request,
        {
            {"packManufacturers",
                Json::array(QList<Coded>{{"CART", "Cartons & Co"}},
                    [](const Coded &maker) {
                        return Json::object({{"packManufacturerID", 1}, {"packManufacturerCode", maker.code},
                            {"packManufacturerDescription", maker.description}, {"ruruvaziIntegrationID", 1}});
                    })},
            {"marketHolds", marketHolds()},
            {"marketers", grouped({{"HFM", "Harbour Fruit Marketing"}})},
            {"reworkTeams",
                Json::array(data.sites,
                    [](const Site &site) {
                        return Json::object(
                            {{"code", QString(site.code + "1")}, {"description", "Team of " + site.name},
                                {"coolstoreCode", site.code}, {"materialGroupID", "1"}});
                    })},
            {"brands", brands(data)},
            {"subBrands", grouped({{"KIDS", "For children"}})},
            {"validBrands",
                Json::array(data.brands,
                    [](const Brand &brand) {
                        return Json::object({{"validbrand", QString(brand.code + "1" + brand.marketer)},
                            {"code", brand.code}, {"fruitClass", "1"}, {"marketer", brand.marketer},
                            {"description", brand.name}, {"materialGroupID", "1"}});
                    })},
            {"customerLabels", grouped({{"PLAIN", "No customer label"}, {"SHOP", "Shop label"}})},
            {"packLabels", grouped({{"STD", "Standard label"}})},
            {"labelIndicators",
                Json::array(QList<Coded>{{"ORG", "Organic"}, {"CON", "Conventional"}},
                    [](const Coded &indicator) {
                        return Json::object({{"code", indicator.code}, {"description", indicator.description},
                            {"produceId", 1}, {"produceCode", "KIWI"}, {"materialGroupID", "1"}});
                    })},
            {"packIndicators", grouped({{"P", "Packed by hand"}})},
            {"trialPackIndicators", grouped({{"T1", "Shelf-life trial"}})},
            {"plants", grouped({{"PL1", "Main plant"}})},
            {"conditioningIndicators", grouped({{"C", "Conditioned"}})},
            {"temperatureIndicators", grouped({{"0", "Stored at 0 degrees"}})},
            {"fruitLossCodes",
                numbered(lossCodes,
                    [](int id, const Coded &loss) {
                        return Json::object({{"lossCodeId", id}, {"code", loss.code}, {"description", loss.description},
                            {"materialGroupID", "1"}});
                    })},
            {"fruitLossReasons",
                Json::array(QList<Coded>{{"REPACK", "Found while repacking"}},
                    [](const Coded &reason) {
                        return Json::object(
                            {{"category", reason.code}, {"description", reason.description}, {"materialGroupID", "1"}});
                    })},
            {"palletBases",
                numbered(QList<Coded>{{"E", "Euro P10"}, {"D", "Coles"}},
                    [](int id, const Coded &base) {
                        return Json::object({{"id", id}, {"code", base.code}, {"description", base.description},
                            {"materialGroupID", 1}, {"materialGroup", "ZOVEVA"}, {"colour", 0}});
                    })},
            {"packTransferReasons",
                numbered(transferReasons,
                    [](int id, const Coded &reason) {
                        return Json::object({{"packTransferReasonId", id}, {"packTransferReasonCode", reason.code},
                            {"packTransferReasonDescription", reason.description}, {"materialGroupID", 1}});
                    })},
        });
});

static const auto international = [](const Request &request, SampleData &) {
    return masterdata(request,
        {
            {"result", true},
            {"markets", coded({{"EU", "Europe"}, {"JP", "Japan"}})},
            {"repackTypes", coded({{"R", "Whole pallet"}, {"P", "Part of a pallet"}})},
            {"fruitLossReasons", coded({{"REPACK", "Found while repacking"}})},
            {"fruitLossCodes", coded({{"ROT", "Rotten"}, {"SOFT", "Soft"}})},
            {"sampleSizes", coded({{"50", ""}, {"100", ""}})},
            {"defectGroups", coded({{"", "Outside"}, {"", "Inside"}})},
            {"truckCompanies", coded({{"KIRK", "Kirk & Daughters"}})},
        });
};
static const Route donorRepack("GET", "/api/v4/Masterdata/MasterdataInternational", international);
static const Route loadouts("GET", "/api/v4/Masterdata/MasterdataInternationalLoadouts", international);

static const Route roomMap("GET", "/api/v4/MasterDataRoomMap", [](const Request &request, SampleData &data) {
    const MaterialGroup &group = data.materialGroups.first();
    const auto ofGroup = [&](const QList<Coded> &items) {
        return numbered(items, [&](int id, const Coded &item) {
            return Json::object({{"id", id}, {"code", item.code}, {"description", item.description},
                {"materialGroupCode", group.code}, {"materialGroupId", group.id}});
        });
    };
    QList<Coded> packTypes;
    for (const PackType &type : data.packTypes)
        packTypes << Coded{type.code, type.name};
    return masterdata(request,
        {
            {"varietyGrowMethods",
                numbered(data.varieties,
                    [&](int id, const Variety &variety) {
                        return Json::object({{"varGM", QString(variety.code + "CK")}, {"varietyCode", variety.code},
                            {"varietyDescription", variety.name}, {"growingMethodCode", "CK"},
                            {"growingMethodDescription", "Conventional"}, {"produceCode", variety.produce},
                            {"varietyID", id}, {"growingMethodID", 1},
                            {"produceID", idOf(data.produces, variety.produce)}});
                    })},
            {"stackingConfigurations", ofGroup({{"10H", "Ten high"}})},
            {"packStyles", ofGroup(packTypes)},
            {"loadoutPriorities", coded({{"1", ""}, {"2", ""}})},
            {"storingCharacteristics", coded({{"LONG", "Stores long"}, {"SHORT", "Sell first"}})},
            {"maturityIndicators", coded({{"M1", "Early"}, {"M2", "Main crop"}})},
            {"productRestrictions",
                numbered(QList<Coded>{{"EU", "Not for Europe"}},
                    [](int id, const Coded &restriction) {
                        return Json::object({{"id", id}, {"code", restriction.code},
                            {"description", restriction.description}, {"typeCode", "MARKET"}, {"typeID", 1}});
                    })},
            {"fruitGroups",
                numbered(data.varieties,
                    [&](int id, const Variety &variety) {
                        return Json::object({{"varietyCode", variety.code}, {"varietyDescription", variety.name},
                            {"fruitClassCode", "1"}, {"fruitClassDescription", "Class 1"}, {"growingMethodCode", "CK"},
                            {"growingMethodDescription", "Conventional"}, {"produceCode", variety.produce},
                            {"materialGroupCode", group.code}, {"varietyID", id}, {"fruitClassID", 1},
                            {"growingMethodID", 1}, {"produceID", idOf(data.produces, variety.produce)},
                            {"materialGroupID", group.id}});
                    })},
            {"brands", brands(data)},
            {"dryMatters",
                numbered(QList<Coded>{{"HIGH", "High"}, {"LOW", "Low"}},
                    [](int id, const Coded &matter) {
                        return Json::object({{"id", id}, {"vireloID", 30 + id}, {"code", matter.code},
                            {"description", matter.description}});
                    })},
            {"labellingIndicators",
                numbered(QList<Coded>{{"ORG", "Organic"}},
                    [&](int id, const Coded &indicator) {
                        return Json::object({{"id", id}, {"code", indicator.code},
                            {"description", indicator.description}, {"materialGroupCode", group.code},
                            {"materialGroupID", group.id}, {"brandID", 1}, {"brandCode", data.brands.first().code}});
                    })},
            {"internalHolds", coded({{"SOFT", "Soft fruit"}, {"LABEL", "Wrong label"}, {"CLAIM", "Claim pending"}})},
        });
});

// The logistics partner's store writes every value as a text.
static const Route partner("GET", "/api/v4/Masterdata/MasterdataBrenmo", [](const Request &request, SampleData &data) {
    const auto texts = [](const QList<Coded> &items, const char *code = "code",
                           const char *description = "description") {
        return numbered(items, [=](int id, const Coded &item) {
            return Json::object({{"id", QString::number(id)}, {code, item.code}, {description, item.description}});
        });
    };
    return masterdata(request,
        {
            {"coolstores",
                numbered(data.sites,
                    [](int id, const Site &site) {
                        return Json::object({{"id", QString::number(id)}, {"coolstoreIntegrationID", "1"},
                            {"materialGroupID", "1"}, {"site", site.code}, {"description", site.name}});
                    })},
            {"produces", texts({{"N/A", "Not applicable"}, {"KIWI", "Kiwifruit"}})},
            {"rooms", texts({{"BR1", "Partner's room 1"}})},
            {"rows",
                numbered(QStringList{"A", "B"},
                    [](int id, const QString &code) {
                        return Json::object({{"id", QString::number(id)}, {"rowCode", code}, {"locationRoomID", "1"},
                            {"useLevels", id == 1 ? "1" : "0"}, {"level1", "L"}, {"level2", "M"}, {"level3", "H"},
                            {"usePositions", "True"}, {"maxPositions", "12"}});
                    })},
            {"facilities", texts({{"BF1", "Partner's dock"}}, "brenmoFacilityCode", "brenmoFacilityDescription")},
        });
});
