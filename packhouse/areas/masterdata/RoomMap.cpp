/*
 * Builds the lists of codes that one GET answers with, from the sample data, and hands them to
 * masterdata together with the request. Three helpers shape them: numbered gives a row its id,
 * ofEachGroup also brings in a material group, and coded takes bare code and description pairs.
 * Rows refer to one another by these ids and codes, so an id worked out here has to agree with the
 * order of the list it points into.
 */
#include "packhouse/areas/masterdata/Masterdata.h"

using namespace practice;

static const Route roomMap("GET", "/api/v4/MasterDataRoomMap", [](const Request &request, SampleData &data) {
    // Shared by the two lists whose rows have the same shape. It captures data by reference, which
    // holds because it is called before the handler returns.
    const auto grouped = [&](const QList<Coded> &items) {
        return ofEachGroup(data, items, [](int id, const Coded &item, const MaterialGroup &group) {
            // JSON keys are case-sensitive: this row says materialGroupId, while fruitGroups and
            // labellingIndicators say materialGroupID.
            return Json::object({{"id", id}, {"code", item.code}, {"description", item.description},
                {"materialGroupCode", group.code}, {"materialGroupId", group.id}});
        });
    };
    return masterdata(request,
        {
            {"varietyGrowMethods",
                numbered(data.varieties,
                    [&](int id, const Variety &variety) {
                        // The one growing method is CK with id 1, so varGM is the variety's code
                        // with CK behind it: BR becomes BRCK. The same pair stands in fruitGroups
                        // and has to change along with this one.
                        return Json::object({{"varGM", QString(variety.code + "CK")}, {"varietyCode", variety.code},
                            {"varietyDescription", variety.name}, {"growingMethodCode", "CK"},
                            {"growingMethodDescription", "Conventional"}, {"produceCode", variety.produce},
                            {"varietyID", id}, {"growingMethodID", 1},
                            {"produceID", idOf(data.produces, variety.produce)}});
                    })},
            {"stackingConfigurations", grouped(data.stackings)},
            {"packStyles", grouped(data.packStyles)},
            {"loadoutPriorities", coded({{"1", ""}, {"2", ""}, {"3", ""}})},
            {"storingCharacteristics", coded(data.storingCharacteristics)},
            {"maturityIndicators", coded(data.maturityIndicators)},
            {"productRestrictions",
                numbered(data.markets,
                    [](int id, const Coded &market) {
                        // A restriction is derived from a market, not stored: there is one for
                        // each market, under that market's id and code.
                        return Json::object({{"id", id}, {"code", market.code},
                            {"description", "Not for " + market.description}, {"typeCode", "MARKET"}, {"typeID", 1}});
                    })},
            {"fruitGroups",
                numbered(data.varieties,
                    [&](int id, const Variety &variety) {
                        // The pointer is used without a fallback, so the produce of every variety
                        // must have a material group in the data.
                        const MaterialGroup &group
                            = *findIn(data.materialGroups, &MaterialGroup::produce, variety.produce);
                        return Json::object({{"varietyCode", variety.code}, {"varietyDescription", variety.name},
                            {"fruitClassCode", "1"}, {"fruitClassDescription", "Class 1"}, {"growingMethodCode", "CK"},
                            {"growingMethodDescription", "Conventional"}, {"produceCode", variety.produce},
                            {"materialGroupCode", group.code}, {"varietyID", id}, {"fruitClassID", 1},
                            {"growingMethodID", 1}, {"produceID", idOf(data.produces, variety.produce)},
                            {"materialGroupID", group.id}});
                    })},
            {"brands", brands(data)},
            {"dryMatters",
                numbered(data.dryMatters,
                    [](int id, const Coded &matter) {
                        // vireloID is a second number for the same row, kept apart from id by an
                        // offset: row 1 has 31, row 2 has 32.
                        return Json::object({{"id", id}, {"vireloID", 30 + id}, {"code", matter.code},
                            {"description", matter.description}});
                    })},
            {"labellingIndicators",
                ofEachGroup(data, data.labellingIndicators,
                    [&](int id, const Coded &indicator, const MaterialGroup &group) {
                        // Every row names the first brand, whose id is 1 because ids count from 1.
                        // The list of brands must not be empty.
                        return Json::object({{"id", id}, {"code", indicator.code},
                            {"description", indicator.description}, {"materialGroupCode", group.code},
                            {"materialGroupID", group.id}, {"brandID", 1}, {"brandCode", data.brands.first().code}});
                    })},
            {"internalHolds",
                numbered(data.internalHolds,
                    [](int id, const InternalHold &hold) {
                        return Json::object({{"id", id}, {"code", hold.code}, {"description", hold.description}});
                    })},
        });
});
