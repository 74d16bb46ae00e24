#pragma once

#include "packhouse/areas/loading/Loads.h"

namespace practice
{
/// One export load of an order, which gives it its site, material group and ship. Its pallets are those of the Load of
/// its number.
struct Envelope {
    QString number;
    QString order;
    QString containerId{}; ///< none for a charter
    QList<Order::Line> lines{};
    int expectedPallets = 0; ///< 9 or 20 fill a container
    bool isShared = false;
    QString unit = "PAL";
    bool asksForTotals = false, asksForBases = false;
    bool isPreverified = false, isValidated = false, isCommitted = false;
    QJsonObject header{}; ///< truck, seals, signatures and totals: the body of the last save
    Checklist checklist{};
    int id = 0; ///< given by addEnvelope()
};

/// `data.own<EnvelopeBook>()`
struct EnvelopeBook {
    std::deque<Envelope> envelopes;
    QStringList recorders; ///< the temperature recorders that there are
    QStringList notOkPallets; ///< they have transactions that the marketer hasn't been sent

    Envelope *envelope(const QString &number) { return findIn(envelopes, &Envelope::number, number); }
};

/// With these pallets preloaded, or gone where it is committed. Order and pallets must be there.
Envelope &addEnvelope(SampleData &data, Envelope envelope, const QStringList &pallets = {});

/// The envelope of a request; refuses one that this site and material group don't have.
Envelope &envelopeAt(SampleData &data, const QString &number, const QString &site, int materialGroup);
/// The uncommitted envelope of this number, site and material group; refuses any other.
Envelope &openEnvelopeAt(SampleData &data, const QString &number, const QString &site, int materialGroup);

/// Its pallets of this line. Lines of one material fill up in their order, and the last takes what is too much.
QList<Pallet *> palletsOnLine(SampleData &data, const Envelope &envelope, qsizetype line);

Json palletsAnswer(SampleData &data, const Envelope &envelope);
}
