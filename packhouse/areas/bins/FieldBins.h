#pragma once

#include "packhouse/SampleData.h"

// The books of what is done with field bins once they are in.
namespace practice
{
/// What a grader is to pack from one lot. Each site has one grader, which has the site's number.
struct TipRun {
    struct Batch {
        int id = 0;
        QString code;
    };
    int id = 0, grader = 0;
    QString lot, grower;
    int allocatedBins = 0;
    QList<Batch> batches{};

    QString packrun() const { return lot + '1'; }
    int scheduleId() const { return id + 500; }
};

struct BinTips {
    struct Tip {
        QString bin;
        int run = 0;
        TipRun::Batch batch{};
        QDateTime time = QDateTime::currentDateTime();
    };
    QList<TipRun> runs;
    /// In the order of their booking. Scanned bins are tipped by another system.
    QList<Tip> tipped, scanned;

    bool isEmptied(const QString &bin) const
    {
        return findIn(tipped, &Tip::bin, bin) || findIn(scanned, &Tip::bin, bin);
    }
};

/// The lots that cards are printed for in the orchard. Each counts its cards from 1.
struct BinCardLots {
    struct Lot {
        QString code, grower;
        QString productionAreas = ""; ///< with commas between
        int issued = 0;
        bool isClosed = false;
    };
    QList<Lot> lots;
};
}
