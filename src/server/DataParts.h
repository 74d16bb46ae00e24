#pragma once

#include "core/records/Json.h"

#include <QStringList>

#include <optional>

/// The Data of an answer that is one text with commas, and begins with an id: "321,12345678,40 of 80".
struct DataParts {
    int id = 0;
    /// The first of them is the id.
    QStringList parts;

    /// Absent when there are fewer parts than `needed`, or the first is no whole number.
    static std::optional<DataParts> of(const JsonValue &data, int needed)
    {
        const QStringList parts = QString::fromUtf8(data.content()).split(',');
        bool isNumber = false;
        const int id = parts.first().toInt(&isNumber);
        return isNumber && parts.size() >= needed ? std::optional(DataParts{id, parts}) : std::nullopt;
    }
};
