/*
 * Holds the partner store's coolstores, produce, rooms, rows and facilities, gathered in
 * MasterdataBrenmoModel. The lists are flat and linked by ids in text form, which match only when
 * spelled alike: "07" is not "7".
 */
#pragma once

#include "core/records/Record.h"

// The logistics partner's store. It sends every value as text.
namespace wire
{
struct MasterdataBrenmoCoolstore {
    PLAIN_RECORD(MasterdataBrenmoCoolstore)
    FIELD(QString, Id)
    FIELD(QString, CoolstoreIntegrationID)
    FIELD(QString, MaterialGroupID)
    FIELD(QString, Site)
    FIELD(QString, Description)
};

// The alias below makes a room the very same type, so the compiler cannot tell the two apart and a
// field added here appears in both.
struct MasterdataBrenmoProduce {
    PLAIN_RECORD(MasterdataBrenmoProduce)
    FIELD(QString, Id)
    FIELD(QString, Code)
    FIELD(QString, Description)
};

using MasterdataBrenmoRoom = MasterdataBrenmoProduce;

/// A row of a room.
struct MasterdataBrenmoRow {
    // The two flags spell yes differently: a test for "1" suits UseLevels but misses the "True" of
    // UsePositions. LocationRoomID names the room of the row.
    PLAIN_RECORD(MasterdataBrenmoRow)
    FIELD(QString, Id)
    FIELD(QString, RowCode)
    FIELD(QString, LocationRoomID)
    FIELD(QString, UseLevels) ///< "1" for a row with levels
    FIELD(QString, Level1)
    FIELD(QString, Level2)
    FIELD(QString, Level3)
    FIELD(QString, UsePositions) ///< "True" or "False"
    FIELD(QString, MaxPositions)
};

struct MasterdataBrenmoFacility {
    PLAIN_RECORD(MasterdataBrenmoFacility)
    FIELD(QString, Id)
    FIELD(QString, BrenmoFacilityCode)
    FIELD(QString, BrenmoFacilityDescription)
};

struct MasterdataBrenmoModel {
    PLAIN_RECORD(MasterdataBrenmoModel)
    FIELD(QString, ErrorMessage)
    FIELD(QString, Hash)
    LIST_FIELD(wire::MasterdataBrenmoCoolstore, Coolstores)
    LIST_FIELD(wire::MasterdataBrenmoProduce, Produces)
    LIST_FIELD(wire::MasterdataBrenmoRoom, Rooms)
    LIST_FIELD(wire::MasterdataBrenmoRow, Rows)
    LIST_FIELD(wire::MasterdataBrenmoFacility, Facilities)
};
}
