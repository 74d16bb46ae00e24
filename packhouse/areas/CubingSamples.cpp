#include "packhouse/SampleData.h"

// Pallets to build up and to bring down; docs/trying-it.md tells what each is for. Rework books their moves.
namespace practice
{
static const Samples cubingSamples([](SampleData &data) {
    const auto monty = [&](const char *number, const char *packType, int packsPerPallet) {
        return data.materials.emplaceBack(
            Material{.number = number, .variety = "MT", .packType = packType, .packsPerPallet = packsPerPallet});
    };
    const Material normal = monty("720001", "ENTRCA1", 20);
    const Material hiCube = monty("720002", "E1TRCA1", 24);
    monty("720003", "E2TRCA1", 28);
    monty("720004", "D1TRCA1", 22);
    monty("720005", "E1TRFB1", 24);
    monty("720006", "ENTRCA1", 18);
    monty("720007", "DNTRCA1", 16);
    data.addOrder({"200001", "KR"});
    data.addOrder({"200002", "IN"});

    // A source to take from, with a deleted pack and two packs of one sequence
    Pallet &source = data.addPallet({.number = "20000001", .material = normal, .holds = {.internal = {"SOFT"}}},
        {{.packrun = "10011", .packs = 6, .deletedPacks = 1}, {"10021", 4}});
    source.packs.last().sequence = 2;

    data.addPallet({"20000002", normal}, {{"10011", 20}});
    data.addPallet({.number = "20000003", .material = hiCube, .dryMatter = "M"}, {{"10021", 21}});
    data.addPallet({"20000004", hiCube}, {{"10011", 24}});
    data.addPallet({"20000005", hiCube}, {{"10011", 14}, {"10021", 9, 20}, {"10031", 0, 13}});
    data.addPallet({"20000006", normal}, {{"10011", 16}});
    // Packed on two days
    data.addPallet({"20000007", hiCube}, {{"10011", 1}, {"10021", 20}, {"10011", 3}});

    // Each differs in one attribute that is compared
    const QList<Fill> some{{"10011", 5}};
    const auto differing = [&](const char *pallet, QString Material::*attribute, const char *value) {
        Material material = hiCube;
        material.number = "7200" + QString(pallet).right(2);
        material.*attribute = value;
        data.materials << material;
        data.addPallet({pallet, material}, some);
    };
    differing("20000011", &Material::variety, "BR");
    differing("20000012", &Material::fruitClass, "2");
    differing("20000013", &Material::fruitSize, "36");
    differing("20000014", &Material::growMethod, "OB");
    differing("20000015", &Material::brand, "V");
    differing("20000016", &Material::labelling, "ORG");
    differing("20000017", &Material::packType, "E1BXCA1");

    const Holds notForKorea{.market = {"KR"}};
    data.addPallet({.number = "20000021", .material = hiCube, .order = "200001"}, some);
    data.addPallet({.number = "20000022", .material = hiCube, .order = "200002", .isPreAllocated = true}, some);
    data.addPallet({.number = "20000023", .material = hiCube, .okUntil = inDays(-10)}, some);
    data.addPallet({.number = "20000024", .material = hiCube, .holds = notForKorea},
        {{"10011", 5, 0, "", notForKorea}, {"10021", 2}});
});
}
