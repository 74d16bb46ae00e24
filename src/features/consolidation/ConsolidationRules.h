#pragma once

#include "features/consolidation/ConsolidationPlan.h"

class CoolstoreChoice;

/// Which pallets may be consolidated, and what the destination takes. Each check throws a CustomException about the
/// first rule that is broken.
namespace ConsolidationRules
{
void require(bool holds, const QString &message);

/// They are of the material group, and at the site, that stand in the title bar.
void requireOfHeader(const QList<ReworkPallet> &sources, const CoolstoreChoice &header);
void requireFitAsSource(const ReworkPallet &pallet, const CoolstoreChoice &header, const QList<ReworkPallet> &sources,
    const Optional<ReworkPallet> &destination);
void requireFitAsDestination(
    const ReworkPallet &pallet, const CoolstoreChoice &header, const QList<ReworkPallet> &sources);

void requireRoomForPack(const ReworkPallet &destination, const ConsolidationPlan &plan);
void ValidatePackMove(const Line &line, const ReworkPallet &destination, const ConsolidationPlan &plan);
void ValidateFruitMove(
    int fruitToMove, const Line &line, const ReworkPallet &destination, const ConsolidationPlan &plan);

/// The fruit that completes the destination's part pack; 0 unless it has exactly one, and so much is available.
int CalculateTopUpDefault(const ReworkPallet &destination, int availableFruit);
}
