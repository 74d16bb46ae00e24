#pragma once

#include "packhouse/SampleData.h"

namespace practice
{
/// A truck's load of field bins.
struct TruckDocket {
    struct Bin {
        QString number;
        QString lot = number.left(4);
        QString gang = "G1", type = "WOOD", storageMethod = "CN";
        QDate picked = inDays(-1);
    };
    struct Lot {
        QString code, temperature{};
        bool isEndOfMA = false;
    };

    QString number;
    QList<Bin> bins{};
    QList<Lot> lots{};
    QString site = "HARB", truckingCompany = "VALE", produce = "KIWI", sentBy = "dora";
    QDateTime received = inDays(0).startOfDay();
    int expectedBins = int(bins.size());
    QStringList temperatures{}; ///< the least, the average and the most; the central system has none
    QString comments{}, problemNote{};
    bool isProblemLoad = false, isLastLoad = false;
    QString processedBy{}; ///< who has claimed a central docket
};

/// The books of bin receipt: `data.own<BinReceipts>()`.
struct BinReceipts {
    QList<TruckDocket> received; ///< at a site: their bins stand in `fieldBins` too
    QList<TruckDocket> central; ///< sent ahead by an orchard
    QStringList lots; ///< that a site takes
};
}
