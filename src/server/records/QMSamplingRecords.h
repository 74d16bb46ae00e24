/*
 * Moves fruit-quality samples in both directions with the same row types. A submission holds
 * samples and their defect items; the data model holds these too and adds what the rules said,
 * with or without a picture. The lists are flat and joined by SampleId, so nothing in a sample
 * itself leads to its items, results or images.
 */
#pragma once

#include "core/records/Record.h"

// Fruit-quality samples.
namespace wire
{
// A sample has three identities: SampleId, a QUuid that joins the lists; QmSampleId, an int that
// items repeat; and AppSampleRecordID, a text. Results and images spell the last one
// AppSampleRecordId, so code that goes by field name must treat the two as different. GraderId is
// a QUuid, while GraderModel numbers graders with an int, so they cannot be compared directly.
struct QMSample {
    PLAIN_RECORD(QMSample)
    FIELD(QUuid, SampleId)
    FIELD(int, SampleTypeId)
    FIELD(DateTime, SampleDateTime)
    FIELD(int, SampleSize)
    FIELD(int, GrowerId)
    FIELD(int, MaturityAreaId)
    FIELD(QString, PackrunCode)
    FIELD(QString, PackrunBatchCode)
    FIELD(int, AppUserId)
    FIELD(int, QualityControlUserId)
    FIELD(QString, DonorPalletCode)
    FIELD(int, FruitLossQty)
    FIELD(QString, Notes)
    FIELD(bool, ResultIsPass)
    FIELD(int, SampleTypeRuleSetId)
    FIELD(bool, ResetPoint)
    FIELD(QString, DeliveryNumber)
    FIELD(QString, OrderNumber)
    FIELD(QString, DonorPackrunCode)
    FIELD(QString, PalletCode)
    FIELD(bool, FurtherSamplingWasRequired)
    FIELD(QString, PackCode)
    FIELD(Decimal, SampleWeight)
    FIELD(QString, TruckDocketNumber)
    FIELD(QString, DeviceId)
    FIELD(QString, AppName)
    FIELD(QString, AppVersion)
    FIELD(QString, AppSampleRecordID) ///< the number of the sample on this device
    FIELD(int, QmSampleId)
    FIELD(int, FruitClassId)
    FIELD(QString, FruitClassCode)
    FIELD(int, VarietyId)
    FIELD(QString, VarietyCode)
    FIELD(int, FruitSizeId)
    FIELD(QString, FruitSizeCode)
    FIELD(int, PackTypeId)
    FIELD(QString, PackTypeCode)
    FIELD(QUuid, GraderId)
    FIELD(int, FacilityId)
    FIELD(int, PickGangId)
};

// Quantity is a Decimal, so it can hold a fraction; do not pass it through an int.
struct QMSampleItem {
    PLAIN_RECORD(QMSampleItem)
    FIELD(QUuid, SampleId)
    FIELD(int, DefectId)
    FIELD(Decimal, Quantity)
    FIELD(int, QmSampleId)
};

struct QMSampleSubmitRequest {
    PLAIN_RECORD(QMSampleSubmitRequest)
    LIST_FIELD(wire::QMSample, Samples)
    LIST_FIELD(wire::QMSampleItem, Items)
};

/// What a rule of the server says about a sample.
struct QMSampleResult {
    // A sample can have several results, so SampleId alone is no unique key; RuleId tells them
    // apart. ResultTypeIndex and UserResponseIndex are text despite their names and need
    // converting before use as numbers.
    PLAIN_RECORD(QMSampleResult)
    FIELD(QUuid, SampleId)
    FIELD(QString, ResultTypeIndex)
    FIELD(QString, ResultMessage)
    FIELD(int, RuleId)
    FIELD(QString, RuleName)
    FIELD(QString, UserResponseIndex)
    FIELD(QString, AppSampleRecordId)
    FIELD(QString, UserResponseTag)
};

/// What a rule says about a sample, with a picture.
struct QMSampleImage {
    // Repeats the fields of QMSampleResult instead of pointing to one, so a picture can be shown
    // with its rule and message without a search in Results. A field added to one of the two types
    // does not reach the other.
    PLAIN_RECORD(QMSampleImage)
    FIELD(QUuid, SampleId)
    FIELD(DateTime, ImageDateTime)
    FIELD(QString, ImageComment)
    FIELD(QByteArray, ImageData)
    FIELD(QString, ResultTypeIndex)
    FIELD(QString, ResultMessage)
    FIELD(int, RuleId)
    FIELD(QString, RuleName)
    FIELD(QString, UserResponseIndex)
    FIELD(QString, AppSampleRecordId)
    FIELD(QString, UserResponseTag)
};

struct QMSamplingDataModel {
    PLAIN_RECORD(QMSamplingDataModel)
    LIST_FIELD(wire::QMSample, Samples)
    LIST_FIELD(wire::QMSampleItem, Items)
    LIST_FIELD(wire::QMSampleResult, Results)
    LIST_FIELD(wire::QMSampleImage, Images)
    FIELD(QString, ErrorMessage)
};
}
