#pragma once

#include <QJsonObject>
#include <QMap>
#include <QStringList>

namespace practice
{
/// What the coolstore abroad remembers beside the stock.
struct ReworkAbroad {
    struct LostPack {
        QString number, reason;
        QStringList codes;
    };

    /// Each check as it came, with its sample size and counts, by the id of its line.
    QMap<int, QJsonObject> checks;
    QList<LostPack> lostPacks;
};
}
