#include "packhouse/SampleData.h"

// docs/trying-it.md tells what each is for.
namespace practice
{
static const Samples reworkSamples([](SampleData &data) {
    const Material tall{.number = "714001", .packType = "E2TRCA1", .packsPerPallet = 40};
    data.materials << tall << Material{.number = "714002", .packType = "DNTRCA1", .packsPerPallet = 16}
                   << Material{.number = "714003", .packType = "ENTRFB2"} << Material{.number = "714004", .brand = "V"};

    // Three sources. The first one's part pack can be completed from its loose fruit, the third one's can't.
    data.addPallet({"14000001"},
        {{.packrun = "10011", .packs = 6, .checkStatus = "F", .deletedPacks = 1}, {"10021", 4, 13}, {"10031", 0, 25}});
    data.addPallet({"14000002"}, {{"10011", 8, 0, "F"}, {"10041", 4, 0, "P"}});
    data.addPallet({"14000003"}, {{"10011", 3, 5, "F"}, {"10021", 2}});
    // Destinations
    data.addPallet({"14000004"}, {{"10011", 17}});
    data.addPallet({"14000005"}, {{"10011", 20}});
    data.addPallet({"14000006"});
    // One line only, and a line of more than a thousand fruit
    data.addPallet({"14000007"}, {{"10021", 9, 4}});
    data.addPallet({"14000008", tall}, {{"10011", 35}, {"10021", 3}});
    // Packed on two days
    data.addPallet({"14000009"}, {{"10011", 2, 0, "F"}, {"10021", 1, 9}, {"10011", 3, 5, "F"}});

    // One for each rule that refuses
    const QList<Fill> some{{"10011", 5}};
    data.addPallet({.number = "14000011", .owner = Pallet::Packhouse}, some);
    data.addPallet({.number = "14000012", .isCleared = false}, some);
    data.addPallet({.number = "14000013", .loading = Pallet::Preloaded}, some);
    data.addPallet({.number = "14000014", .status = "Carded"}, some);
    data.addPallet({.number = "14000015", .site = "HILL"}, some);
    data.addPallet({"14000016", data.material("710006")}, some);
    data.addPallet({"14000017", data.material("710002")}, some);
    data.addPallet({.number = "14000018", .okUntil = inDays(-10)}, some);
    const Holds notForEurope{.market = {"EU"}};
    data.addPallet({.number = "14000019", .holds = notForEurope}, {{"10011", 5, 0, "", notForEurope}});
    data.addPallet({.number = "14000020", .order = "100002"}, some);
    data.addPallet({.number = "14000021", .order = "100002", .isPreAllocated = true}, some);
});
}
