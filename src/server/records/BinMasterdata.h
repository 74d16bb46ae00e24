/*
 * Holds the lists a user picks from when tipping or transferring bins. Each of the two tasks has
 * its own model, which puts several flat lists beside an ErrorMessage and a Hash. Rows point to
 * other data by number instead of nesting it.
 */
#pragma once

#include "core/records/Record.h"
#include "server/records/MasterdataRows.h"

// Choices of bin tips and bin transfers.
namespace wire
{
// ProductionFacilityID ties the grader to its facility, so a list of graders can be narrowed once
// the facility is chosen.
struct MasterdataGrader {
    PLAIN_RECORD(MasterdataGrader)
    FIELD(int, GraderID)
    FIELD(QString, Description)
    FIELD(int, ProductionFacilityID)
};

struct MasterdataBinTypeModel {
    PLAIN_RECORD(MasterdataBinTypeModel)
    FIELD(int, BinTypeId)
    FIELD(QString, BinTypeCode)
    FIELD(QString, BinTypeDescription)
    FIELD(int, ProduceID)
};

struct MasterdataBinTipModel {
    PLAIN_RECORD(MasterdataBinTipModel)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
    LIST_FIELD(wire::MasterdataGrader, Graders)
    LIST_FIELD(wire::ProductionFacilityModel, ProductionFacilities)
    LIST_FIELD(wire::MasterdataBinTypeModel, BinTypes)
};

// One row has room for one ProduceID, so a company that serves two kinds of produce needs two
// rows.
struct TruckingCompanyModel2 {
    PLAIN_RECORD(TruckingCompanyModel2)
    FIELD(int, Id)
    FIELD(QString, Code)
    FIELD(QString, Lookup)
    FIELD(int, ProduceID)
};

struct ThirdPartyModel {
    PLAIN_RECORD(ThirdPartyModel)
    FIELD(int, Id)
    FIELD(QString, NssLoadout_Location_Code)
    FIELD(QString, Description)
};

struct MasterdataBinTransferModel {
    PLAIN_RECORD(MasterdataBinTransferModel)
    LIST_FIELD(wire::ProductionFacilityModel, ProductionFacilities)
    LIST_FIELD(wire::TruckingCompanyModel2, TruckingCompanies)
    LIST_FIELD(wire::ThirdPartyModel, ThirdParties)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
};
}
