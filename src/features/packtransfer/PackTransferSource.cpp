#include "features/packtransfer/PackTransferSource.h"

#include <algorithm>

namespace
{
using SourceLine = PackTransferSource::Line;

SourceLine sourceLineOf(const ReworkPallet &pallet, const GrowerPacksModel &counts)
{
    SourceLine line;
    line.PalletNumber = pallet.number();
    line.Packrun = counts.Packrun;
    line.PackrunNoBatch = counts.Packrun.left(counts.Packrun.size() - 1);
    line.Batch = counts.Packrun.right(1);
    line.GrowerLineId = counts.GrowerLineId;
    line.PackCount = counts.PackCount;
    line.FruitCount = counts.FruitCount;
    line.FruitTotal = counts.totalFruit(pallet.header.FruitPerPack);
    return line;
}

template <class Count> int sumOver(const QList<SourceLine> &lines, Count count)
{
    int sum = 0;
    for (const SourceLine &line : lines)
        sum += std::invoke(count, line);
    return sum;
}
}

Optional<wire::PalletdataHeader> PackTransferSource::header() const
{
    return headerOf(m_pallet);
}

Optional<SourceLine> PackTransferSource::chosen() const
{
    const qsizetype place = chosenPlace();
    return place < 0 ? std::nullopt : Optional<Line>(m_left[place]);
}

int PackTransferSource::remainingFruit() const
{
    if (!m_pallet)
        return 0;
    return sumOver(
        m_left, [this](const Line &line) { return line.PalletNumber == m_pallet->number() ? line.FruitTotal : 0; });
}

int PackTransferSource::fruitOfChosenLine() const
{
    const qsizetype place = chosenPlace();
    if (place < 0)
        return 0;
    const Line &line = m_booked[place];
    if (IsLastLineWithPacks(line))
        return line.PackCount * m_pallet->header.FruitPerPack + sumOver(m_booked, &Line::FruitCount);
    return line.FruitTotal + GetCarryOverFruit();
}

QList<ReworkPallet> PackTransferSource::carriedOverTo(const ReworkPallet &next) const
{
    PackTransferSource opened = *this;
    opened.open(next);
    return opened.m_earlier;
}

QString PackTransferSource::carriedOver() const
{
    QStringList pallets;
    int fruit = 0;
    for (const Line &line : m_booked)
        if (line.IsCarryOverLine && line.FruitTotal > 0) {
            fruit += line.FruitTotal;
            if (!pallets.contains(line.PalletNumber))
                pallets << line.PalletNumber;
        }
    return fruit == 0 ? "" : QString("%1 fruit of pallet %2").arg(fruit).arg(pallets.join(", "));
}

void PackTransferSource::open(const ReworkPallet &pallet)
{
    clear();
    // A pallet that comes again brings its rest itself.
    m_booked.removeIf([&](const Line &line) {
        return line.PalletNumber == pallet.number() || pallet.header.Material != m_lastMaterial;
    });
    m_earlier.removeIf([&](const ReworkPallet &earlier) {
        return std::ranges::count(m_booked, earlier.number(), &Line::PalletNumber) == 0;
    });
    take(pallet);
    m_lastMaterial = pallet.header.Material;
    if (pallet.lines.size() == 1)
        m_chosenId = pallet.lines.first().GrowerLineId;
}

void PackTransferSource::refresh(const ReworkPallet &pallet)
{
    const Optional<Line> before = chosen();
    m_earlier.clear();
    m_booked.clear();
    take(pallet);
    if (!before || pallet.line(m_chosenId))
        return;
    const auto successor = std::ranges::find(m_booked, before->Packrun, &Line::Packrun);
    m_chosenId = successor == m_booked.end() ? 0 : successor->GrowerLineId;
}

void PackTransferSource::clear()
{
    m_booked.removeIf([](const Line &line) { return !line.IsCarryOverLine || line.FruitTotal <= 0; });
    if (m_pallet && std::ranges::count(m_booked, m_pallet->number(), &Line::PalletNumber) > 0)
        m_earlier << *m_pallet;
    m_pallet.reset();
    m_isOpen = false;
    m_chosenId = 0;
    takeBack();
}

void PackTransferSource::remove()
{
    m_booked.removeIf([this](const Line &line) { return line.PalletNumber == number(); });
    clear();
}

bool PackTransferSource::choose(int growerLineId)
{
    const auto line = std::ranges::find(m_booked, growerLineId, &Line::GrowerLineId);
    if (line == m_booked.end() || line->IsCarryOverLine || growerLineId == m_chosenId)
        return false;
    m_chosenId = growerLineId;
    forgetScannedPacks();
    return true;
}

bool PackTransferSource::makePack(const QString &packNumber, int destFruitPerPack)
{
    const qsizetype place = chosenPlace();
    if (place < 0
        || Line::TransferPack(m_left, place, m_pallet->header.FruitPerPack, destFruitPerPack) == Line::NotEnoughFruit)
        return false;
    m_left[place].UnpalletisedDestinationPalletLine->PackNumbers << packNumber;
    return true;
}

void PackTransferSource::forgetScannedPacks()
{
    if (m_pallet)
        for (PalletPacksModel &pack : m_pallet->packs)
            pack.IsScanned = false;
    takeBack();
}

bool PackTransferSource::moveOn(int destFruitPerPack)
{
    if (const qsizetype place = chosenPlace(); place >= 0 && m_booked[place].FruitTotal < destFruitPerPack) {
        m_booked[place].IsCarryOverLine = true;
        m_chosenId = 0;
        takeBack();
    }
    const auto firstThatFillsWith = [&](int carried) {
        return std::ranges::find_if(m_booked,
            [&](const Line &line) { return !line.IsCarryOverLine && line.FruitTotal + carried >= destFruitPerPack; });
    };
    if (firstThatFillsWith(0) != m_booked.end())
        return true;

    const auto helped = firstThatFillsWith(
        sumOver(m_booked, [](const Line &line) { return line.IsCarryOverLine ? line.FruitCount : 0; }));
    if (helped != m_booked.end())
        m_chosenId = helped->GrowerLineId;
    return helped != m_booked.end();
}

void PackTransferSource::useUp()
{
    m_booked.removeIf([](const Line &line) { return line.FruitTotal <= 0; });
    for (Line &line : m_booked)
        line.IsCarryOverLine = true;
    m_isOpen = false;
    m_chosenId = 0;
    takeBack();
}

void PackTransferSource::take(const ReworkPallet &pallet)
{
    m_pallet = pallet;
    m_pallet->packs.removeIf([](const PalletPacksModel &pack) { return pack.GrowerLineId == 0; });
    m_isOpen = true;
    for (const GrowerPacksModel &counts : pallet.lines)
        m_booked << sourceLineOf(pallet, counts);
    takeBack();
}

qsizetype PackTransferSource::chosenPlace() const
{
    const auto line = std::ranges::find(m_booked, m_chosenId, &Line::GrowerLineId);
    return m_chosenId == 0 || line == m_booked.end() ? -1 : line - m_booked.begin();
}

bool PackTransferSource::IsLastLineWithPacks(const Line &line) const
{
    return std::ranges::none_of(
        m_booked, [&](const Line &other) { return other.PackCount > 0 && other.GrowerLineId != line.GrowerLineId; });
}

int PackTransferSource::GetCarryOverFruit() const
{
    return sumOver(m_booked, [](const Line &line) { return line.IsCarryOverLine ? line.FruitTotal : 0; });
}
