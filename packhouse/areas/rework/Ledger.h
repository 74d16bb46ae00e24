#pragma once

#include "packhouse/Route.h"

// What bookings do to the stock. Counts move fruit and pack numbers move packs, each without a look at the other. All
// of them refuse in words.
namespace practice
{
QStringList textsOf(const QJsonValue &list);
/// The answer of an operation that has nothing else to say, for callers that read either flag.
Json accepted();

Pallet &needPallet(SampleData &data, const QString &number);
/// The line of this id, which must be on the pallet.
GrowerLine &needLine(SampleData &data, Pallet &pallet, const QString &lineId);
Pallet &palletOfLine(SampleData &data, int lineId);
/// So many packs and single fruit of a pallet, as fruit.
int fruitOf(const Pallet &pallet, int packs, int fruit);

/// Onto the destination's line of the same packrun and day, which is begun if there is none. An emptied line stays.
void moveFruit(SampleData &data, Pallet &source, GrowerLine &line, Pallet &destination, int fruit);
void loseFruit(SampleData &data, GrowerLine &line, int fruit);
void movePacks(Pallet &source, Pallet &destination, const QStringList &packNumbers);
void losePacks(Pallet &pallet, const QStringList &packNumbers);
void refuseIfOverfull(const Pallet &pallet);
/// What was packed on several days has a line for each.
enum Day { OfAnyDay, OfTheSameDay };
/// The pallet's line of that packrun; a new one is like `line`, without fruit.
GrowerLine &lineLike(SampleData &data, Pallet &pallet, GrowerLine line, Day day = OfAnyDay);
}
