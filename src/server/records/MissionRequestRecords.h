/*
 * Describes two answers: the list of missions, and the pallets of one mission. Both set
 * ErrorMessage beside their list, so an empty list should be read together with the message.
 */
#pragma once

#include "core/records/Record.h"

// Missions: orders to move pallets to a room.
namespace wire
{
/// An order to move pallets to a room.
struct MissionModel {
    // The request number and the quantities are doubles. Give a format when turning them into
    // text: QString::number with its default six digits makes 1234567 into "1.23457e+06".
    RECORD(MissionModel)
    FIELD(double, LocationMissionRequestNumber)
    FIELD(QString, LocationRoomCode)
    FIELD(QString, Destination)
    FIELD(DateTime, RequiredDateTime)
    FIELD(double, PalletQuantityRequested)
    FIELD(double, PalletQuantityCompleted)
    FIELD(QString, Notes)
    FIELD(QString, OrderNumbersString)
    FIELD(QString, LocationType)
    FIELD(QString, Assignee)
};

struct MissionResponse {
    PLAIN_RECORD(MissionResponse)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::MissionModel, MissionData)
};

struct MissionPalletModel {
    // Completed is text while Selected is a bool. Testing Completed for being non-empty would
    // count "false" as moved.
    RECORD(MissionPalletModel)
    FIELD(QString, PalletNumber)
    FIELD(QString, PackType)
    FIELD(QString, FruitSizeCode)
    FIELD(QString, OrderNumber)
    FIELD(QString, CurrentLocation)
    FIELD(QString, Completed) ///< "true" once it has been moved
    FIELD(QString, FruitSizeForeColour)
    FIELD(QString, FruitSizeBackColour)
    FIELD(bool, Selected)
};

// Holds no mission number, so the caller has to remember which mission it asked about.
struct MissionDetailResponse {
    PLAIN_RECORD(MissionDetailResponse)
    FIELD(QString, ErrorMessage)
    LIST_FIELD(wire::MissionPalletModel, MissionPalletData)
};
}
