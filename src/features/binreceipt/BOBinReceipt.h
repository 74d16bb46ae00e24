#pragma once

#include "database/tables/BinReceipt_Bin.h"
#include "database/tables/BinReceipt_BinLotSmy.h"
#include "database/tables/BinReceipt_Docket.h"

#include <QCoroTask>

/// A docket with all that belongs to it.
struct WholeDocket {
    BinReceipt_Docket docket;
    /// In the order of their scans.
    QList<BinReceipt_Bin> bins{};
    /// By lot.
    QList<BinReceipt_BinLotSmy> lots{};
};

/// Keeps dockets on the device until they are sent. Each operation is done whole or not at all, after those that were
/// asked for before it, so a lot's count always equals its bins. What fails throws.
struct BOBinReceipt {
    /// Those that are finalized and wait to be sent, also to another system or site. No other function finds such.
    static QCoro::Task<QList<BinReceipt_Docket>> GetDockets();
    /// The one to go on with, which isn't finalized: one whose truck has only come, else that of the last bin.
    static QCoro::Task<std::optional<WholeDocket>> GetFirstDocket();
    /// The key of the docket with this number, in letters of either size, unless it is this one.
    static QCoro::Task<std::optional<int>> FindDocket(QString docketNumber, int otherThan);
    static QCoro::Task<std::optional<WholeDocket>> GetDocket(int receiptId);
    /// Takes back that the docket is finalized.
    static QCoro::Task<std::optional<WholeDocket>> ReopenDocket(int receiptId);

    /// Adds a docket that has no key yet, or rewrites it.
    static QCoro::Task<BinReceipt_Docket> SaveDocket(BinReceipt_Docket docket);
    /// How many scanned bins ReplaceDocket would remove.
    static QCoro::Task<int> CountBinsToReplace(QString docketNumber);
    /// Stores it under new keys, in the place of the docket of its number.
    static QCoro::Task<WholeDocket> ReplaceDocket(WholeDocket whole);
    /// With their bins and lots.
    static QCoro::Task<> DeleteDockets(QList<int> receiptIds);

    struct Counted {
        BinReceipt_Bin bin;
        BinReceipt_BinLotSmy lot;
    };
    /// Stores a bin and counts it into its lot. Answers both as they are stored.
    static QCoro::Task<Counted> AddBin(BinReceipt_Bin bin);
    /// Of the docket's bins that have the one before.
    static QCoro::Task<> ChangePickDate(int receiptId, DateTime before, DateTime now);
    static QCoro::Task<> UpdateBins(QList<BinReceipt_Bin> bins);
    /// A lot goes with its last bin. False when the docket has no such bin.
    static QCoro::Task<bool> DeleteBinNumberForReceiptId(QString binNumber, int receiptId);
    /// Only what the operator enters: its temperature and End of MA.
    static QCoro::Task<> SaveLotEntries(BinReceipt_BinLotSmy lot);

    struct Removal {
        int bins = 0;
        bool hasMissedOne = false;
        bool isDocketGone = false;
    };
    /// Removes the bins that the server has taken, up to the first that the docket lacks. The docket goes with its last
    /// bin; until then it expects only the others.
    static QCoro::Task<Removal> RemoveSentBins(int receiptId, QStringList binNumbers);
};
