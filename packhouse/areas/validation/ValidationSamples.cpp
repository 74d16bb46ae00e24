/*
 * Adds pallets for the end of the packing line, for the rules that refuse a pallet, and for stock
 * with holds or deleted packs. Most take the defaults and set just the fields that make their
 * case, so a changed default can change what a sample shows.
 */
#include "packhouse/SampleData.h"

// docs/trying-it.md tells what each is for.
namespace practice
{
static const Samples validationSamples([](SampleData &data) {
    // At the end of the line
    const auto packed = [](const QString &number, const QString &status, const QString &facility = "HILL") {
        // The site and the facility get the same code, and carding compares the request's site
        // with the facility.
        return Pallet{
            .number = number, .site = facility, .owner = Pallet::Packhouse, .status = status, .facility = facility};
    };
    const QList<Fill> full{{"10011", 12}, {"10021", 8}};
    data.addPallet(packed("26000001", "Packing"), full).holds.market = QStringList{"JP"};
    data.addPallet(packed("26000002", "Packing"), {{"10011", 14}});
    data.addPallet(packed("26000003", "Packing", "RIVR"), full);
    data.addPallet(packed("26000004", "Carded"), full);

    // One for each rule that refuses
    const QList<Fill> some{{"10011", 5}};
    data.addPallet({.number = "26000011", .owner = Pallet::Packhouse}, some);
    data.addPallet({.number = "26000012", .isCleared = false}, some);
    data.addPallet({.number = "26000013", .loading = Pallet::Loaded}, some);
    data.addPallet({.number = "26000014", .status = "Carded"}, some);
    // Clearing the packs leaves the grower line as it was, so the pallet has fruit but no pack
    // labels.
    data.addPallet({"26000015"}, {{"10011", 2}}).packs.clear();

    // In store
    data.addPallet({.number = "26000020", .loading = Pallet::Preloaded, .holds = {.internal = {"SOFT"}}}, full);
    data.addPallet({.number = "26000021", .holds = {{"KR"}, {"LABEL"}}},
        {{.packrun = "10011", .packs = 5, .deletedPacks = 2}, {.packrun = "10021", .packs = 3, .deletedPacks = 1}});
    data.addPallet({"26000022"}, {{.packrun = "10011", .packs = 4, .deletedPacks = 1}, {"10021", 2}});
    data.addPallet({"26000023", data.material("710002")}, some);
});
}
