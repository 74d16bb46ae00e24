#include "core/pages/TileEntry.h"

#include <algorithm>
#include <deque>
#include <map>

/// Those with a condition come first.
static std::map<int, std::deque<TileEntry::Target>> &tileTargets()
{
    static std::map<int, std::deque<TileEntry::Target>> all;
    return all;
}

TileEntry::TileEntry(int permission, Target target)
{
    auto &targets = tileTargets()[permission];
    if (target.when)
        targets.push_front(std::move(target));
    else
        targets.push_back(std::move(target));
}

const TileEntry::Target *TileEntry::find(int permission)
{
    const auto &targets = tileTargets()[permission];
    const auto found
        = std::ranges::find_if(targets, [](const Target &target) { return !target.when || target.when(); });
    return found == targets.end() ? nullptr : &*found;
}
