#pragma once

#include "core/Constants.h"
#include "locations/LocationMoves.h"

/// What the operator has entered for where a pallet stands, and what the device knows of that place.
struct ContainerPlace {
    struct Entries {
        QString room, row, position, height;
    };

    /// Reads only this room and this row, away from the UI thread: a site may have very many.
    static QCoro::Task<ContainerPlace> find(Entries entries);

    /// How much of a place this room asks for.
    Constants::eSaveOnType::Value levelOfRoom() const;
    // Each gives the words of its first objection, or nothing.
    QString objectionToRoom() const;
    /// To a room or a row that is not there, and to what this level misses.
    QString objection(Constants::eSaveOnType::Value level) const;
    /// Needs the room. Throws a CustomException for a position that is no number.
    ItemPlace toItemPlace() const;

    Entries entries;
    std::optional<MasterdataLocationRoom> room{};
    std::optional<MasterdataLocationRow> row{};
    bool hasRows = false;
    bool hasRowWithPositions = false;
};
