#pragma once

#include "packhouse/areas/ItemLocation.h"

namespace practice
{
/// Where samples stood before the packhouse started: `data.own<EarlierPlaces>()`.
struct EarlierPlaces {
    QList<LocationBook::Move> moves;
};

/// The room "BIG16": 60 rows of 30 columns by 3 levels, with 5,000 pallets of several sizes.
void addLargeRoom(SampleData &data);
}
