/*
 * Defines plain data records for growing, picking and inspecting fruit. The masterdata rows are
 * flat and point at one another by integer ids, so a reader joins them, for instance from a row to
 * its block and on to its orchard. The harvest and live-data records nest instead and hold their
 * children in lists. Wrapper records put a hash beside one list, several lists or a single
 * settings record. A record is declared before those that hold it, an order the compiler needs.
 */
#pragma once

#include "server/api/ApiModels.h"
#include "server/records/BinMasterdata.h"
#include "server/records/MasterdataRows.h"

// Orchards: their blocks, rows, harvests and inspections, and the work done on them.
namespace api
{
/// How timesheets and harvest bins are filled in. The server spells the name so.
struct MasterdataApplciationSettings {
    // One set of settings, not a row: it has no id, and MasterdataApplicationSettingListModel
    // holds a single one.
    PLAIN_RECORD(MasterdataApplciationSettings, record::ExactNames)
    FIELD(bool, UsePickerBins)
    FIELD(bool, UseAreaGroupsAsBlocksForBins)
    FIELD(QString, BinCardPrefix)
    FIELD(int, BinNumberLength)
    FIELD(int, MaxStaffPerBin)
    FIELD(bool, UseUserDefinedRangesForBinCards)
    FIELD(int, PickerPayrollCodeLength)
    FIELD(bool, UseSubActivity)
};

// Both MasterdataActivityModel and MasterdataSubActivityModel point here through
// ActivityAreaLevelId, so dropping a level leaves dangling ids in two kinds of row.
struct MasterdataActivityAreaLevelModel {
    PLAIN_RECORD(MasterdataActivityAreaLevelModel, record::ExactNames)
    FIELD(int, ActivityAreaLevelId)
    FIELD(QString, ActivityAreaLevelDescription)
};

struct MasterdataActivityModel {
    PLAIN_RECORD(MasterdataActivityModel, record::ExactNames)
    FIELD(int, ActivityId)
    FIELD(QString, ActivityCode)
    FIELD(int, ActivityAreaLevelId)
    OPTIONAL_FIELD(int, AdditionalTimesheetFieldId)
};

// Has the fields of MasterdataBlockModel but for its own id and code. The two id ranges are
// separate, so AreaGroupId 5 and BlockId 5 are different things, and neither record names the
// other.
struct MasterdataAreaGroupModel {
    PLAIN_RECORD(MasterdataAreaGroupModel, record::ExactNames)
    FIELD(int, AreaGroupId)
    FIELD(QString, AreaGroupCode)
    FIELD(Decimal, SprayHectares)
    FIELD(Decimal, Swath)
    FIELD(Decimal, WeedSprayHectares)
    FIELD(int, OrchardId)
};

// MasterdataRowModel repeats both BlockId and OrchardId, so moving a block to another orchard
// means changing its rows too.
struct MasterdataBlockModel {
    PLAIN_RECORD(MasterdataBlockModel, record::ExactNames)
    FIELD(int, BlockId)
    FIELD(QString, BlockCode)
    FIELD(Decimal, SprayHectares)
    FIELD(Decimal, Swath)
    FIELD(Decimal, WeedSprayHectares)
    FIELD(int, OrchardId)
};

// Describes a run of cards by its start and end numbers, not by a count. BlockId alone is
// optional, so a run may name an orchard without a block.
struct MasterdataBinCardPrintModel {
    PLAIN_RECORD(MasterdataBinCardPrintModel, record::ExactNames)
    FIELD(int, OrchardId)
    OPTIONAL_FIELD(int, BlockId)
    FIELD(int, VarietyId)
    FIELD(int, BinTypeId)
    FIELD(int, StartNumber)
    FIELD(int, EndNumber)
    FIELD(int, PickId)
};

struct MasterdataEnglishMessageModel {
    PLAIN_RECORD(MasterdataEnglishMessageModel, record::ExactNames)
    FIELD(int, EnglishMessageId)
    FIELD(QString, EnglishMessageCode)
    FIELD(QString, EnglishMessageDescription)
};

// Finding a translation takes both EnglishMessageId and LanguageId. Nothing in the record stops
// two rows from having the same pair.
struct MasterdataEnglishMessageTranslationModel {
    PLAIN_RECORD(MasterdataEnglishMessageTranslationModel, record::ExactNames)
    FIELD(int, EnglishMessageTranslationId)
    FIELD(QString, TranslationMessage)
    FIELD(int, EnglishMessageId)
    FIELD(int, LanguageId)
};

// A slimmer block than MasterdataBlockModel, without the spray figures.
// MasterdataHarvestBinBlockVarietyModel pairs its BlockId with a variety.
struct MasterdataHarvestBinBlockModel {
    PLAIN_RECORD(MasterdataHarvestBinBlockModel, record::ExactNames)
    FIELD(int, BlockId)
    FIELD(QString, BlockCode)
    FIELD(int, OrchardId)
};

// One row per pairing: a block with three varieties takes three rows with the same BlockId, so
// neither id is a key on its own.
struct MasterdataHarvestBinBlockVarietyModel {
    PLAIN_RECORD(MasterdataHarvestBinBlockVarietyModel, record::ExactNames)
    FIELD(int, BlockId)
    FIELD(int, VarietyId)
};

struct MasterdataLanguageModel {
    PLAIN_RECORD(MasterdataLanguageModel, record::ExactNames)
    FIELD(int, LanguageId)
    FIELD(QString, LanguageName)
};

struct MasterdataOrchardGroupModel {
    PLAIN_RECORD(MasterdataOrchardGroupModel, record::ExactNames)
    FIELD(int, OrchardGroupId)
    FIELD(QString, OrchardGroupName)
};

// Keyed by OrchardId, whereas Orchard below has no such id and carries a Kpin, so the two can't be
// joined by OrchardId.
struct MasterdataOrchardModel {
    PLAIN_RECORD(MasterdataOrchardModel, record::ExactNames)
    FIELD(int, OrchardId)
    FIELD(QString, OrchardName)
    FIELD(QString, PinNumber)
};

struct MasterdataPayProfileModel {
    PLAIN_RECORD(MasterdataPayProfileModel, record::ExactNames)
    FIELD(int, PayProfileId)
    FIELD(QString, ProfileName)
    FIELD(int, ActivityId)
    FIELD(int, SubActivityId)
};

struct MasterdataPickModel {
    PLAIN_RECORD(MasterdataPickModel, record::ExactNames)
    FIELD(int, PickId)
    FIELD(QString, PickDescription)
};

// SubActivityId is optional, so treat a missing one as a case of its own when matching.
// RowComplete is stored apart from Quantity and isn't worked out from it here.
struct MasterdataRowActivityQuantityValidationModel {
    PLAIN_RECORD(MasterdataRowActivityQuantityValidationModel, record::ExactNames)
    FIELD(int, RowActivityQuantityValidationId)
    FIELD(int, RowId)
    FIELD(int, ActivityId)
    OPTIONAL_FIELD(int, SubActivityId)
    FIELD(int, Quantity)
    FIELD(bool, RowComplete)
};

// OrchardId can also be reached through BlockId, so it must agree with the block's own. Quantity
// validations refer to RowId, not to RowNumber.
struct MasterdataRowModel {
    PLAIN_RECORD(MasterdataRowModel, record::ExactNames)
    FIELD(int, RowId)
    FIELD(int, OrchardId)
    FIELD(int, BlockId)
    FIELD(int, RowNumber)
    FIELD(int, RowTotalTrees)
};

// Belongs to an activity through ActivityId yet carries its own ActivityAreaLevelId, so its level
// can differ from its parent's.
struct MasterdataSubActivityModel {
    PLAIN_RECORD(MasterdataSubActivityModel, record::ExactNames)
    FIELD(int, SubActivityId)
    FIELD(QString, SubActivityCode)
    FIELD(int, ActivityId)
    FIELD(int, ActivityAreaLevelId)
    OPTIONAL_FIELD(int, AdditionalTimesheetFieldId)
    FIELD(bool, CalculationMethodIsDiscretionaryAndLadder)
    FIELD(bool, ShowForTeamTimesheet)
};

struct MasterdataTeamModel {
    PLAIN_RECORD(MasterdataTeamModel, record::ExactNames)
    FIELD(int, TeamId)
    FIELD(QString, TeamName)
};

struct MasterdataVarietyModel {
    PLAIN_RECORD(MasterdataVarietyModel, record::ExactNames)
    FIELD(int, VarietyId)
    FIELD(QString, VarietyCode)
    FIELD(QString, VarietyDescription)
};

// Blocks is one string, as in InspectEventData, so it can't be joined to block rows by BlockId.
struct OrchardHazard {
    PLAIN_RECORD(OrchardHazard, record::ExactNames)
    FIELD(QString, Hazard)
    FIELD(QString, Severity)
    FIELD(QString, HazardDescriptionAndLoction)
    FIELD(QString, HazardControl)
    FIELD(QString, Blocks)
};

struct OrchardMap {
    PLAIN_RECORD(OrchardMap, record::ExactNames)
    FIELD(QString, OrchardMapFileName)
};

// SampleNumber is text, so leading zeros survive and 0042 differs from 42.
struct MaturityAreaSampleRequest {
    PLAIN_RECORD(MaturityAreaSampleRequest, record::ExactNames)
    FIELD(QString, MaturityAreaName)
    FIELD(QString, Variety)
    FIELD(QString, GrowingMethod)
    FIELD(QString, SampleNumber)
    FIELD(QString, SampleTypeDescription)
    FIELD(int, SampleSize)
    FIELD(QString, SampleComment)
    FIELD(QString, BlocksFruitDescription)
    FIELD(DateTime, CollectionDate)
    FIELD(QString, TestingServiceProvider)
    FIELD(DateTime, LastModifiedDateTime)
};

// Brings its hazards, maps and sample requests along, with no lookup by id. SortOrder is only
// data: whoever shows a list of orchards has to do the sorting.
struct Orchard {
    PLAIN_RECORD(Orchard, record::ExactNames)
    FIELD(QString, Kpin)
    FIELD(QString, OrchardName)
    FIELD(QString, OrchardAddress)
    FIELD(QString, PrimaryContactName)
    FIELD(QString, PrimaryContactPhone)
    FIELD(QString, OrchardGPSLocation)
    FIELD(QList<OrchardHazard>, OrchardHazards)
    FIELD(QList<OrchardMap>, OrchardMaps)
    FIELD(QList<MaturityAreaSampleRequest>, MaturityAreaSampleRequests)
    FIELD(QString, SiteAccessInformation)
    FIELD(QString, AccessRequirements)
    FIELD(QString, BioSecurityRequirements)
    FIELD(bool, OrchardHasDogsOnProperty)
    FIELD(int, SortOrder)
};

// Innermost of three levels: a grower holds maturity areas, and these hold bin lots. Cards are
// counted per lot, so a grower with lots of 40 and 25 cards reaches 65 only by adding them up.
struct HarvestBinLot {
    PLAIN_RECORD(HarvestBinLot, record::ExactNames)
    FIELD(QString, BinLotCode, "")
    FIELD(int, CardsPrinted)
    FIELD(QString, ProductionArea, "")
};

struct HarvestMaturityArea {
    PLAIN_RECORD(HarvestMaturityArea, record::ExactNames)
    FIELD(QString, MaturityAreaCode)
    FIELD(QList<HarvestBinLot>, BinLots)
};

struct HarvestGrower {
    PLAIN_RECORD(HarvestGrower, record::ExactNames)
    FIELD(QString, GrowerCode)
    FIELD(QList<HarvestMaturityArea>, MaturityAreas)
};

struct KPin {
    PLAIN_RECORD(KPin, record::ExactNames)
    FIELD(QString, KPinCode)
    FIELD(QString, KPinName)
    FIELD(QString, PrimaryContact)
    FIELD(QString, PrimaryContactEmail)
    FIELD(QString, OrchardAddress1)
    FIELD(QString, OrchardAddress2)
    FIELD(QString, City)
    FIELD(bool, ZovevaRadidar)
};

// District, KVHRegion and Variety have the same two fields but stay separate types, so a list of
// one can't be passed for another.
struct District {
    PLAIN_RECORD(District, record::ExactNames)
    FIELD(QString, Code)
    FIELD(QString, Description)
};

struct KVHRegion {
    PLAIN_RECORD(KVHRegion, record::ExactNames)
    FIELD(QString, Code)
    FIELD(QString, Description)
};

struct GrowerGroup {
    PLAIN_RECORD(GrowerGroup, record::ExactNames)
    FIELD(QString, GrowerGroupCode)
    FIELD(QString, GrowerGroupDescription)
};

struct Material {
    PLAIN_RECORD(Material, record::ExactNames)
    FIELD(QString, MaterialNumber)
    FIELD(QString, MaterialMnemonic)
};

struct Variety {
    PLAIN_RECORD(Variety, record::ExactNames)
    FIELD(QString, Code)
    FIELD(QString, Description)
};

// Puts all its lists under one Hash, whereas MasterdataListModel gives each kind of row its own.
struct MasterdataRadidarModel {
    PLAIN_RECORD(MasterdataRadidarModel, record::ExactNames)
    FIELD(QList<Brand>, Brands)
    FIELD(QList<Material>, Materials)
    FIELD(QList<GrowerGroup>, GrowerGroups)
    FIELD(QList<KVHRegion>, KVHRegions)
    FIELD(QList<District>, Districts)
    FIELD(QList<KPin>, KPins)
    FIELD(QList<Variety>, Varieties)
    FIELD(QString, ErrorMessage, "")
    FIELD(QString, Hash)
};

// Look at ErrorMessage before taking an empty Orchards to mean that there are none.
struct FruitSamplingLiveDataModel {
    PLAIN_RECORD(FruitSamplingLiveDataModel, record::ExactNames)
    FIELD(QList<Orchard>, Orchards)
    FIELD(QString, ErrorMessage, "")
    FIELD(QString, Hash)
};

// Both fields are optional, so check that QuorvelEventId is there before matching a completion to
// its InspectEventData.
struct QuorvelEventCompleted {
    PLAIN_RECORD(QuorvelEventCompleted, record::ExactNames)
    OPTIONAL_FIELD(QUuid, QuorvelEventId)
    OPTIONAL_FIELD(DateTime, Processed)
};

struct InspectEventData {
    PLAIN_RECORD(InspectEventData, record::ExactNames)
    FIELD(QUuid, QuorvelEventId)
    FIELD(int, QuorvelTypeValue)
    FIELD(DateTime, QuorvelEventDate)
    FIELD(QString, SampleNumber)
    FIELD(QString, Comment)
    FIELD(QString, Device)
    FIELD(QString, Hazard)
    FIELD(QString, Severity)
    FIELD(QString, KPIN)
    FIELD(QString, Blocks)
};

// Completions carry event ids, so match them by id rather than by their position in the list.
struct InspectEventDataResponse {
    PLAIN_RECORD(InspectEventDataResponse, record::ExactNames)
    FIELD(QString, ErrorMessage, "")
    FIELD(QList<QuorvelEventCompleted>, QuorvelEventCompletions)
};

using MasterdataActivityModelV1 = MasterdataActivityModel;

/// Rows of one kind with their hash.
template <class Row> struct MasterdataListModel {
    // Inside the template the bare name means the instance at hand, so the macro needs no row
    // type. Each alias below fixes Row and is a distinct type.
    PLAIN_RECORD(MasterdataListModel, record::ExactNames)
    FIELD(QString, Hash)
    FIELD(QList<Row>, Model)
};
using MasterdataActivityAreaLevelListModel = MasterdataListModel<MasterdataActivityAreaLevelModel>;
using MasterdataActivityListModel = MasterdataListModel<MasterdataActivityModelV1>;
using MasterdataAreaGroupListModel = MasterdataListModel<MasterdataAreaGroupModel>;
using MasterdataBinBlockListModel = MasterdataListModel<MasterdataHarvestBinBlockModel>;
using MasterdataBinBlockVarietyListModel = MasterdataListModel<MasterdataHarvestBinBlockVarietyModel>;
using MasterdataBinCardPrintListModel = MasterdataListModel<MasterdataBinCardPrintModel>;
using MasterdataBinTypeListModel = MasterdataListModel<MasterdataBinTypeModel>;
using MasterdataBlockListModel = MasterdataListModel<MasterdataBlockModel>;
using MasterdataEnglishMessageListModel = MasterdataListModel<MasterdataEnglishMessageModel>;
using MasterdataEnglishMessageTranslationListModel = MasterdataListModel<MasterdataEnglishMessageTranslationModel>;
using MasterdataLanguageListModel = MasterdataListModel<MasterdataLanguageModel>;
using MasterdataOrchardGroupListModel = MasterdataListModel<MasterdataOrchardGroupModel>;
using MasterdataOrchardListModel = MasterdataListModel<MasterdataOrchardModel>;
using MasterdataPayProfileListModel = MasterdataListModel<MasterdataPayProfileModel>;
using MasterdataPickListModel = MasterdataListModel<MasterdataPickModel>;
using MasterdataRowListModel = MasterdataListModel<MasterdataRowModel>;
using MasterdataSubActivityListModel = MasterdataListModel<MasterdataSubActivityModel>;
using MasterdataTeamListModel = MasterdataListModel<MasterdataTeamModel>;
using MasterdataVarietyListModel = MasterdataListModel<MasterdataVarietyModel>;

// Can't be an alias of the template, because its list is called Models: generic code that reads
// Model won't compile with it.
struct MasterdataRowActivityQuantityValidationListModel {
    PLAIN_RECORD(MasterdataRowActivityQuantityValidationListModel, record::ExactNames)
    FIELD(QString, Hash)
    FIELD(QList<MasterdataRowActivityQuantityValidationModel>, Models)
};

// Holds one settings record in spite of its name, so Model can't be looped over as in
// MasterdataListModel.
struct MasterdataApplicationSettingListModel {
    PLAIN_RECORD(MasterdataApplicationSettingListModel, record::ExactNames)
    FIELD(QString, Hash)
    FIELD(MasterdataApplciationSettings, Model)
};
}
