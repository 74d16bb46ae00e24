#pragma once

#include "core/records/Record.h"

// Choices of the condition check.
namespace wire
{
/// The market holds of the condition check have an order.
struct MarketHold2 {
    PLAIN_RECORD(MarketHold2)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, ProductRestrictionDescription)
    FIELD(QString, RowOrder)
};

/// A person who checks quality, and the PIN that says so.
struct QCPin {
    PLAIN_RECORD(QCPin)
    FIELD(int, QcPinID)
    FIELD(QString, QcName)
    FIELD(QString, QcPinNo)
};

struct DefectGroup {
    PLAIN_RECORD(DefectGroup)
    FIELD(int, DefectGroupID)
    FIELD(int, SampleTypeID)
    FIELD(QString, Description)
    FIELD(int, DefectGroupSortOrder)
};

struct Defect {
    PLAIN_RECORD(Defect)
    FIELD(int, DefectID)
    FIELD(QString, Description)
    FIELD(int, RowOrder)
};

struct DefectToDefectGroup {
    PLAIN_RECORD(DefectToDefectGroup)
    FIELD(int, DefectToDefectGroupID)
    FIELD(int, SampleTypeID)
    FIELD(int, DefectGroupID)
    FIELD(int, DefectID)
    FIELD(int, DefectSortOrder)
};

struct SampleSize {
    PLAIN_RECORD(SampleSize)
    FIELD(int, SampleSizeID)
    FIELD(int, SampleTypeID)
    FIELD(QString, Description)
    FIELD(int, FruitClass)
};

struct SampleTypeGroup {
    PLAIN_RECORD(SampleTypeGroup)
    FIELD(int, SampleTypeGroupID)
    FIELD(QString, SampleTypeGroupName)
    FIELD(int, RowOrder)
};

struct SampleType {
    PLAIN_RECORD(SampleType)
    FIELD(int, SampleTypeID)
    FIELD(int, SampleTypeGroupID)
    FIELD(QString, Description)
    FIELD(bool, ShowDonorPallet)
    FIELD(bool, AllowUserToAlterPassFailResult)
};

struct SampleTeam {
    PLAIN_RECORD(SampleTeam)
    FIELD(QString, SampleTeamID)
    FIELD(QString, TeamName)
    FIELD(int, RowOrder)
};

struct MasterdataConditionCheckingModel {
    PLAIN_RECORD(MasterdataConditionCheckingModel)
    LIST_FIELD(wire::MarketHold2, MarketHolds)
    LIST_FIELD(wire::QCPin, QcPins)
    LIST_FIELD(wire::DefectGroup, DefectGroups)
    LIST_FIELD(wire::Defect, Defects)
    LIST_FIELD(wire::DefectToDefectGroup, DefectToDefectGroups)
    LIST_FIELD(wire::SampleSize, SampleSizes)
    LIST_FIELD(wire::SampleTypeGroup, SampleTypeGroups)
    LIST_FIELD(wire::SampleType, SampleTypes)
    LIST_FIELD(wire::SampleTeam, SampleTeams)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
};
}
