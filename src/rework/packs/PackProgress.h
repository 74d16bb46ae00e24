#pragma once

#include <QString>

/// How far the packs that are scanned bring a pallet, as ProgressTiles shows it: "35 of 80", "44%".
QString packProgress(int packs, int of);
/// Halves go to the even neighbour. Of nothing it is "0%".
QString packProgressPercentage(int packs, int of);
