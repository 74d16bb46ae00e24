#pragma once

#include "packhouse/areas/loading/Loads.h"

namespace practice
{
/// A load of multi-grower bins. They are the pallets of the Load of its number.
struct CustomEnvelope {
    QString number;
    QString customer;
    QJsonObject header{}; ///< truck, temperature and date: the body of the last edit
    int materialGroup = 3; ///< custom envelopes have groups of their own
    QString site = "HARB";
    bool isCommitted = false;
    int id = 0; ///< given by addCustomEnvelope()
};

/// `data.own<CustomEnvelopeBook>()`
struct CustomEnvelopeBook {
    std::deque<CustomEnvelope> envelopes;

    CustomEnvelope *envelope(const QString &number) { return findIn(envelopes, &CustomEnvelope::number, number); }
};

/// With these bins on it. They must be there.
CustomEnvelope &addCustomEnvelope(SampleData &data, CustomEnvelope envelope, const QStringList &bins = {});
}
