#pragma once

#include "pallets/rows/Line.h"
#include "server/records/ReworkRecords.h"

class ReworkHeader;

/// The request that moves the counts and packs of a line off its source. `destination` gives the number of the pallet
/// that takes them, and the material and labels that they go with.
wire::MovePackBetweenPalletsRequest moveRequestOf(
    const ReworkHeader &header, const QString &reference, const Line &move, const wire::PalletdataHeader &destination);
