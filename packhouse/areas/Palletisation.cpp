#include "packhouse/areas/rework/Ledger.h"

// Pallets built pack by pack. No page does that, so these tell what is there and move no pack.
namespace practice
{
static Json palletisationOf(const Pallet &pallet, const QString &packNumber = "")
{
    return Json::object({{"errorMessage", ""}, {"packNumber", packNumber}, {"palletId", pallet.id},
        {"palletNumber", pallet.number}, {"responseResult", true}, {"mixedMaterial", false},
        {"allowMixedMaterial", false}, {"packsOnPallet", pallet.wholePacks()},
        {"maxPacksOnPallet", pallet.material.packsPerPallet}, {"materialNumber", pallet.material.number}});
}

static Reply refusePalletisation(const Request &, SampleData &)
{
    refuse("The practice packhouse doesn't palletise single packs");
}

static const Route palletisationData(
    "POST", "/api/v4/Palletisation/GetPalletData", [](const Request &request, SampleData &data) {
        return palletisationOf(needPallet(data, request["palletNumber"]));
    });

static const Route palletisationOfPack(
    "POST", "/api/v4/Palletisation/GetPalletForPack", [](const Request &request, SampleData &data) {
        const QString pack = request["packNumber"];
        return palletisationOf(need(data.palletOfPack(pack), "Pack " + pack + " is on no pallet"), pack);
    });

static const Booking palletisationStart("POST", "/api/v4/Palletisation/CreateNewPallet",
    [](const Request &, SampleData &data) { return palletisationOf(data.addPallet()); });

static const Route palletisationOn("POST", "/api/v4/Palletisation/PalletisePack", refusePalletisation);
static const Route palletisationOff("POST", "/api/v4/Palletisation/UnPalletisePack", refusePalletisation);

static const Booking palletisationCard(
    "POST", "/api/v4/Palletisation/PrintPalletCard", [](const Request &request, SampleData &data) {
        const Pallet &pallet
            = need(findIn(data.pallets, &Pallet::id, request["palletCardID"].toInt()), "The pallet does not exist");
        data.prints << Print{"pallet card", pallet.number, request["printer"]};
        return accepted();
    });
}
