#pragma once

#include "pallets/rows/Line.h"
#include "rework/pallet/ReworkPallet.h"

/// Which grower lines of a source pay for the packs that were scanned off it. Each Line of an answer is one request:
/// whole packs and loose fruit of one grower line, and the numbers of the packs that go with them. Both throw a
/// CustomException where the source can't pay. It has to have its fruit per pack.
namespace Allocation
{
/// Packrun by packrun. A line that is short gives all it holds, and others make up one pack at most.
QList<Line> ofHiCube(ReworkPallet source, const QList<PalletPacksModel> &scanned);

/// Pack by pack: a whole one while its line has any, then the line's loose fruit, which one other line completes.
QList<Line> ofDeCube(ReworkPallet source, const QList<PalletPacksModel> &scanned);

FruitTaken takenBy(const Line &move);
/// One Line for each value of `key`, in the order in which they first come.
QList<Line> summedBy(QString Line::*key, const QList<Line> &lines);
}
