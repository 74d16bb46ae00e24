#pragma once

#include "pallets/rows/PalletPack.h"
#include "server/records/EnquiryRecords.h"

#include <QCoroTask>

/// A row of a pallet's grower lines: what the server counts on a line, beside the packs that it has a record of. The
/// lines are followed by a blank row and by their total.
struct MaintainedLine {
    RECORD(MaintainedLine)
    FIELD(QString, Packrun)
    FIELD(int, GrowerLineTransactionID)
    FIELD(int, PackrunBatchId)
    OPTIONAL_FIELD(int, Packs)
    OPTIONAL_FIELD(int, Fruit)
    OPTIONAL_FIELD(int, PackRecords)

    static constexpr auto Total = "TOTAL";
    bool isPackLine() const { return !Packrun.isEmpty() && Packrun != Total; }
};

using PalletPackList = QList<std::shared_ptr<PalletPack>>;

inline bool isLive(const PalletPack &pack)
{
    return pack.Status.isEmpty();
}

inline PalletPackList markedAmong(PalletPackList packs)
{
    packs.removeIf([](const auto &pack) { return !pack->getSelected(); });
    return packs;
}

/// A pallet with its packs, as the server had it. Only the marks of the packs change.
struct MaintainedPallet {
    enum Role {
        /// With its deleted packs, in the order of their sequence.
        WorkedOn,
        /// With its live packs, in the server's order.
        Source,
    };

    static constexpr int AnyCoolstoreIntegration = -1;

    /// Reads the packs of an enquired pallet. Throws when it has none.
    static QCoro::Task<MaintainedPallet> read(wire::EnquiryModel record, Role role);

    /// Empty for no pallet.
    const QString &number() const { return record.PalletNumber; }
    bool isThere() const { return !number().isEmpty(); }
    bool isOwnedByTZ() const { return record.OwnedByTZ.toLower() == "true"; }
    /// The live packs of all lines.
    int packRecords() const { return lines.isEmpty() ? 0 : lines.last().PackRecords.value_or(0); }

    /// This page alone sends its MaterialGroupID as the CoolstoreIntegrationId.
    wire::EnquiryModel record;
    PalletPackList packs;
    QList<MaintainedLine> lines;
};
