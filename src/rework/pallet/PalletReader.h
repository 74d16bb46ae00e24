#pragma once

#include "rework/pallet/ReworkPallet.h"
#include "rework/Refusal.h"

#include <QCoroTask>

#include <stop_token>

/// Reads the pallets of one material group. What the server refuses is thrown as a CustomException in the screen's
/// words, which may name {pallet} and the server's {error}; what fails is thrown as it is. May be gone before the
/// answer comes.
struct PalletReader {
    /// The server's area that is asked.
    enum Route { Rework, Enquiry };
    enum Packs { LivePacks, WithDeletedPacks };

    int coolstoreIntegrationId = 0;
    Route palletRoute = Rework;
    Route packRoute = Rework;

    /// The whole answer, also one that refuses.
    QCoro::Task<wire::PalletDataResponse> fetch(QString palletNumber, std::stop_token cancellation = {}) const;

    /// Header and lines.
    QCoro::Task<ReworkPallet> read(QString palletNumber, Refusal unknown = {"{error}", "Invalid scan"},
        QString noHeaderTitle = "Invalid scan") const;

    /// This pallet with its packs. One without any is refused only where there are words for that.
    QCoro::Task<ReworkPallet> withPacks(ReworkPallet pallet, Packs which, std::optional<Refusal> none = {},
        Refusal refused = {"{error}", "Error getting Packs for Pallet {pallet}"}) const;

    /// Those of these packs that are on the pallet, also as deleted ones. Ask before packs are deleted: the server
    /// would delete them on whatever pallet another device has moved them to.
    QCoro::Task<QStringList> stillOn(QString palletNumber, QStringList packNumbers) const;
};
