#include "packhouse/SampleData.h"

// Pallets that get another material; docs/trying-it.md tells what each is for. Rework books the change.
namespace practice
{
static const Samples packTypeSamples([](SampleData &data) {
    data.varieties << Variety{"AB", "Abbott", "KIWI", 0x6B8E23} << Variety{"EL", "Elmwood", "KIWI", 0x4F7942};
    const auto add = [&](const char *number, const char *packType, int packsPerPallet = 20) -> Material & {
        return data.materials.emplaceBack(
            Material{.number = number, .variety = "AB", .packType = packType, .packsPerPallet = packsPerPallet});
    };
    const Material usual = add("725001", "ENTRCA1");
    add("725002", "E1TRCA1", 24);
    add("725003", "ENTRCA1", 12);
    // Each differs in one filter
    add("725004", "ENTRCA1").brand = "V";
    add("725005", "DNTRCA1");
    add("725006", "ENTRFA1");
    add("725007", "ENTRCB1");
    add("725008", "ENTRCA1").labelling = "ORG";
    add("725009", "ENBXCA1");
    add("725010", "ENTRCA2");
    add("725011", "E1TRCA1", 24).brand = "K";
    add("725012", "ENTRCA1").brand = "K";

    const auto addPallet = [&](const char *number, const Material &material) {
        data.addPallet({.number = number,
                           .material = material,
                           .plant = "1100",
                           .subBrand = "KIDS",
                           .conditioningIndicator = "U",
                           .trialIndicator = "T1",
                           .temperatureIndicator = "0"},
            {{"10011", 10}, {"10021", 6}});
    };
    addPallet("25000001", usual);
    addPallet("25000002", data.material("725012"));
    addPallet("25000003", {.number = "725098", .variety = "AB"});
    addPallet("25000005", {.number = "725099", .variety = "EL"});
    data.addOrder({"250001", "EU"});
    data.addPallet(
        {.number = "25000004", .material = usual, .order = "250001", .holds = {{"JP", "KR"}, {"SOFT"}, {"CLAIM"}}},
        {{"10011", 8}});
});
}
