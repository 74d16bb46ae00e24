/*
 * Takes a pallet from the packing line into store by moving its status from "Packing" to "Carded"
 * to "Instore". The enquiries find it by its own number or by one of its packs, and the bookings
 * then change the status, with checks that stop a step from being done twice. Two transfer
 * endpoints share one handler and differ in who owns the pallet afterwards.
 */
#include "packhouse/areas/rework/Ledger.h"
#include "packhouse/stock/Answers.h"

// The end of the packing line: a pallet is carded, and then handed to the coolstore.
namespace practice
{
static Pallet &palletOfLivePack(SampleData &data, const QString &packNumber)
{
    Pallet *pallet = data.palletOfPack(packNumber);
    // A deleted pack is reported just as one that does not exist.
    if (!pallet || pallet->pack(packNumber)->deleted)
        refuse("Pack does not exist");
    return *pallet;
}

static const Route validationData(
    "GET", "/api/v4/Enquiry/PalletValidationData", [](const Request &request, SampleData &data) {
        const QString pack = request["packNumber"];
        // A pack number takes precedence, and the pallet number counts only when it is empty.
        const Pallet &pallet
            = pack.isEmpty() ? needPallet(data, request["palletNumber"]) : palletOfLivePack(data, pack);
        if (pallet.status == "Carded" && request["allowCarded"] != "true")
            refuse("Pallet " + pallet.number + " is carded already");
        return validationDataAnswer(pallet, data);
    });

static const Route palletOfPack("GET", "/api/v4/PalletValidation", [](const Request &request, SampleData &data) {
    const Pallet &pallet = palletOfLivePack(data, request["packNumber"]);
    return Json::object({{"getPalletNumberForPackResult", true}, {"palletNumber", pallet.number},
        {"material", pallet.material.number}, {"packCount", pallet.wholePacks()},
        {"fullPackCount", pallet.material.packsPerPallet}, {"errorMessage", ""}});
});

static const Booking carding("POST", "/api/v4/PalletValidation/change", [](const Request &request, SampleData &data) {
    Pallet &pallet = needPallet(data, request["palletNumber"]);
    if (pallet.status != "Packing")
        refuse("Pallet " + pallet.number + " is carded already");
    // The client sends the site's id while the pallet holds its code, so the code is turned into
    // an id first.
    if (request["siteId"].toInt() != idOf(data.sites, pallet.facility))
        refuse("Pallet " + pallet.number + " was packed at " + pallet.facility);
    pallet.status = "Carded";
    pallet.reference = request["reference"];
    return accepted();
});

/// A pallet that is kept goes into store, and stays the packhouse's own.
static Route::Handler transfersTo(Pallet::Owner owner)
{
    // The owner is captured by value, because the handler runs long after transfersTo() has
    // returned.
    return [owner](const Request &request, SampleData &data) {
        Pallet &pallet = needPallet(data, request["palletNumber"]);
        if (pallet.status == "Instore")
            refuse("Pallet " + pallet.number + " is in store already");
        // With skipCardedCheck a pallet may go into store straight from "Packing".
        if (pallet.status != "Carded" && request["skipCardedCheck"] != "true")
            refuse("Pallet " + pallet.number + " is not carded");
        pallet.status = "Instore";
        pallet.owner = owner;
        return accepted();
    };
}

static const Booking transfer("POST", "/api/v4/PalletValidation/transfer", transfersTo(Pallet::Coolstore));
static const Booking keeping("POST", "/api/v4/PalletValidation/transferandkeep", transfersTo(Pallet::Packhouse));
}
