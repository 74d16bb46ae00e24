#pragma once

#include "packhouse/SampleData.h"

namespace practice
{
/// Pallets that a driver is asked to bring into a room: `data.own<Missions>()`. Each is done while it stands there.
struct Missions {
    struct Mission {
        int number = 0;
        QStringList pallets;
        QString room = "DOCK", destination = "Loading dock", notes{};
        QString site = "HARB", materialGroup = "ZOVEVA";
        QDateTime required = inDays(1).startOfDay().addSecs(10 * 3600);
    };
    QList<Mission> open;

    /// Empty when nobody asks for the pallet.
    QString numberFor(const QString &pallet) const
    {
        for (const Mission &mission : open)
            if (mission.pallets.contains(pallet))
                return QString::number(mission.number);
        return "";
    }
};
}
