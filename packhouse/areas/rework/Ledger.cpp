/*
 * Moves and writes off fruit and packs, with the lookups and checks that these steps share. Fruit
 * is a number on a grower line, packs are entries on the pallet, and the two are booked apart:
 * moveFruit leaves the packs alone, and movePacks the fruit.
 */
#include "packhouse/areas/rework/Ledger.h"

#include <QJsonArray>

namespace practice
{
namespace
{
void refuseIfNegative(int count)
{
    if (count < 0)
        refuse("A count can't be negative");
}

void refuseIfSame(const Pallet &source, const Pallet &destination)
{
    // Compares addresses, so both must be the pallets in the sample data and not copies.
    if (&source == &destination)
        refuse("Source and destination are the same pallet");
}

void takeFruit(GrowerLine &line, int fruit)
{
    // A negative amount would pass the next check and add fruit to the line.
    refuseIfNegative(fruit);
    if (fruit > line.fruit)
        refuse(QString("Grower line %1 has only %2 fruit").arg(line.packrun).arg(line.fruit));
    line.fruit -= fruit;
}

Pack &needLivePack(Pallet &pallet, const QString &number)
{
    Pack &pack = need(pallet.pack(number), "Pack " + number + " is not on pallet " + pallet.number);
    if (pack.deleted)
        refuse("Pack " + number + " is deleted");
    return pack;
}
}

QStringList textsOf(const QJsonValue &list)
{
    QStringList texts;
    for (const QJsonValue text : list.toArray())
        texts << text.toString();
    return texts;
}

Json accepted()
{
    return Json::object({{"errorMessage", ""}, {"result", true}, {"genericResult", true}});
}

Pallet &needPallet(SampleData &data, const QString &number)
{
    return need(data.pallet(number), "Pallet " + number + " does not exist");
}

GrowerLine &needLine(SampleData &data, Pallet &pallet, const QString &lineId)
{
    // Looks through all pallets first, so that an unknown line and one on another pallet are
    // refused with different words.
    const Pallet &owner = palletOfLine(data, lineId.toInt());
    return need(pallet.line(lineId.toInt()), "Grower line " + lineId + " is on pallet " + owner.number);
}

Pallet &palletOfLine(SampleData &data, int lineId)
{
    for (Pallet &pallet : data.pallets)
        if (pallet.line(lineId))
            return pallet;
    refuse(QString("Grower line %1 does not exist").arg(lineId));
}

int fruitOf(const Pallet &pallet, int packs, int fruit)
{
    refuseIfNegative(packs);
    refuseIfNegative(fruit);
    // Reckons in 64 bits and caps the result, so a huge count can't wrap round to a small or
    // negative one. At 30 fruit a pack, 2 packs and 5 loose fruit make 65.
    return int(std::min<qint64>(qint64(packs) * pallet.material.fruitPerPack + fruit, INT_MAX));
}

void moveFruit(SampleData &data, Pallet &source, GrowerLine &line, Pallet &destination, int fruit)
{
    refuseIfSame(source, destination);
    takeFruit(line, fruit);
    // Moving nothing mustn't leave an empty line on the destination.
    if (fruit > 0)
        lineLike(data, destination, line, OfTheSameDay).fruit += fruit;
    refuseIfOverfull(destination);
}

void loseFruit(SampleData &data, GrowerLine &line, int fruit)
{
    takeFruit(line, fruit);
    data.fruitLost += fruit;
}

void movePacks(Pallet &source, Pallet &destination, const QStringList &packNumbers)
{
    refuseIfSame(source, destination);
    for (const QString &number : packNumbers) {
        // Copied before it is removed, as the reference points into the source's list.
        destination.packs << needLivePack(source, number);
        source.packs.removeIf([&](const Pack &pack) { return pack.number == number; });
    }
}

void losePacks(Pallet &pallet, const QStringList &packNumbers)
{
    // A lost pack stays on the pallet, marked as deleted; naming it again is refused.
    for (const QString &number : packNumbers)
        needLivePack(pallet, number).deleted = true;
}

void refuseIfOverfull(const Pallet &pallet)
{
    if (pallet.fruit() > pallet.material.fruitPerPallet())
        refuse(
            QString("Pallet %1 takes no more than %2 fruit").arg(pallet.number).arg(pallet.material.fruitPerPallet()));
}

GrowerLine &lineLike(SampleData &data, Pallet &pallet, GrowerLine line, Day day)
{
    for (GrowerLine &own : pallet.lines)
        if (own.packrun == line.packrun && (day == OfAnyDay || own.packed == line.packed))
            return own;
    // The copy keeps the other details of the line but starts with its own id and no fruit, which
    // the caller adds.
    line.id = data.newId();
    line.fruit = 0;
    return pallet.lines.emplaceBack(line);
}
}
