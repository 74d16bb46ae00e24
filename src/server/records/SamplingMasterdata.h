/*
 * Holds what a sampling page has to choose from as one set, with a flat list for each kind of row
 * in MasterdataQMSamplingModel. Rows aren't nested but refer to each other by id: rule sets and
 * defects, for instance, point to their sample type through SampleTypeId, and the reader has to
 * join them. Several kinds of row also bear SystemDataProviderId, so rows of different providers
 * can stand in one list.
 */
#pragma once

#include "core/records/Record.h"

// Reference data of one site for fruit-quality sampling.
namespace wire
{
/// What the data was made for.
struct QMHeader {
    // The two Cck sample type ids are text, while QMSampleType::SampleTypeId is an int; convert
    // before comparing them.
    PLAIN_RECORD(QMHeader)
    FIELD(int, MasterDataVersion)
    FIELD(DateTime, MasterDataDate)
    FIELD(QString, AppVersion)
    FIELD(DateTime, CreatedDateTime)
    FIELD(int, CurrentFacilityId)
    FIELD(QString, FacilityCode)
    FIELD(QString, FacilityName)
    FIELD(QString, CckHandheldC1SampleTypeId)
    FIELD(QString, CckHandheldC2SampleTypeId)
};

/// A kind of sample, and what its page shows.
struct QMSampleType {
    // The Show and Require fields are plain switches, but PickGangFieldOption and RoomFieldOption
    // are ints and can tell more than on from off, so don't treat them as bools.
    PLAIN_RECORD(QMSampleType)
    FIELD(int, SampleTypeId)
    FIELD(QString, SampleTypeDescription)
    FIELD(int, SampleTypeGroupId)
    FIELD(QString, SampleTypeGroupDescription)
    FIELD(int, SampleTypeUIId)
    FIELD(QString, SampleTypeUIDescription)
    FIELD(int, SystemDataProviderId)
    FIELD(QString, SystemDataProviderName)
    FIELD(int, DataProviderDllKeyId)
    FIELD(int, SeasonId)
    FIELD(QString, SeasonCode)
    FIELD(bool, RequirePhytoBatchCode)
    FIELD(bool, ShowDonorPallet)
    FIELD(bool, AllowUserToAlterPassFailResult)
    FIELD(int, PackrunListTypeId)
    FIELD(bool, ShowPackNumber)
    FIELD(bool, RequireMobileAppToBeOnline)
    FIELD(bool, ShowSampleWeight)
    FIELD(int, PickGangFieldOption)
    FIELD(int, RoomFieldOption)
};

// One sample type can have several of these. DefaultSampleSize and RequiredSampleSize are
// independent, and nothing here keeps the default from being the smaller.
struct QMRuleSet {
    PLAIN_RECORD(QMRuleSet)
    FIELD(int, SampleTypeId)
    FIELD(QString, SampleTypeDescription)
    FIELD(int, SampleTypeRuleSetId)
    FIELD(QString, SampleTypeRuleSetDescription)
    FIELD(int, DefaultSampleSize)
    FIELD(bool, IsPhytoRuleSet)
    FIELD(int, RequiredSampleSize)
};

// The group is repeated in each of its defects. For display, sort by GroupSortOrder and then by
// DefectSortOrder: defect 9 of group 1 comes before defect 1 of group 2. A row also binds the
// defect to a sample type, so filter by that first.
struct QMDefect {
    PLAIN_RECORD(QMDefect)
    FIELD(int, DefectGroupId)
    FIELD(QString, DefectGroupDescription)
    FIELD(int, SampleTypeId)
    FIELD(QString, SampleTypeDescription)
    FIELD(int, GroupSortOrder)
    FIELD(int, DynamicList)
    FIELD(bool, ExcludeFromSummary)
    FIELD(int, DefectId)
    FIELD(QString, DefectDescription)
    FIELD(int, DefectSortOrder)
    FIELD(bool, IsPest)
    FIELD(int, DisplayTypeKey)
};

/// A person who checks quality.
struct QMQCPin {
    // QualityControlUserId and AppUserId are different ids of the same int type and easy to
    // confuse. Barcode is text, which keeps leading zeros.
    PLAIN_RECORD(QMQCPin)
    FIELD(int, QualityControlUserId)
    FIELD(QString, QcName)
    FIELD(bool, IsZeriraQualified)
    FIELD(QString, Zapid)
    FIELD(QString, Barcode)
    FIELD(int, AppUserId)
    FIELD(int, FacilityId)
};

// Joins a grower to a maturity area and a variety, so the same GrowerId can occur in many rows.
struct QMGrowerMA {
    PLAIN_RECORD(QMGrowerMA)
    FIELD(int, SystemDataProviderId)
    FIELD(int, GrowerId)
    FIELD(QString, GrowerCode)
    FIELD(QString, GrowerName)
    FIELD(int, MaturityAreaId)
    FIELD(QString, MaturityCode)
    FIELD(QString, MaturityDescription)
    FIELD(int, VarietyId)
    FIELD(QString, VarietyCode)
    FIELD(QString, GrowerMACode)
};

// Has no numeric id and is known by the text in Packrun. The current one is found by its flag, and
// nothing here ensures that there is just one.
struct QMPackrun {
    PLAIN_RECORD(QMPackrun)
    FIELD(QString, Packrun)
    FIELD(QString, GrowerCode)
    FIELD(QString, GrowerName)
    FIELD(QString, MaturityArea)
    FIELD(QString, FruitClass)
    FIELD(QString, Variety)
    FIELD(QString, GrowMethod)
    FIELD(QString, Packhouse)
    FIELD(QString, CurrentBatch)
    FIELD(bool, IsCurrentPackrun)
    FIELD(int, SystemDataProviderId)
    FIELD(QString, SystemDataProviderName)
};

// The key is a QUuid, where sample types, defects and growers use ints.
struct QMGrader {
    PLAIN_RECORD(QMGrader)
    FIELD(QUuid, GraderId)
    FIELD(QString, GraderCode)
    FIELD(QString, GraderDescription)
    FIELD(int, FacilityId)
};

/// One item of one of several lists.
struct QMLookupType {
    // Filter by LookupTypeID before offering items, or entries of unrelated lists get mixed.
    PLAIN_RECORD(QMLookupType)
    FIELD(int, SystemDataProviderId)
    FIELD(int, LookupTypeItemID)
    FIELD(QString, LookupTypeItemCode)
    FIELD(QString, LookupTypeItemDescription)
    FIELD(int, LookupTypeID)
    FIELD(QString, LookupTypeName)
};

// With neither id nor provider, RoomCode is all there is to refer to a room by.
struct QMRoom {
    PLAIN_RECORD(QMRoom)
    FIELD(QString, RoomCode)
    FIELD(QString, RoomDescription)
};

struct QMFruitClass {
    PLAIN_RECORD(QMFruitClass)
    FIELD(int, FruitClassId)
    FIELD(QString, FruitClassCode)
    FIELD(QString, FruitClassDescription)
    FIELD(int, SystemDataProviderId)
};

// Colours travel as plain ints, to be turned into a colour by whoever draws them.
struct QMFruitSize {
    PLAIN_RECORD(QMFruitSize)
    FIELD(int, FruitSizeId)
    FIELD(QString, FruitSizeCode)
    FIELD(int, FruitSizeBackgroundColorInt)
    FIELD(int, FruitSizeForegroundColorInt)
    FIELD(int, SystemDataProviderId)
};

// Unlike fruit classes and sizes, pack types name no provider and can't be filtered by one.
struct QMPackType {
    PLAIN_RECORD(QMPackType)
    FIELD(int, PackTypeId)
    FIELD(QString, PackTypeCode)
    FIELD(QString, PackTypeDescription)
};

// Headers is a list, so make sure it isn't empty before taking the first.
struct MasterdataQMSamplingModel {
    PLAIN_RECORD(MasterdataQMSamplingModel)
    LIST_FIELD(wire::QMHeader, Headers)
    LIST_FIELD(wire::QMSampleType, SampleTypes)
    LIST_FIELD(wire::QMRuleSet, RuleSets)
    LIST_FIELD(wire::QMDefect, Defects)
    LIST_FIELD(wire::QMQCPin, QcPins)
    LIST_FIELD(wire::QMGrowerMA, GrowerMAs)
    LIST_FIELD(wire::QMPackrun, Packruns)
    LIST_FIELD(wire::QMGrader, Graders)
    LIST_FIELD(wire::QMLookupType, LookupTypes)
    LIST_FIELD(wire::QMRoom, Rooms)
    LIST_FIELD(wire::QMFruitClass, FruitClasses)
    LIST_FIELD(wire::QMFruitSize, FruitSizes)
    LIST_FIELD(wire::QMPackType, PackTypes)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
};
}
