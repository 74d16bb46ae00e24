#include "packhouse/areas/masterdata/Masterdata.h"

using namespace practice;

/// Codes that belong to a material group. Most lists for rework name its integration, and that as a text.
static Json inGroup(const Coded &item, const MaterialGroup &group)
{
    return Json::object({{"code", item.code}, {"description", item.description},
        {"materialGroupID", QString::number(group.integration)}});
}

static Json validBrands(const SampleData &data)
{
    return ofEachGroup(data, data.brands, [&](int, const Coded &brand, const MaterialGroup &group) {
        const QString marketer = data.marketers.first().code;
        return inGroup(brand, group)
            + Json::object({{"validbrand", brand.code + "1" + marketer}, {"fruitClass", "1"}, {"marketer", marketer}});
    });
}

static const Route rework("GET", "/api/v4/Masterdata/MasterdataRework", [](const Request &request, SampleData &data) {
    const auto grouped = [&](const QList<Coded> &items) {
        return ofEachGroup(
            data, items, [](int, const Coded &item, const MaterialGroup &group) { return inGroup(item, group); });
    };
    return masterdata(request,
        {
            {"packManufacturers",
                ofEachGroup(data, data.packMakers,
                    [](int id, const Coded &maker, const MaterialGroup &group) {
                        return Json::object({{"packManufacturerID", id}, {"packManufacturerCode", maker.code},
                            {"packManufacturerDescription", maker.description},
                            {"ruruvaziIntegrationID", group.integration}});
                    })},
            {"marketHolds", marketHolds(data)},
            {"marketers", grouped(data.marketers)},
            {"reworkTeams",
                Json::array(data.teams,
                    [&](const Team &team) {
                        return inGroup({team.code, team.name}, data.materialGroup(team.materialGroup))
                            + Json::object({{"coolstoreCode", team.site}});
                    })},
            {"brands", brands(data)},
            {"subBrands", grouped(data.subBrands)},
            {"validBrands", validBrands(data)},
            {"customerLabels", grouped(data.customerLabels)},
            {"packLabels", grouped(data.packLabels)},
            {"labelIndicators",
                ofEachGroup(data, data.labellingIndicators,
                    [&](int, const Coded &indicator, const MaterialGroup &group) {
                        return inGroup(indicator, group)
                            + Json::object({{"produceId", data.produceOf(group).id}, {"produceCode", group.produce}});
                    })},
            {"packIndicators", grouped(data.packIndicators)},
            {"trialPackIndicators", grouped(data.trialIndicators)},
            {"plants", grouped(data.plants)},
            {"conditioningIndicators", grouped(data.conditioningIndicators)},
            {"temperatureIndicators", grouped(data.temperatureIndicators)},
            {"fruitLossCodes",
                ofEachGroup(data, data.lossCodes,
                    [](int id, const Coded &loss, const MaterialGroup &group) {
                        return Json::object({{"lossCodeId", id}}) + inGroup(loss, group);
                    })},
            {"fruitLossReasons",
                ofEachGroup(data, data.lossReasons,
                    [](int, const Coded &reason, const MaterialGroup &group) {
                        return Json::object({{"category", reason.code}, {"description", reason.description},
                            {"materialGroupID", QString::number(group.integration)}});
                    })},
            {"palletBases",
                ofEachGroup(data, data.palletBases,
                    [](int id, const Coded &base, const MaterialGroup &group) {
                        return Json::object({{"id", id}, {"code", base.code}, {"description", base.description},
                            {"materialGroupID", group.id}, {"materialGroup", group.code}, {"colour", 0}});
                    })},
            {"packTransferReasons",
                ofEachGroup(data, data.packTransferReasons,
                    [](int id, const Coded &reason, const MaterialGroup &group) {
                        return Json::object({{"packTransferReasonId", id}, {"packTransferReasonCode", reason.code},
                            {"packTransferReasonDescription", reason.description},
                            {"materialGroupID", group.integration}});
                    })},
        });
});
