#pragma once

#include "core/records/Record.h"

/// A line of the list of missions.
struct MissionRequestClientModel {
    RECORD(MissionRequestClientModel)
    FIELD(double, LocationMissionRequestNumber)
    FIELD(QString, LocationRoomCode) ///< where its pallets are to go
    FIELD(QString, Destination)
    FIELD(DateTime, RequiredDateTime)
    FIELD(double, PalletQuantityRequested)
    FIELD(double, PalletQuantityCompleted)
    FIELD(double, PalletQuantityRemaining)
    FIELD(QString, Notes)
    FIELD(QString, OrderNumbersString)
    FIELD(QString, LocationType)
    FIELD(QString, Assignee)

    Q_PROPERTY(QString RequestNumber READ getRequestNumber)
    /// As the server takes it: no exponent, and no point in a whole number.
    QString getRequestNumber() const
    {
        return QString::number(LocationMissionRequestNumber, 'f', QLocale::FloatingPointShortest);
    }
};

/// A pallet of the chosen mission.
struct MissionPalletClientModel {
    RECORD(MissionPalletClientModel)
    FIELD(QString, PalletNumber)
    FIELD(QString, PackType)
    FIELD(QString, FruitSizeCode)
    FIELD(QString, OrderNumber)
    FIELD(QString, CurrentLocation)
    FIELD(QString, Status) ///< "Completed" or "In Progress"
    FIELD(QString, FruitSizeForeColour)
    FIELD(QString, FruitSizeBackColour)
    FIELD(bool, Selected)

    bool isCompleted() const { return Status == "Completed"; }
};
