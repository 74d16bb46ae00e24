/*
 * Holds what the printing handlers share: their sample data, the table of drops, and the entry of
 * prints in the book. printOut is the gate in front of data.prints: it refuses a jammed or unknown
 * printer group before anything is added.
 */
#include "packhouse/areas/printing/Printing.h"

namespace practice
{
// docs/trying-it.md tells what each is for.
static const Samples printingSamples([](SampleData &data) {
    const Material usual = data.material("710001");
    const Material larger = data.material("710002");
    // Packs 1 to 12 come from 10011 and 13 to 24 from 10021. The larger ones below start at 101,
    // so the numbers don't collide.
    for (int i = 1; i <= 24; ++i)
        data.addLoosePack(i <= 12 ? "10011" : "10021", usual, usual.fruitPerPack, QString::number(19000000000000 + i));
    for (int i = 1; i <= 4; ++i)
        data.addLoosePack("10031", larger, larger.fruitPerPack, QString::number(19000000000100 + i));
    data.addPallet({.number = "19000001", .owner = Pallet::Packhouse, .status = "Packing"}, {{"10011", 18}});
    data.addPallet({"19000002", larger, "HARB", {}, Pallet::Packhouse, "Packing"}, {{"10031", 5}});

    data.addOrder({.number = "190001", .market = "IN", .lines = {{"710001", 2, 40}}, .destination = "Mumbai"});
    data.addOrder({.number = "190002", .market = "IN", .lines = {{"710002", 1, 20}}, .ship = "Monsoon Trader"});
    data.addOrder({.number = "190003", .market = "KR", .lines = {{"710001", 3, 60}}, .destination = "Busan"});

    const QList<Fill> oneLine{{"10011", 5}};
    data.addPallet({"19000003"}, oneLine);
    data.addPallet({"19000004"}, {{"10011", 12}, {"10021", 7}, {"10031", 0, 9}});
    data.addPallet({.number = "19000011", .owner = Pallet::Packhouse}, oneLine);
    data.addPallet({.number = "19000012", .isCleared = false}, oneLine);
    data.addPallet({.number = "19000013", .loading = Pallet::Preloaded}, oneLine);
    data.addPallet({.number = "19000014", .site = "HILL"}, oneLine);
    data.addPallet({"19000015", data.material("710006")}, oneLine);
});

const QList<Drop> &drops()
{
    // A static inside the function is built at the first call and lives on, so references to its
    // drops stay valid. Drop 4 has no material, which packingDrop refuses.
    static const QList<Drop> all{
        {1, 1, "710001", 0x1F5FA8, 0xFFFFFF},
        {2, 1, "710002", 0xF5C518, 0x202020},
        {3, 1, "710001", 0x1F5FA8, 0xFFFFFF},
        {4, 1},
        {5, 2, "710002", 0xF5C518, 0x202020},
        {6, 2, "710001", 0x1F5FA8, 0xFFFFFF},
    };
    return all;
}

const Drop &packingDrop(int id)
{
    const Drop &drop = need(findIn(drops(), &Drop::id, id), "Drop does not exist");
    if (drop.material.isEmpty())
        refuse("There is no pack job on this drop");
    return drop;
}

/// The packhouse has 1 and 2, its coolstores together 51 and 52, and each has two of its own, such as 113 and 114.
static bool isPrinterGroup(int id, const SampleData &data)
{
    // The hundreds are the site and the rest is the group: 113 is group 13 of site 1, while 51 has
    // site 0, the shared ones.
    const int site = id / 100;
    return (site ? QList{13, 14} : QList{1, 2, 51, 52}).contains(id % 100) && site <= data.sites.size();
}

void printOut(SampleData &data, Print print)
{
    bool isGroup = false; // or the path of a printer
    const int group = print.printer.toInt(&isGroup);
    // Asked before the general check, since 199 is not a valid group and would otherwise be
    // reported as missing.
    if (isGroup && group == jammedPrinters)
        refuse("The printer is jammed");
    if (isGroup && !isPrinterGroup(group, data))
        refuse("Printer group does not exist");
    data.prints << std::move(print);
}
}
