/*
 * Describes packhouses, graders and drops as three flat lists, and a printing station as a record
 * apart. The lists form a chain by number: a drop names its grader in GraderID, and a grader names
 * its packhouse in ProductionFacilityID.
 */
#pragma once

#include "core/records/Record.h"
#include "server/records/MasterdataRows.h"

// Graders, their drops, and the stations that print.
namespace wire
{
struct GraderModel {
    RECORD(GraderModel)
    FIELD(int, Id)
    FIELD(QString, GraderDescription)
    FIELD(QString, GraderCode)
    FIELD(int, ProductionFacilityID)
};

struct GraderDropModel {
    RECORD(GraderDropModel)
    FIELD(int, Id)
    FIELD(QString, GraderDropDescription)
    FIELD(QString, GraderDropCode)
    FIELD(int, GraderID)
};

struct MasterdataPrintOnlineModel {
    PLAIN_RECORD(MasterdataPrintOnlineModel)
    LIST_FIELD(wire::ProductionFacilityModel, ProductionFacilities)
    LIST_FIELD(wire::GraderModel, Graders)
    LIST_FIELD(wire::GraderDropModel, GraderDrops)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
};

// Stands outside MasterdataPrintOnlineModel and has neither ErrorMessage nor Hash. DropInfo may be
// absent, so test for it before looking up a drop.
struct MasterdataPrintingStationModel {
    PLAIN_RECORD(MasterdataPrintingStationModel)
    FIELD(QString, PrintingStationCode)
    FIELD(int, PrintingStationId)
    OPTIONAL_FIELD(TextPairs, DropInfo) ///< by drop number
};
}
