#pragma once

#include "packhouse/stock/Catalogue.h"

#include <QJsonValue>
#include <QMap>

namespace practice
{
/// Who may sign a condition check: their pins and names.
inline QList<Coded> qualityCheckers()
{
    return {{"4711", "Quentin"}, {"4712", "Quinn"}};
}

/// The fruit quality samples that have arrived, by their ids.
struct QualitySamples {
    struct Sample {
        QJsonValue details;
        QList<QJsonValue> counts;
    };
    QMap<QString, Sample> byId;
};
}
