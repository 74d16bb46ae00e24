#include "packhouse/stock/Pallet.h"

#include <algorithm>

namespace practice
{
bool Pallet::isBin() const
{
    return std::ranges::any_of(number, [](QChar letter) { return letter.isLetter(); });
}

int Pallet::fruit() const
{
    int total = 0;
    for (const GrowerLine &line : lines)
        total += line.fruit;
    return total;
}

int Pallet::wholePacks() const
{
    return material.fruitPerPack > 0 ? fruit() / material.fruitPerPack : 0;
}

int Pallet::wholePacks(const GrowerLine &line) const
{
    return material.fruitPerPack > 0 ? line.fruit / material.fruitPerPack : 0;
}

int Pallet::looseFruit(const GrowerLine &line) const
{
    return line.fruit - wholePacks(line) * material.fruitPerPack;
}

QString Pallet::checkStatus() const
{
    const auto linesThat
        = [&](const QString &status) { return std::ranges::count(lines, status, &GrowerLine::checkStatus); };
    if (linesThat("F") > 0)
        return "F";
    return !lines.isEmpty() && linesThat("P") == lines.size() ? "P" : "";
}
}
