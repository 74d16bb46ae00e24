#pragma once

#include "core/records/Record.h"

// Rows that several downloads of reference data share.
namespace wire
{
/// A code with its number and description: all that many lists hold.
struct CodedRow {
    RECORD(CodedRow)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
};

struct Brand {
    PLAIN_RECORD(Brand)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, MaterialGroupCode)
    FIELD(int, MaterialGroupId)
    FIELD(QString, MarketerCode)
    FIELD(int, MarketerId)
};

struct PickingGangModel {
    PLAIN_RECORD(PickingGangModel)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Lookup)
    FIELD(int, ProduceID)
};

struct StorageMethodModel {
    PLAIN_RECORD(StorageMethodModel)
    FIELD(int, Id)
    FIELD(int, VireloID) ///< the coolstore system's own identifier
    FIELD(QString, Code)
    FIELD(QString, Description)
};

/// A packhouse.
struct ProductionFacilityModel {
    RECORD(ProductionFacilityModel)
    FIELD(int, Id)
    FIELD(QString, ProductionFacilityDescription)
    FIELD(QString, PackhouseCode)
    FIELD(bool, Internal)
    FIELD(QString, BinPrefix)
    FIELD(bool, IsDefault)
};

struct TruckCompaniesModel {
    PLAIN_RECORD(TruckCompaniesModel)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
    FIELD(QString, TruckCompanyNumber)
    FIELD(int, ProduceID)
    FIELD(int, TruckingCompanyRoleID)
};
}
