#pragma once

#include "design/lists/MapPosition.h"
#include "features/roommap/data/CSRoom.h"

/// How the side view of a row draws its parts.
namespace RoomMapNode
{
/// A location with the marks of its pallets. Its key is its name.
MapPosition of(const CSLocation &location, int levelCount);
MapPosition columnLabel(int column, int levelCount);
}
