#pragma once

#include "packhouse/areas/loading/Loads.h"

namespace practice
{
/// Pallets that go from one site to another. They are those of the Load of its number.
struct Transfer {
    enum State { Open, Committed, Received };

    QString number; ///< begins with the code of the site that sends it
    QString from, to;
    State state = Open;
    QJsonObject header{}; ///< truck, notes and signatures: the body of the last save or of the commit
    int materialGroup = 1;
    QDate date = inDays(0);
    Checklist checklist{};
    int id = 0; ///< given by addTransfer()

    /// Under which its destination receives it.
    QString receiptNumber() const { return 'R' + number; }
};

/// `data.own<TransferBook>()`
struct TransferBook {
    std::deque<Transfer> transfers;
    int lastNumber = 2710;

    Transfer *transfer(const QString &number) { return findIn(transfers, &Transfer::number, number); }
};

/// With these pallets preloaded, or gone where it is committed. They must be there.
Transfer &addTransfer(SampleData &data, Transfer transfer, const QStringList &pallets = {});
}
