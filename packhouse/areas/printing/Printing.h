#pragma once

#include "packhouse/Route.h"

namespace practice
{
/// Where packs of one material come off a grader. A grader has the number of its site.
struct Drop {
    int id = 0, grader = 0;
    QString material{}; ///< of its pack job; empty when it has none
    int colour = 0, ink = 0; ///< 0xRRGGBB, in which its fruit size is shown

    QString code() const { return QString("D%1").arg(id); }
};

const QList<Drop> &drops();
/// Refuses a drop that isn't there or packs nothing.
const Drop &packingDrop(int id);

/// The printer group that refuses everything.
constexpr int jammedPrinters = 199;
/// Enters it in the book of prints, unless its printer refuses.
void printOut(SampleData &data, Print print);

// PNG files
QByteArray pictureOfPack(const Material &material);
QByteArray pictureOfFruitLabel(int colour);
}
