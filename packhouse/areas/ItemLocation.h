#pragma once

#include "packhouse/SampleData.h"

namespace practice
{
/// Every move that the packhouse took, in the order in which it did: `data.own<LocationBook>()`.
struct LocationBook {
    struct Move {
        QString device;
        int number = 0;
        QString created;
        QString item;
        Place place;
        QString userName{};
        QDateTime time = QDateTime::fromString(created, Qt::ISODate); ///< at which the item was put there
    };
    QList<Move> moves;

    /// A device that missed an answer sends its move again: device, number and time of creation tell that it is one.
    /// Moves without a number were never queued, and are all different.
    bool holds(const Move &move) const
    {
        return move.number > 0 && std::ranges::any_of(moves, [&](const Move &other) {
            return other.number == move.number && other.created == move.created && other.device == move.device;
        });
    }
};
}
