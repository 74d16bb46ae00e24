#pragma once

#include "core/records/Record.h"
#include "server/records/PrintRecords.h"

/// What the pages show of a drop's pack job. A new one shows nothing.
struct GraderDropData {
    RECORD(GraderDropData)
    FIELD(QString, FruitSize)
    /// The server's colour numbers; 0 is none.
    FIELD(int, FruitSizeForeColor)
    FIELD(int, FruitSizeBackColor)
    FIELD(QString, PackCategory)
    FIELD(QByteArray, PackStyleBytes)
    FIELD(QByteArray, FruitLabelBytes)
    FIELD(QString, MaterialData)
    /// Words of the MaterialData; empty where that is too short.
    FIELD(QString, Variety)
    FIELD(QString, FruitClass)
    FIELD(QString, LabellingIndicator)
};

inline GraderDropData dropDataOf(const wire::PrintOnlineGraderDropDataModel &answer)
{
    const QStringList words = answer.MaterialData.split(' ');
    return {
        .FruitSize = answer.FruitSizeCode,
        .FruitSizeForeColor = answer.FruitSizeForeColor,
        .FruitSizeBackColor = answer.FruitSizeBackColor,
        .PackCategory = answer.PackCategory,
        .PackStyleBytes = answer.PackStyleImage,
        .FruitLabelBytes = answer.FruitLabelImage,
        .MaterialData = answer.MaterialData,
        .Variety = words.value(1),
        .FruitClass = words.value(2),
        .LabellingIndicator = words.value(4),
    };
}
