/*
 * Offers materials to repack into, makes new pallets after a source pallet, and changes a pallet's
 * material, codes, notes and internal holds. Codes in a request go through takeCode, which checks
 * them against the lists in the sample data. Holds go through setHold, which treats the pallet and
 * its grower lines alike. A blocking hold can also take a preloaded pallet off its load.
 */
#include "packhouse/areas/rework/Ledger.h"
#include "packhouse/stock/Answers.h"

#include <QJsonArray>

// What a pallet is made of and held for: new pallets, other materials, internal holds.
namespace practice
{
// Refuses when the pack style or stacking of the material isn't in the lists, so a single such
// material makes the whole list of offers fail.
static Json offerOf(const Material &material, const SampleData &data)
{
    const Coded &style = need(findIn(data.packStyles, &Coded::code, material.packStyle()), "Unknown pack style");
    const Coded &stacking = need(findIn(data.stackings, &Coded::code, material.stacking()), "Unknown stacking");
    return Json::object({
        {"material", material.number},
        {"packCategory", material.packCategory()},
        {"packCategoryDesc", QString(style.description + ", " + stacking.description)},
        {"fruitPerPack", material.fruitPerPack},
        {"fruitPerPallet", material.fruitPerPallet()},
        {"maxFruitPerPallet", material.fruitPerPallet()},
        {"brand", material.brand},
        {"fruitSize", material.fruitSize},
        {"fruitClass", material.fruitClass},
        {"variety", material.variety},
        {"growingMethod", material.growMethod},
        {"labellingIndicator", material.labelling},
        {"packType", material.packType},
        {"packCode", material.packCategory()},
        {"packStyle", material.packStyle()},
        {"palletBase", material.palletBase()},
        {"packManufacturer", material.packMaker()},
        {"packGraphic", material.packGraphic()},
        {"packDescription", material.packDescription()},
        {"stackingConfiguration", material.stacking()},
    });
}

// Those of the pallet's variety: in its own pack style, or for a pack transfer in every other.
static const Route offeredMaterials(
    "POST", "/api/v4/Rework/PopulateRollingRepalMaterial", [](const Request &request, SampleData &data) {
        const Material own = needPallet(data, request.json()["sourcePalletNumber"].toString()).material;
        const bool isPackTransfer = request.json()["isPackTransfer"].toBool();
        // Refuses when the variety has no materials at all. If it has some but none in a fitting
        // pack style, the answer is an empty list.
        need(findIn(data.materials, &Material::variety, own.variety), "There are no materials of " + own.variety);
        QList<Json> offers;
        for (const Material &material : std::as_const(data.materials))
            if (material.variety == own.variety && (material.packStyle() != own.packStyle()) == isPackTransfer)
                offers << offerOf(material, data);
        return Json::object({{"errorMessage", ""}, {"materialData", Json::array(offers)}});
    });

// Number and pack type must both match. The result is a copy, so a pallet can change its own
// material without touching the list.
static Material materialNamedIn(const QJsonValue &body, const SampleData &data)
{
    const QString number = body["materialNumber"].toString(), packType = body["packType"].toString();
    for (const Material &material : data.materials)
        if (material.number == number && material.packType == packType)
            return material;
    refuse("There is no material " + number + " in pack type " + packType);
}

/// A code that the request leaves out stays as it is. "N" is none, where the list has no such code.
static void takeCode(QString &code, const QJsonValue &given, const QList<Coded> &known)
{
    if (!given.isString())
        return;
    code = given.toString();
    // An "N" that the list doesn't know becomes empty, and the check below lets an empty code
    // pass. If the list does have an "N", it stays as a code like the others. An empty string in
    // the request clears the code as well.
    if (code == "N" && idOf(known, code) == 0)
        code.clear();
    if (!code.isEmpty() && idOf(known, code) == 0)
        refuse("There is no code " + code);
}

static void takeLabels(Pallet &pallet, const QJsonValue &body, const SampleData &data)
{
    takeCode(pallet.customerLabel, body["customerLabel"], data.customerLabels);
    takeCode(pallet.packLabel, body["packLabel"], data.packLabels);
    takeCode(pallet.packIndicator, body["packIndicator"], data.packIndicators);
}

static const Booking newPallet(
    "POST", "/api/v4/Rework/CreateAndGetNewPallet", [](const Request &request, SampleData &data) {
        const QJsonValue body = request.json();
        const Pallet &source = needPallet(data, body["sourcePalletNumber"].toString());
        // The material comes from the request, while site, dates and dry matter are taken over
        // from the source. No fruit or packs move here, and the source stays as it is.
        Pallet pallet{.material = materialNamedIn(body, data),
            .site = source.site,
            .packed = source.packed,
            .okUntil = source.okUntil,
            .dryMatter = source.dryMatter};
        takeLabels(pallet, body, data);
        takeCode(pallet.marketer, body["marketer"], data.marketers);
        takeCode(pallet.plant, body["ruzPlant"], data.plants);
        return palletDataAnswer(data.addPallet(pallet), data);
    });

static const Booking palletAttributes(
    "POST", "/api/v4/Rework/SetPalletAttributes", [](const Request &request, SampleData &data) {
        const QJsonValue body = request.json();
        Pallet &pallet = needPallet(data, body["palletNumber"].toString());
        if (pallet.site != body["siteCode"].toString())
            refuse("Pallet " + pallet.number + " is at " + pallet.site);
        // The material must be set first: the limit on fruit depends on it, and the labelling
        // indicator taken below is part of it and would be overwritten by a later assignment.
        pallet.material = materialNamedIn(body, data);
        refuseIfOverfull(pallet);
        takeLabels(pallet, body, data);
        takeCode(pallet.material.labelling, body["labellingIndicator"], data.labellingIndicators);
        takeCode(pallet.plant, body["plant"], data.plants);
        takeCode(pallet.subBrand, body["subBrand"], data.subBrands);
        takeCode(pallet.conditioningIndicator, body["conditioningIndicator"], data.conditioningIndicators);
        takeCode(pallet.temperatureIndicator, body["temperatureIndicator"], data.temperatureIndicators);
        takeCode(pallet.trialIndicator, body["trialPackagingIndicator"], data.trialIndicators);
        // Unlike the codes, reference and notes that the request leaves out are emptied, as a
        // missing value reads as an empty string.
        pallet.reference = body["pcReference"].toString();
        pallet.note = body["pcNote"].toString();
        pallet.note2 = body["pcNote2"].toString();
        return accepted();
    });

static void setHold(Pallet &pallet, const InternalHold &hold, bool isSet)
{
    const auto set = [&](Holds &holds) {
        // Takes the code out of both lists even when it is to be set, so that setting it twice
        // leaves one entry, and a hold that doesn't block leaves no old block behind.
        holds.internal.removeAll(hold.code);
        holds.blocked.removeAll(hold.code);
        if (isSet)
            holds.internal << hold.code;
        if (isSet && hold.blocks)
            holds.blocked << hold.code;
    };
    set(pallet.holds);
    // The lines keep holds of their own, which have to follow those of the pallet.
    for (GrowerLine &line : pallet.lines)
        set(line.holds);
}

static const Booking palletHolds(
    "POST", "/api/v4/Rework/SetPalletInternalHolds", [](const Request &request, SampleData &data) {
        const QJsonValue body = request.json();
        Pallet &pallet = need(findIn(data.pallets, &Pallet::id, body["palletId"].toInt()), "The pallet does not exist");
        // Removals go first, so a hold that is named in both lists ends up set.
        for (const bool isSet : {false, true})
            for (const QJsonValue named : body[isSet ? "internalHoldsToAdd" : "internalHoldsToRemove"].toArray()) {
                const QString code = named["code"].toString();
                setHold(pallet, need(findIn(data.internalHolds, &InternalHold::code, code), "There is no hold " + code),
                    isSet);
            }
        // Looks at all blocks on the pallet after the changes, not just at the holds added now.
        // The pallet's state and the load's list are changed together, or the load would still
        // name a pallet that counts as not loaded.
        if (pallet.loading == Pallet::Preloaded && !pallet.holds.blocked.isEmpty()) {
            pallet.loading = Pallet::NotLoaded;
            if (Load *load = data.loadOf(pallet.number))
                load->pallets.removeAll(pallet.number);
        }
        return accepted();
    });
}
