#include "packhouse/areas/quality/Quality.h"
#include "packhouse/areas/masterdata/Masterdata.h"

using namespace practice;

static const QList<Coded> defects{{"ROT", "Rot"}, {"SOFT", "Soft"}, {"SCAR", "Scar"}, {"BUG", "Insect"}};

namespace
{
struct DefectGroup {
    int sampleType;
    const char *name;
};
struct DefectInGroup {
    int group;
    const char *defect;
};
struct SampleSize {
    int sampleType;
    const char *fruit;
};

const QList<DefectGroup> defectGroups{{1, "Outside"}, {1, "Inside"}, {2, "Storage faults"}, {3, "Skin"}};
const QList<DefectInGroup> defectsInGroups{
    {1, "SCAR"}, {1, "BUG"}, {1, "ROT"}, {2, "ROT"}, {2, "SOFT"}, {3, "ROT"}, {3, "SOFT"}, {4, "SCAR"}};
const QList<SampleSize> sampleSizes{{1, "50"}, {1, "100"}, {1, "200"}, {2, "300"}, {2, "600"}, {3, "30"}};
const QStringList samplingTypes{"Packing", "Reject analysis", "Bin sample"};
}

static const Route conditionCheck(
    "GET", "/api/v4/Masterdata/MasterdataConditionChecking", [](const Request &request, SampleData &data) {
        return masterdata(request,
            {
                {"marketHolds", marketHolds(data)},
                {"qcPins",
                    numbered(qualityCheckers(),
                        [](int id, const Coded &person) {
                            return Json::object(
                                {{"qcPinID", id}, {"qcName", person.description}, {"qcPinNo", person.code}});
                        })},
                {"defectGroups",
                    numbered(defectGroups,
                        [](int id, const DefectGroup &group) {
                            return Json::object({{"defectGroupID", id}, {"sampleTypeID", group.sampleType},
                                {"description", group.name}, {"defectGroupSortOrder", id}});
                        })},
                {"defects",
                    numbered(defects,
                        [](int id, const Coded &defect) {
                            return Json::object(
                                {{"defectID", id}, {"description", defect.description}, {"rowOrder", id}});
                        })},
                {"defectToDefectGroups",
                    numbered(defectsInGroups,
                        [](int id, const DefectInGroup &link) {
                            return Json::object({{"defectToDefectGroupID", id},
                                {"sampleTypeID", defectGroups[link.group - 1].sampleType},
                                {"defectGroupID", link.group}, {"defectID", idOf(defects, link.defect)},
                                {"defectSortOrder", id}});
                        })},
                {"sampleSizes",
                    numbered(sampleSizes,
                        [](int id, const SampleSize &size) {
                            return Json::object({{"sampleSizeID", id}, {"sampleTypeID", size.sampleType},
                                {"description", size.fruit}, {"fruitClass", 1}});
                        })},
                {"sampleTypeGroups",
                    numbered(QStringList{"Storage", "Packing"},
                        [](int id, const QString &name) {
                            return Json::object(
                                {{"sampleTypeGroupID", id}, {"sampleTypeGroupName", name}, {"rowOrder", id}});
                        })},
                {"sampleTypes",
                    numbered(QStringList{"Condition check", "Second check", "Line check"},
                        [](int id, const QString &name) {
                            return Json::object(
                                {{"sampleTypeID", id}, {"sampleTypeGroupID", id < 3 ? 1 : 2}, {"description", name},
                                    {"showDonorPallet", id == 1}, {"allowUserToAlterPassFailResult", true}});
                        })},
                {"sampleTeams",
                    numbered(QStringList{"Early shift", "Late shift"},
                        [](int id, const QString &name) {
                            return Json::object(
                                {{"sampleTeamID", QString("22000000-0000-4000-8000-00000000000%1").arg(id)},
                                    {"teamName", name}, {"rowOrder", id}});
                        })},
            });
    });

static QStringList packTypesOf(const SampleData &data)
{
    QStringList types;
    for (const Material &material : data.materials)
        types << material.packType;
    types.removeDuplicates();
    return types;
}

