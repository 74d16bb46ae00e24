#pragma once

#include "packhouse/SampleData.h"

#include <optional>

namespace practice
{
/// What was measured in one room at one time.
struct TemperatureBatch {
    struct Reading {
        QString pallet;
        std::optional<double> internal{}, external{};
        QString row{}, column{}, level{};

        bool operator==(const Reading &) const = default;
    };

    int integration = 0;
    QString room, userName, comment;
    QList<double> air;
    QList<Reading> readings;
};

/// `data.own<TemperatureBook>()`. A batch that is sent twice stands in it twice.
struct TemperatureBook {
    QList<TemperatureBatch> batches;
};
}
