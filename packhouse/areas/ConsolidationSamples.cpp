#include "packhouse/SampleData.h"

// Part pallets that become one; docs/trying-it.md tells what each is for. Rework books their moves.
namespace practice
{
static const Samples consolidationSamples([](SampleData &data) {
    const Material bruno{.number = "724001", .variety = "BR"};
    data.materials << bruno
                   << Material{.number = "724002", .variety = "BR", .packType = "DNTRCA1", .packsPerPallet = 16}
                   << Material{.number = "724003", .variety = "BR", .packType = "ENTRFB2"};

    // Sources. 10011 and 10012 are packruns of one grower.
    data.addPallet({.number = "24000001", .material = bruno, .holds = {.internal = {"SOFT"}}},
        {{.packrun = "10011", .packs = 3, .deletedPacks = 1}, {"10012", 2, 13}, {"10031", 0, 25}});
    data.addPallet({"24000002", bruno}, {{"10011", 4}, {"10021", 5}});
    data.addPallet({.number = "24000003", .material = bruno, .dryMatter = "M"}, {{"10041", 2, 9}});
    data.addPallet({"24000004"}, {{"10011", 3}});
    data.addPallet({"24000005", bruno});
    data.addPallet({"24000006", bruno}, {{"10021", 4}}).packs.removeLast();
    // Packed on two days
    data.addPallet({"24000007", bruno}, {{"10011", 1, 8}, {"10031", 3}, {"10011", 2, 13}});

    // Destinations
    data.addPallet({"24000011", bruno}, {{"10021", 6, 27}});
    data.addPallet({"24000012", bruno}, {{"10011", 18}});
    data.addPallet({"24000013", bruno}, {{"10011", 20}});
    data.addPallet(
        {.number = "24000014", .material = bruno, .customerLabel = "SHOP", .packLabel = "EXP", .packIndicator = "M"},
        {{"10021", 8}});
});
}
