#include "packhouse/SampleData.h"

// docs/trying-it.md tells what each is for.
namespace practice
{
static const Samples packTransferSamples([](SampleData &data) {
    data.varieties << Variety{"AL", "Allison", "KIWI", 0x5B7F3A};
    const auto add = [&](const QString &number, const QString &packType, int fruitPerPack, int packsPerPallet) {
        return &data.materials.emplaceBack(Material{.number = number,
            .variety = "AL",
            .packType = packType,
            .fruitPerPack = fruitPerPack,
            .packsPerPallet = packsPerPallet});
    };
    const Material trays = *add("723001", "ENTRCA1", 33, 20);
    const Material punnets = *add("723002", "ENPNCA1", 20, 8);
    add("723003", "ENBXCA1", 50, 10);
    // Punnets that differ in one picker each
    add("723004", "ENPNCA1", 20, 8)->brand = "V";
    add("723005", "ENPNFA1", 20, 8);
    add("723006", "ENPNCB1", 20, 8);
    add("723007", "ENPNCA2", 20, 8);
    const Material otherTrays = *add("723008", "DNTRCA1", 33, 16);
    data.materials << Material{.number = "723009",
        .variety = "RS",
        .fruitSize = "100",
        .packType = "ENBXCA1",
        .fruitPerPack = 40,
        .group = "ORCHARD"};

    // Sources
    data.addPallet({"23000001", trays}, {{"10011", 2, 4}, {"10021", 1, 17}, {"10031", 2, 1}});
    data.addPallet({"23000002", trays}, {{"10041", 4}});
    data.addPallet({"23000003", otherTrays}, {{"10011", 4}});
    data.addPallet({"23000004", trays}, {{"10021", 0, 19}});
    const Holds notForEurope{.market = {"EU"}};
    data.addPallet({.number = "23000005", .material = trays, .order = "100002", .holds = notForEurope},
        {{"10011", 3, 0, "", notForEurope}});
    data.addPallet({"23000006", trays});
    data.addPallet({"23000007", data.material("710006")}, {{"10011", 2}});
    // Destinations
    data.addPallet({"23000011", punnets}, {{"10012", 5}});
    data.addPallet({"23000012", punnets}, {{"10012", 8}});
    data.addPallet({"23000013", trays}, {{"10012", 5}});
    data.addPallet({"23000014", punnets, "HILL"}, {{"10012", 5}});
});
}
