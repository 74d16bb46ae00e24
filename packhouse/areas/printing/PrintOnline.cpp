/*
 * Serves the screen at a grader's drop: what is being packed there, a new pallet for it, and packs
 * that are put on a pallet one by one. A drop leads to its material through dropOf, which packJob,
 * createPallet and attachPacks use so that a request can't mix graders. Packs start in
 * data.loosePacks, and attach moves them to a pallet as both a pack and fruit in a grower line.
 */
#include "packhouse/areas/printing/Printing.h"
#include "packhouse/areas/rework/Ledger.h"

using namespace practice;

static QString packCountOf(const Pallet &pallet)
{
    return QString("%1 of %2").arg(pallet.wholePacks()).arg(pallet.material.packsPerPallet);
}

static Json done(const Json &data)
{
    return Json::object({{"result", true}, {"errorMessage", ""}, {"data", data}});
}

// packingDrop has already refused a drop that is unknown or has no pack job. Drop 5 with grader 1
// is refused here, as it belongs to grader 2.
static const Drop &dropOf(const QString &graderId, const QString &dropId)
{
    const Drop &drop = packingDrop(dropId.toInt());
    if (drop.grader != graderId.toInt())
        refuse("The drop is not on this grader");
    return drop;
}

static Reply packJob(const Request &request, SampleData &data)
{
    const Drop &drop = dropOf(request["nGraderID"], request["nGraderDropID"]);
    const Material material = data.material(drop.material);
    const QStringList words{
        material.brand, material.variety, material.fruitClass, material.fruitSize, material.labelling};
    return Json::object({
        {"errorMessage", ""},
        {"fruitSizeCode", material.fruitSize},
        {"fruitSizeBackColor", drop.colour},
        {"fruitSizeForeColor", drop.ink},
        {"packCategory", material.packCategory()},
        {"packStyleImage", QString::fromLatin1(pictureOfPack(material).toBase64())},
        {"fruitLabelImage", QString::fromLatin1(pictureOfFruitLabel(drop.colour).toBase64())},
        {"materialData", words.join(' ')},
        {"material", material.number},
    });
}

// All the checks come before the first change, so a refused pack stays loose and the pallet as it
// was. They run again for each pack, because the one before may have filled the pallet.
static void attach(SampleData &data, Pallet &pallet, const QString &packNumber)
{
    if (const Pallet *other = data.palletOfPack(packNumber))
        refuse("Pack is already on pallet " + other->number);
    const LoosePack loose = need(data.loosePack(packNumber), "Pack does not exist");
    if (loose.material.number != pallet.material.number)
        refuse("Pack is of material " + loose.material.number + ", the pallet of " + pallet.material.number);
    if (pallet.isFull())
        refuse("Pallet is full");
    // The line takes its date and dry matter limits from the pallet, but its packrun from the
    // pack.
    const GrowerLine fresh{
        .packrun = loose.packrun, .packed = inDays(0), .okUntil = pallet.okUntil, .dryMatter = pallet.dryMatter};
    lineLike(data, pallet, fresh).fruit += loose.fruit;
    // Positions count from 1: on a pallet that has two packs, this one gets 3.
    pallet.packs << Pack{loose.id, loose.number, int(pallet.packs.size()) + 1, loose.packrun};
    // Taken off the loose packs last, so that it isn't in both lists afterwards.
    data.loosePacks.removeIf([&](const LoosePack &pack) { return pack.number == packNumber; });
}

// A display between two drops starts without anybody signing in.
static const Route dropData("GET", "/api/v4/PrintOnline", packJob, Route::Everyone);

static const Booking createPallet(
    "POST", "/api/v4/PrintOnline/CreateUnpalletisedPallet", [](const Request &request, SampleData &data) {
        const Drop &drop = dropOf(request["graderId"], request["graderDropId"]);
        // A grader has the number of its site, and sites count from 1, hence the 1 taken off.
        const QString site = data.sites[drop.grader - 1].code;
        const Pallet &pallet = data.addPallet({.material = data.material(drop.material),
            .site = site,
            .owner = Pallet::Packhouse,
            .status = "Packing",
            .packed = inDays(0),
            .facility = site});
        return done(Json::object({{"PalletNumber", pallet.number}, {"PackCount", packCountOf(pallet)}}));
    });

static const Booking attachPacks(
    "POST", "/api/v4/PrintOnline/AttachUnpalletisedPacksToPallet", [](const Request &request, SampleData &data) {
        Pallet &pallet = needPallet(data, request["palletNumber"]);
        // Both ids at -1 mean that no drop is involved, so the comparison with the drop's material
        // is skipped. attach still compares the material of every pack with that of the pallet.
        const bool isTopUp = request["graderId"] == "-1" && request["graderDropId"] == "-1";
        if (!isTopUp && dropOf(request["graderId"], request["graderDropId"]).material != pallet.material.number)
            refuse("The drop packs another material than the pallet has");
        for (const QString &pack : textsOf(request.json()))
            attach(data, pallet, pack);
        return done(packCountOf(pallet));
    });

static const Route palletBase(
    "GET", "/api/v4/Enquiry/GetEmptyPalletBaseData", [](const Request &request, SampleData &data) {
        const Pallet &pallet = need(data.pallet(request["palletNumber"]), "Pallet does not exist");
        const QString description = pallet.number + ' ' + pallet.material.packType;
        // One text with bars between its parts, in a fixed order: material number, pack count,
        // then pallet number with pack type.
        return done(QStringList{pallet.material.number, packCountOf(pallet), description}.join('|'));
    });
