#include "features/cubing/Allocation.h"

#include "core/errors/CustomException.h"

#include <algorithm>

namespace
{
using SourceLine = GrowerPacksModel;
using SourceLines = QList<SourceLine>;

/// A copy of the source that every charge lowers.
class Account
{
public:
    explicit Account(ReworkPallet source)
        : m_source(std::move(source))
    {
    }

    int fruitPerPack() const { return m_source.header.FruitPerPack; }
    int holding(const SourceLine &line) const { return line.totalFruit(fruitPerPack()); }
    const SourceLines &lines() const { return m_source.lines; }
    const QList<Line> &charges() const { return m_charges; }

    SourceLine lineOf(const QString &packrun) const
    {
        const auto line = std::ranges::find(lines(), packrun, &SourceLine::Packrun);
        if (line == lines().end())
            throw CustomException("Pallet " + m_source.number() + " has no Grower Line for Packrun " + packrun + '.',
                "Validation Failed");
        return *line;
    }

    SourceLines linesOtherThan(const QString &packrun) const
    {
        SourceLines others = lines();
        others.removeIf([&](const SourceLine &line) { return line.Packrun == packrun; });
        return others;
    }

    void charge(const SourceLine &line, int packs, int fruit, const QStringList &packNumbers = {})
    {
        m_charges.append({.Packrun = line.Packrun,
            .Grower = line.GrowerCode,
            .Packs = packs,
            .Fruit = fruit,
            .TotalFruit = packs * fruitPerPack() + fruit,
            .GrowerLineTransactionID = QString::number(line.GrowerLineId),
            .ToMove = true,
            .SourcePalletNumber = m_source.number(),
            .PackNumberList = packNumbers});
        m_source.take(Allocation::takenBy(m_charges.last()));
    }

    [[noreturn]] void refuseForLackOfFruit(const QString &packrun) const
    {
        throw CustomException(
            "Pallet " + m_source.number() + " has not enough fruit left to fill a pack of Packrun " + packrun + '.',
            "Validation Failed");
    }

private:
    ReworkPallet m_source;
    QList<Line> m_charges;
};

template <class Order> SourceLines sortedByCounts(SourceLines lines, Order order)
{
    std::ranges::stable_sort(
        lines, order, [](const SourceLine &line) { return std::pair(line.PackCount, line.FruitCount); });
    return lines;
}

void emptyLineAndMakeUp(Account &account, const SourceLine &line, const QStringList &packNumbers)
{
    account.charge(line, line.PackCount, line.FruitCount, packNumbers);
    int remaining = account.fruitPerPack() - line.FruitCount;
    for (const SourceLine &donor : sortedByCounts(account.lines(), std::less())) {
        if (const int fruit = std::min(remaining, donor.FruitCount); fruit > 0) {
            account.charge(donor, 0, fruit);
            remaining -= fruit;
        }
    }
}

void payFromOtherLines(Account &account, const QString &packrun, const QStringList &packNumbers)
{
    int remaining = account.fruitPerPack();
    const SourceLines others = account.linesOtherThan(packrun);
    for (const SourceLine &donor : others)
        if (account.holding(donor) >= remaining)
            return account.charge(donor, 0, remaining, packNumbers);

    for (const SourceLine &donor : sortedByCounts(others, std::greater())) {
        if (donor.FruitCount >= remaining)
            return account.charge(donor, 0, remaining, packNumbers);
        if (donor.FruitCount > 0) {
            account.charge(donor, 0, donor.FruitCount);
            remaining -= donor.FruitCount;
        }
    }
    account.refuseForLackOfFruit(packrun);
}

void completePartPack(Account &account, const QString &packrun, int need)
{
    for (const SourceLine &donor : sortedByCounts(account.linesOtherThan(packrun), std::less()))
        if (account.holding(donor) >= need)
            return account.charge(donor, 0, need);
    account.refuseForLackOfFruit(packrun);
}
}

QList<Line> Allocation::ofHiCube(ReworkPallet source, const QList<PalletPacksModel> &scanned)
{
    QList<Line> packs;
    for (const PalletPacksModel &pack : scanned)
        packs.append({.Packrun = pack.Packrun, .Packs = 1, .PackNumberList = QStringList{pack.PackNumber}});

    Account account(std::move(source));
    for (const Line &group : summedBy(&Line::Packrun, packs)) {
        const SourceLine line = account.lineOf(group.Packrun);
        if (account.holding(line) >= group.Packs * account.fruitPerPack())
            account.charge(line, group.Packs, 0, group.PackNumberList);
        else if (account.holding(line) > 0)
            emptyLineAndMakeUp(account, line, group.PackNumberList);
        else
            payFromOtherLines(account, group.Packrun, group.PackNumberList);
    }
    return account.charges();
}

QList<Line> Allocation::ofDeCube(ReworkPallet source, const QList<PalletPacksModel> &scanned)
{
    Account account(std::move(source));
    for (const PalletPacksModel &pack : scanned) {
        const SourceLine line = account.lineOf(pack.Packrun);
        if (line.PackCount > 0) {
            account.charge(line, 1, 0, {pack.PackNumber});
            continue;
        }
        account.charge(line, 0, line.FruitCount, {pack.PackNumber});
        if (line.FruitCount > 0 && line.FruitCount < account.fruitPerPack())
            completePartPack(account, pack.Packrun, account.fruitPerPack() - line.FruitCount);
    }
    return summedBy(&Line::GrowerLineTransactionID, account.charges());
}

FruitTaken Allocation::takenBy(const Line &move)
{
    return {move.SourcePalletNumber, move.GrowerLineTransactionID.toInt(), move.Packs, move.Fruit};
}

QList<Line> Allocation::summedBy(QString Line::*key, const QList<Line> &lines)
{
    QList<Line> sums;
    for (const Line &line : lines) {
        const auto sum = std::ranges::find(sums, line.*key, key);
        if (sum == sums.end()) {
            sums << line;
            continue;
        }
        sum->Packs += line.Packs;
        sum->Fruit += line.Fruit;
        sum->TotalFruit += line.TotalFruit;
        sum->PackNumberList += line.PackNumberList;
    }
    return sums;
}
