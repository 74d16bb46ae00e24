#include "packhouse/SampleData.h"

// docs/trying-it.md tells what each is for.
namespace practice
{
/// The loose fruit of the last line lies in the part pack of another, so it has no label of its own.
static void dropLastLabel(Pallet &pallet)
{
    pallet.packs.removeLast();
}

static const Samples donorRepackSamples([](SampleData &data) {
    const Material hiCube{.number = "721001", .packType = "E1TRCA7", .packsPerPallet = 14};
    const Material normal{.number = "721002", .packType = "ENTRCA7", .packsPerPallet = 12};
    data.materials << hiCube << normal << Material{.number = "721003", .packType = "E2TRCA7", .packsPerPallet = 4};

    Pallet &failed = data.addPallet({.number = "21000001", .material = hiCube, .okUntil = inDays(-10)},
        {{.packrun = "10011", .packs = 5, .checkStatus = "F", .deletedPacks = 1}, {"10021", 1, 13, "F"},
            {"10031", 4, 20, "P"}});
    dropLastLabel(failed);
    failed.packs.last().sequence = 2;

    // Donors: one with plenty, and one that runs out
    dropLastLabel(data.addPallet({"21000002", hiCube},
        {{.packrun = "10041", .packs = 8, .deletedPacks = 1}, {"10021", 1, 25}, {"10031", 2, 8}}));
    data.addPallet({"21000003", hiCube}, {{"10041", 2}});

    data.addPallet({"21000004", normal}, {{"10011", 9, 0, "F"}});
});
}
