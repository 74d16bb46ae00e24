#pragma once

#include "pallets/rows/Line.h"
#include "rework/pallet/ReworkPallet.h"

/// The requests that move scanned packs off a source. Each Line is one: whole packs and loose fruit of one grower line,
/// and the numbers of the packs that go with them. Both throw a CustomException where the source can't pay. It has to
/// have its fruit per pack.
namespace Allocation
{
/// Others complete one pack of a packrun at most, with their loose fruit.
QList<Line> ofHiCube(const ReworkPallet &source, const QList<PalletPacksModel> &scanned);
/// One other line completes a part pack.
QList<Line> ofDeCube(const ReworkPallet &source, const QList<PalletPacksModel> &scanned);

FruitTaken takenBy(const Line &move);
/// One Line for each value of `key`, in the order in which they first come.
QList<Line> summedBy(QString Line::*key, const QList<Line> &lines);
}
