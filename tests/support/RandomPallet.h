#pragma once

#include "core/errors/CustomException.h"
#include "rework/pallet/ReworkPallet.h"
#include "support/Messages.h"
#include "support/Rounds.h"
#include "support/Seed.h"

#include <gtest/gtest.h>

#include <QRandomGenerator>

#include <algorithm>

/// One to five lines of three packruns, so that often two have the same, with part packs, deleted packs and, after
/// losses for which no pack was scanned, labels too many.
inline ReworkPallet randomPallet(QRandomGenerator &random, const QString &number = "90000001")
{
    wire::PalletdataHeader header{.PalletNumber = number};
    header.FruitPerPack = random.bounded(5, 25);
    header.MaxPacksPerPallet = 99;
    QList<wire::PalletdataGrowerlines> lines(random.bounded(1, 6));
    QList<wire::Pack> packs;
    for (qsizetype place = 0; place < lines.size(); ++place) {
        wire::PalletdataGrowerlines &line = lines[place];
        line.GrowerLineTransactionID = QString::number(place + 1);
        line.Packrun = QString::number(10011 + 10 * random.bounded(3));
        line.Packs = random.bounded(4);
        line.Fruit = random.bounded(2) * random.bounded(header.FruitPerPack);
        header.Packs += line.Packs;
        const int labels = line.Packs + (line.Fruit > 0) + (random.bounded(4) == 0);
        for (int label = 0; label < labels; ++label)
            packs.append({.PackNumber = number + QString::number(packs.size() + 1).rightJustified(6, '0'),
                .Packrun = line.Packrun,
                .PackStatus = random.bounded(8) == 0 ? "D" : "",
                .Sequence = int(packs.size()) + 1});
    }
    ReworkPallet pallet = ReworkPallet::of(wire::PalletdataModel{{header}, lines});
    pallet.setPacks(packs);
    return pallet;
}

/// What one request takes, and the packs that it names.
struct BookedFruit {
    FruitTaken taken;
    QStringList packNumbers;
};

/// "1: 2+8 [90000001000001 …]" for each, whichever came first.
inline QStringList inWords(const QList<BookedFruit> &bookings)
{
    QStringList words;
    for (BookedFruit booking : bookings) {
        booking.packNumbers.sort();
        words << QString("%1: %2+%3 [%4]")
                     .arg(booking.taken.growerLineId)
                     .arg(booking.taken.packs)
                     .arg(booking.taken.fruit)
                     .arg(booking.packNumbers.join(' '));
    }
    words.sort();
    return words;
}

/// A packrun pays for its packs as far as it can, no line gives more than it has, and others only fill up the last
/// pack. Each pack is named once.
inline void expectPaid(
    const ReworkPallet &pallet, const QList<PalletPacksModel> &packs, const QList<BookedFruit> &bookings)
{
    const int fruitPerPack = pallet.header.FruitPerPack;
    QMap<QString, int> given, owned, scanned;
    QStringList named, wanted;
    int sum = 0, most = 0;
    for (const BookedFruit &booking : bookings)
        named += booking.packNumbers;
    for (const PalletPacksModel &pack : packs) {
        wanted << pack.PackNumber;
        ++scanned[pack.Packrun];
    }
    for (const GrowerPacksModel &line : pallet.lines) {
        int fruit = 0;
        for (const BookedFruit &booking : bookings)
            if (booking.taken.growerLineId == line.GrowerLineId)
                fruit += booking.taken.packs * fruitPerPack + booking.taken.fruit;
        EXPECT_LE(fruit, line.totalFruit(fruitPerPack));
        given[line.Packrun] += fruit;
        owned[line.Packrun] += line.totalFruit(fruitPerPack);
        sum += fruit;
    }
    for (const QString &packrun : scanned.keys()) {
        EXPECT_GE(given[packrun], std::min(owned[packrun], scanned[packrun] * fruitPerPack));
        most += std::min(scanned[packrun], std::max(1, pallet.packLimit(packrun))) * fruitPerPack;
    }
    EXPECT_LE(sum, most);
    named.sort();
    wanted.sort();
    EXPECT_EQ(named, wanted);
}

/// Lets a plan book some packs of random pallets, scanned in one order and in another. It answers a BookedFruit for
/// each request, and may refuse packs with a CustomException.
template <class Plan> void expectSameBookingsInAnyOrder(Plan plan)
{
    QRandomGenerator random(printedSeed());
    int accepted = 0;
    for (int round = 0; round < randomRounds(500) && !testing::Test::HasFailure(); ++round) {
        const ReworkPallet pallet = randomPallet(random);
        QList<PalletPacksModel> scans = pallet.packs;
        const auto shuffle = [&] { std::shuffle(scans.begin(), scans.end(), random); };
        const auto bookings = [&]() -> std::optional<QList<BookedFruit>> {
            try {
                return plan(pallet, scans);
            } catch (const CustomException &) {
                return {};
            }
        };
        shuffle();
        scans.resize(random.bounded(scans.size() + 1));
        const auto once = bookings();
        shuffle();
        const auto again = bookings();
        ASSERT_EQ(once.has_value(), again.has_value());
        if (!once)
            continue;
        ++accepted;
        EXPECT_EQ(inWords(*once), inWords(*again));
        expectPaid(pallet, scans, *once);
    }
    EXPECT_GT(accepted, 100);
}
