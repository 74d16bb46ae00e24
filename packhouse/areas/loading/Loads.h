#pragma once

#include "packhouse/Json.h"
#include "packhouse/SampleData.h"

#include <QJsonObject>

// What envelopes, containers and transfers have in common. Their pallets stand in data.loads.
namespace practice
{
/// Refuses a pallet that is unknown, gone, not at this site or on another load. One that is on this load stays there.
Pallet &putOnLoad(SampleData &data, Load &load, const QString &palletNumber, const QString &site);
/// Refuses a pallet that isn't on it.
Pallet &takeOffLoad(SampleData &data, Load &load, const QString &palletNumber);

/// The industry checklist of a load, as it was saved last.
struct Checklist {
    QJsonObject answers; ///< by the keys under which they are read

    bool isSaved() const { return !answers.isEmpty(); }
    /// Takes the body of a request, whose keys end in "Field".
    void save(const QJsonValue &body);
    /// The whole answer to a request for it; refuses when there is none.
    Json answer() const;
};
}
