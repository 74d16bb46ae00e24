#include "rework/packs/PackProgress.h"

#include <cmath>

QString packProgress(int packs, int of)
{
    return QString("%1 of %2").arg(packs).arg(of);
}

QString packProgressPercentage(int packs, int of)
{
    return QString("%1%").arg(of > 0 ? std::llrint(packs * 100.0 / of) : 0);
}