static const Route sampling("GET", "/api/v4/Masterdata/MasterQMSampling", [](const Request &request, SampleData &data) {
    return masterdata(request,
        {
            {"headers",
                Json::array(QStringList{"1.0"},
                    [&](const QString &version) {
                        return Json::object({{"masterDataVersion", 3}, {"masterDataDate", "2024-02-07T00:00:00"},
                            {"appVersion", version}, {"createdDateTime", "2024-02-07T06:30:00"},
                            {"currentFacilityId", 1}, {"facilityCode", data.sites.first().code},
                            {"facilityName", data.sites.first().name}, {"cckHandheldC1SampleTypeId", "1"},
                            {"cckHandheldC2SampleTypeId", "2"}});
                    })},
            {"sampleTypes",
                numbered(samplingTypes,
                    [](int id, const QString &name) {
                        return Json::object({{"sampleTypeId", id}, {"sampleTypeDescription", name},
                            {"sampleTypeGroupId", 1}, {"sampleTypeGroupDescription", "Packing"},
                            {"sampleTypeUIId", name == "Bin sample" ? 5 : id + 1}, {"sampleTypeUIDescription", name},
                            {"systemDataProviderId", 1}, {"systemDataProviderName", "Virelo"},
                            {"dataProviderDllKeyId", 1}, {"seasonId", 24}, {"seasonCode", "2024"},
                            {"requirePhytoBatchCode", false}, {"showDonorPallet", false},
                            {"allowUserToAlterPassFailResult", true}, {"packrunListTypeId", 1},
                            {"showPackNumber", true}, {"requireMobileAppToBeOnline", false}, {"showSampleWeight", true},
                            {"pickGangFieldOption", 1}, {"roomFieldOption", 0}});
                    })},
            {"ruleSets",
                numbered(samplingTypes,
                    [](int id, const QString &name) {
                        return Json::object({{"sampleTypeId", id}, {"sampleTypeDescription", name},
                            {"sampleTypeRuleSetId", 10 + id}, {"sampleTypeRuleSetDescription", "Standard"},
                            {"defaultSampleSize", 50}, {"isPhytoRuleSet", false}, {"requiredSampleSize", 50}});
                    })},
            {"defects",
                numbered(defects,
                    [](int id, const Coded &defect) {
                        return Json::object({{"defectGroupId", 1}, {"defectGroupDescription", "All"},
                            {"sampleTypeId", 1}, {"sampleTypeDescription", "Packing"}, {"groupSortOrder", 1},
                            {"dynamicList", 0}, {"excludeFromSummary", false}, {"defectId", id},
                            {"defectDescription", defect.description}, {"defectSortOrder", id},
                            {"isPest", defect.code == "BUG"}, {"displayTypeKey", 1}});
                    })},
            {"qcPins",
                numbered(QStringList{"Quentin", "Quinn"},
                    [](int id, const QString &name) {
                        return Json::object({{"qualityControlUserId", id}, {"qcName", name},
                            {"isZeriraQualified", id == 1}, {"zapid", nullptr}, {"barcode", QString("QC%1").arg(id)},
                            {"appUserId", id}, {"facilityId", 1}});
                    })},
            {"growerMAs",
                numbered(data.growers,
                    [](int id, const Grower &grower) {
                        return Json::object({{"systemDataProviderId", 1}, {"growerId", id}, {"growerCode", grower.code},
                            {"growerName", grower.name}, {"maturityAreaId", id}, {"maturityCode", grower.maturityArea},
                            {"maturityDescription", grower.maturityArea}, {"varietyId", 1}, {"varietyCode", "HW"},
                            {"growerMACode", QString(grower.code + grower.maturityArea)}});
                    })},
            {"packruns",
                numbered(data.packruns,
                    [&](int id, const Packrun &packrun) {
                        const Grower &grower = data.growerOf(packrun.code);
                        return Json::object({{"packrun", packrun.code}, {"growerCode", grower.code},
                            {"growerName", grower.name}, {"maturityArea", grower.maturityArea}, {"fruitClass", "1"},
                            {"variety", "HW"}, {"growMethod", "CK"}, {"packhouse", "HILL"},
                            {"currentBatch", packrun.code.right(1)}, {"isCurrentPackrun", id == 1},
                            {"systemDataProviderId", 1}, {"systemDataProviderName", "Virelo"}});
                    })},
            {"graders",
                numbered(data.sites,
                    [](int id, const Site &site) {
                        return Json::object(
                            {{"graderId", QString("00000000-0000-4000-8000-%1").arg(id, 12, 10, QLatin1Char('0'))},
                                {"graderCode", QString("GR%1").arg(id)},
                                {"graderDescription", "Grader of " + site.name}, {"facilityId", id}});
                    })},
            {"lookupTypes",
                numbered(QStringList{"Morning", "Evening"},
                    [](int id, const QString &name) {
                        return Json::object({{"systemDataProviderId", 1}, {"lookupTypeItemID", id},
                            {"lookupTypeItemCode", QString(name.left(1))}, {"lookupTypeItemDescription", name},
                            {"lookupTypeID", 1}, {"lookupTypeName", "Shift"}});
                    })},
            {"rooms",
                Json::array(data.rooms,
                    [](const Room &room) {
                        return Json::object({{"roomCode", room.code}, {"roomDescription", room.name}});
                    })},
            {"fruitClasses",
                numbered(QStringList{"1", "2"},
                    [](int id, const QString &code) {
                        return Json::object({{"fruitClassId", id}, {"fruitClassCode", code},
                            {"fruitClassDescription", "Class " + code}, {"systemDataProviderId", 1}});
                    })},
            {"fruitSizes",
                numbered(data.fruitSizes,
                    [](int id, const QString &size) {
                        return Json::object({{"fruitSizeId", id}, {"fruitSizeCode", size},
                            {"fruitSizeBackgroundColorInt", 0x202020 * id}, {"fruitSizeForegroundColorInt", 0xFFFFFF},
                            {"systemDataProviderId", 1}});
                    })},
            {"packTypes",
                numbered(packTypesOf(data),
                    [](int id, const QString &type) {
                        return Json::object(
                            {{"packTypeId", id}, {"packTypeCode", type}, {"packTypeDescription", type}});
                    })},
        });
});
