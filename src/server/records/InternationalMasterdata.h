#pragma once

#include "core/records/Record.h"
#include "server/records/MasterdataRows.h"

// Choices of packhouses abroad.
namespace wire
{
using MarketModel = CodedRow;

struct RepackTypeModel {
    PLAIN_RECORD(RepackTypeModel)
    FIELD(int, Id)
    FIELD(QString, Description)
};

using FruitLossReasonModel = CodedRow;
using FruitLossCodeModel = CodedRow;

struct SampleSizeModel {
    PLAIN_RECORD(SampleSizeModel)
    FIELD(int, Id)
    FIELD(QString, Code)
};

struct DefectGroupModel {
    PLAIN_RECORD(DefectGroupModel)
    FIELD(int, Id)
    FIELD(QString, Description)
};

using TruckCompanyModel = CodedRow;

struct MasterdataInternationalModel {
    PLAIN_RECORD(MasterdataInternationalModel)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
    FIELD(bool, Result)
    LIST_FIELD(wire::MarketModel, Markets)
    LIST_FIELD(wire::RepackTypeModel, RepackTypes)
    LIST_FIELD(wire::FruitLossReasonModel, FruitLossReasons)
    LIST_FIELD(wire::FruitLossCodeModel, FruitLossCodes)
    LIST_FIELD(wire::SampleSizeModel, SampleSizes)
    LIST_FIELD(wire::DefectGroupModel, DefectGroups)
    LIST_FIELD(wire::TruckCompanyModel, TruckCompanies)
};
}
