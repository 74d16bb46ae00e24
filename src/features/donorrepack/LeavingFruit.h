#pragma once

#include "rework/pallet/ReworkPallet.h"

/// What leaves the lines of a pallet with some of its packs, be they lost or moved, and who makes up their part packs.
/// Works on a copy: the counts of the pallet's own lines stay as they are.
class LeavingFruit
{
public:
    struct Share {
        /// Whole packs. A line's part pack counts as one of them until all of the line leaves.
        int packs = 0;
        /// The line's own fruit in its part pack.
        int fruit = 0;
        QStringList packNumbers{};
    };

    /// Neither the packs that are `leaving` nor those that are to stay `intact` are opened to lend fruit.
    LeavingFruit(
        const ReworkPallet &pallet, const QList<PalletPacksModel> &leaving, const QList<PalletPacksModel> &intact = {});

    Share shareOf(const GrowerPacksModel &line) const;
    /// Who lends what the part pack of this line lacks, if that leaves. What is lent can't be lent again. Throws a
    /// CustomException where the other lines have too little.
    QList<GrowerDonorModel> borrowFor(GrowerPacksModel line);

private:
    QList<PalletPacksModel> m_leaving;
    QList<GrowerPacksModel> m_lenders;
    int m_fruitPerPack;
};
