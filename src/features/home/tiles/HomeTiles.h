#pragma once

#include "features/home/tiles/NavCard.h"

#include <QCoroTask>

/// Every tile that the signed-in operator gets with the back end of the moment, in the order in which they are shown.
namespace HomeTiles
{
/// A tile for unfinished assessments stands behind all others.
inline constexpr int SortOrderForIncomplete = 999;

/// First those of the platform's modules, then one for each permission that has no place inside another page.
QCoro::Task<QList<NavCard>> build();
}
