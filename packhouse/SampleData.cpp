/*
 * Builds the packhouse's stock in memory and hands out what is in it. The constructor fills in the
 * installations, then the shared stock, and then runs the functions that static Samples objects
 * have put on a common list. The makers give ids and numbers, and add new fruit to fruitCreated so
 * that the stock can be balanced later. Lookups of stock return a null pointer when nothing fits,
 * while those of the catalogue refuse through need().
 */
#include "packhouse/SampleData.h"

#include "packhouse/Refusal.h"
#include "packhouse/stock/Beginning.h"

namespace practice
{
// The list is made at the first call, so a static Samples object can register in whatever order
// the files are initialised.
static QList<std::function<void(SampleData &)>> &samplesOfAreas()
{
    static QList<std::function<void(SampleData &)>> all;
    return all;
}

Samples::Samples(std::function<void(SampleData &)> add)
{
    samplesOfAreas() << std::move(add);
}

/// The beginning, filled up with a count to the length.
static QString numbered(const QString &beginning, int count, int length)
{
    // Pads but never cuts: numbered("90", 1, 8) is 90000001, while a count with too many digits
    // makes the number longer.
    return beginning + QString::number(count).rightJustified(length - beginning.size(), '0');
}

SampleData::SampleData()
{
    addInstallations(*this);
    addSharedStock(*this);
    for (const auto &add : std::as_const(samplesOfAreas()))
        add(*this);
}

Pallet &SampleData::addPallet(Pallet pallet, const QList<Fill> &fills)
{
    pallet.id = newId();
    if (pallet.number.isEmpty())
        pallet.number = numbered("90", ++m_lastPallet, 8);
    // Needs the id from above: it is added as seconds to yesterday's eight o'clock, so pallet 5
    // was located at 08:00:05 and a later pallet has a later time.
    if (!pallet.place.room.isEmpty() && !pallet.located.isValid())
        pallet.located = inDays(-1).startOfDay().addSecs(8 * 3600 + pallet.id);
    // Counts only what the caller put on the pallet; addLine() books the fills itself, so after
    // the loop they would count twice.
    fruitCreated += pallet.fruit();
    for (const Fill &fill : fills)
        addLine(pallet, fill);
    return pallets.emplace_back(std::move(pallet));
}

GrowerLine &SampleData::addLine(Pallet &pallet, const Fill &fill)
{
    // A part pack counts as a pack: {"10011", 5, 7} makes six. Deleted packs follow and take
    // sequence numbers as well. A bin has no live packs.
    const int live = pallet.isBin() ? 0 : fill.packs + (fill.fruit > 0);
    for (int i = 0; i < live + fill.deletedPacks; ++i) {
        const int sequence = int(pallet.packs.size()) + 1;
        pallet.packs << Pack{newId(), numbered(pallet.number, sequence, 14), sequence, fill.packrun, i >= live};
    }
    const int fruit = fill.packs * pallet.material.fruitPerPack + fill.fruit;
    fruitCreated += fruit;
    // A second line of one packrun is what was packed the day after.
    const QDate packed = pallet.packed.addDays(std::ranges::count(pallet.lines, fill.packrun, &GrowerLine::packrun));
    // The reference points into the pallet's own list, so adding another line may leave it
    // dangling.
    return pallet.lines.emplaceBack(GrowerLine{newId(), fill.packrun, fruit, fill.checkStatus, fill.holds, packed,
        pallet.okUntil, fill.checkStatus.isEmpty() ? QDate() : inDays(-7), pallet.dryMatter});
}

LoosePack &SampleData::addLoosePack(const QString &packrun, const Material &material, int fruit, const QString &number)
{
    // A given number brings its own sequence, its last six digits, and leaves the counter alone.
    const int sequence = number.isEmpty() ? ++m_lastLoosePack : number.right(6).toInt();
    fruitCreated += fruit;
    return loosePacks.emplaceBack(LoosePack{
        {newId(), number.isEmpty() ? numbered("91", sequence, 14) : number, sequence, packrun}, material, fruit});
}

Room &SampleData::addRoom(Room room)
{
    room.id = rooms.empty() ? 1 : rooms.back().id + 1;
    return rooms.emplace_back(std::move(room));
}

Order &SampleData::addOrder(Order order)
{
    order.id = newId();
    return orders.emplace_back(std::move(order));
}

Pallet *SampleData::palletOfPack(const QString &packNumber)
{
    for (Pallet &pallet : pallets)
        if (findIn(std::as_const(pallet.packs), &Pack::number, packNumber))
            return &pallet;
    return nullptr;
}

Load *SampleData::loadOf(const QString &palletNumber)
{
    for (Load &load : loads)
        if (!load.hasArrived && load.pallets.contains(palletNumber))
            return &load;
    return nullptr;
}

Material SampleData::material(const QString &number) const
{
    return need(findIn(materials, &Material::number, number), "There is no material " + number);
}

const MaterialGroup &SampleData::materialGroup(const QString &code) const
{
    return need(findIn(materialGroups, &MaterialGroup::code, code), "There is no material group " + code);
}

const Produce &SampleData::produceOf(const MaterialGroup &group) const
{
    return need(findIn(produces, &Produce::code, group.produce), "There is no produce " + group.produce);
}

const Grower &SampleData::growerOf(const QString &packrun) const
{
    const QString grower = need(findIn(packruns, &Packrun::code, packrun), "There is no packrun " + packrun).grower;
    return need(findIn(growers, &Grower::code, grower), "There is no grower " + grower);
}

QList<QJsonValue> SampleData::booked(const QString &path) const
{
    QList<QJsonValue> bodies;
    for (const JournalEntry &entry : journal)
        if (entry.path == path)
            bodies << entry.body;
    return bodies;
}
}
