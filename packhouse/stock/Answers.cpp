/*
 * Turns a pallet into the JSON answers for the enquiry, the pallet data, the validation and the
 * list of packs. Small helpers each produce a group of fields, and the answers join these with +
 * and add what is their own. Some facts appear in several answers in different forms, as a number
 * or text, or as a calendar day or a week date, so a change in a shared helper reaches more than
 * one answer.
 */
#include "packhouse/stock/Answers.h"

#include "packhouse/Refusal.h"

namespace practice
{
namespace
{
/// The server writes what it lacks as "", and not as null.
QString text(const QString &value)
{
    return value.isNull() ? "" : value;
}

QString kilograms(int fruit)
{
    // Two decimals are written even for whole values: 200 fruit give "21.00".
    return QString::number(fruit * 0.105, 'f', 2);
}

QString dayOf(QDate date)
{
    // An invalid date gives no text and so ends up as "".
    return text(date.toString("dd/MM/yyyy"));
}

Json holdsOf(const Holds &holds)
{
    // Several holds are joined by commas without spaces, such as "JP,KR". The same three fields
    // serve pallets and grower lines.
    return Json::object({{"marketHolds", text(holds.market.join(','))},
        {"internalHolds", text(holds.internal.join(','))}, {"blockedHolds", text(holds.blocked.join(','))}});
}

Json placeOf(const Place &place)
{
    // The column is a number that cannot itself say "none", so the room decides: without a room it
    // is empty text, while column 0 in a known room is written as "0".
    return Json::object({{"locationRoom", text(place.room)}, {"locationRow", text(place.row)},
        {"locationColumn", place.room.isEmpty() ? "" : QString::number(place.column)},
        {"locationHeight", text(place.level)}});
}

/// What headers and the enquiry's lines say alike.
Json kindOf(const Pallet &pallet)
{
    const Material &material = pallet.material;
    return Json::object({
        {"palletNumber", pallet.number},
        {"material", material.number},
        {"brand", material.brand},
        {"variety", material.variety},
        {"fruitClass", material.fruitClass},
        {"fruitSize", material.fruitSize},
        {"packType", material.packType},
        {"packStyle", material.packStyle()},
        {"packCode", material.packCategory()},
        {"labellingIndicator", material.labelling},
        {"fruitPerPack", material.fruitPerPack},
        {"marketer", pallet.marketer},
        {"packIndicator", pallet.packIndicator},
        {"repackStatus", text(pallet.repackStatus)},
        {"coolstoreProviderName", pallet.owner == Pallet::Packhouse ? "Tarsel" : "Virelo"},
    });
}

/// What both forms of a header say alike.
Json headerOf(const Pallet &pallet, SampleData &data)
{
    // Either search may find nothing. The fields that depend on it are then sent as empty text and
    // not left out.
    const Order *order = data.order(pallet.order);
    const Load *load = data.loadOf(pallet.number);
    return kindOf(pallet) + holdsOf(pallet.holds) + placeOf(pallet.place)
        + Json::object({
            {"packs", pallet.wholePacks()},
            {"maxPacksPerPallet", pallet.material.packsPerPallet},
            {"dryMatter", pallet.dryMatter},
            {"maturityIndicator", pallet.maturityIndicator},
            {"storingCharacteristic", pallet.storingCharacteristic},
            {"customerLabel", pallet.customerLabel},
            {"packLabel", pallet.packLabel},
            {"conditionCheckStatus", pallet.checkStatus()},
            {"xSenseTagNumber", text(pallet.tag)},
            {"orderNumber", text(pallet.order)},
            {"envelopeNumber", load ? load->number : ""},
            {"destinationMarketAccess", order ? order->market : ""},
        });
}

/// What both forms of a line say alike.
Json lineOf(const GrowerLine &line, const Pallet &pallet, const SampleData &data)
{
    // Packs, fruit, holds, dry matter and check status are the line's own. Protocol, maturity,
    // storing characteristic and priority come from the pallet, so they are the same on its lines.
    const Grower &grower = data.growerOf(line.packrun);
    return holdsOf(line.holds)
        + Json::object({
            {"grower", grower.code},
            {"maturityArea", grower.maturityArea},
            {"packrun", line.packrun},
            {"packs", pallet.wholePacks(line)},
            {"fruit", pallet.looseFruit(line)},
            {"quantityFruitOnPallet", line.fruit},
            {"dryMatter", text(line.dryMatter)},
            {"protocol", pallet.protocol},
            {"maturityIndicator", pallet.maturityIndicator},
            {"storingCharacteristic", pallet.storingCharacteristic},
            {"loadoutPriority", QString::number(pallet.loadoutPriority)},
            {"conditionCheckStatus", text(line.checkStatus)},
            {"okUntilDate", weekDate(line.okUntil)},
        });
}

/// What the enquiry says of a pallet, and again of each line with that line's fruit.
Json standingOf(const Pallet &pallet, const SampleData &data, int fruit)
{
    const MaterialGroup &group = data.materialGroup(pallet.material.group);
    // The status is compared without regard to case. A pallet that has left keeps its status, so
    // the loading state is asked too, and its fruit then counts as 0 in store.
    const bool isInStore = pallet.status.toLower() == "instore" && pallet.loading != Pallet::Gone;
    // The China date lies 14 days before okUntil. An invalid okUntil stays invalid through the
    // subtraction and gives "".
    return Json::object({
        {"site", pallet.site},
        {"materialGroupID", group.id},
        {"produceID", data.produceOf(group).id},
        {"totalFruit", fruit},
        {"instoreFruit", isInStore ? fruit : 0},
        {"palletFullness", pallet.isFull() ? 1 : 0},
        {"packMake", pallet.material.packMaker()},
        {"loPriority", QString::number(pallet.loadoutPriority)},
        {"okChinaISO", weekDate(pallet.okUntil.addDays(-14))},
        {"location", text(pallet.place.inWords())},
        {"lastLocationTime", pallet.located},
    });
}

Json withPalletData(const Json &header, const Json &lines)
{
    // The header is a single object, but the answer's form wants it in an array.
    return Json::object({{"errorMessage", ""},
        {"palletData",
            Json::object({{"palletHeader", Json::array(QList<Json>{header})}, {"palletGrowerLines", lines}})}});
}

/// Whether there is a label for each pack, and a pack for each label.
QString packValidationOf(const Pallet &pallet)
{
    if (pallet.isBin())
        return "None";
    // Counts the packs whose deleted flag is false.
    const qsizetype labels = std::ranges::count(pallet.packs, false, &Pack::deleted);
    int mostPacks = 0;
    // Loose fruit of a line may sit in one more pack, which gives an upper bound. With one line of
    // 5 packs and some loose fruit and another of 3 packs, the bound is 9. If the pallet has 8
    // whole packs, then 8 or 9 labels are "Valid", 7 are "Invalid" and 10 are a "Warning".
    for (const GrowerLine &line : pallet.lines)
        mostPacks += pallet.wholePacks(line) + (pallet.looseFruit(line) > 0);
    return labels > mostPacks ? "Warning" : labels < pallet.wholePacks() ? "Invalid" : "Valid";
}
}

QString weekDate(QDate date)
{
    int year = 0;
    // The year must come from weekNumber(), as days around New Year can belong to a week of the
    // neighbouring year.
    const int week = date.weekNumber(&year);
    // Four digits of year, two of week and one of weekday, with Monday as 1: Wednesday of week 7
    // in 2030 gives "2030073". An invalid date gives "".
    return date.isValid() ? QString::number(year * 1000 + week * 10 + date.dayOfWeek()) : "";
}

QString allocationOf(const Pallet &pallet)
{
    // Without an order the pre-allocated mark has no effect.
    return pallet.order.isEmpty() ? "" : pallet.isPreAllocated ? "PA" : "A";
}

QString loadoutStatusOf(const Pallet &pallet)
{
    // The loading state outranks the allocation, which shows only while the pallet is not on a
    // load. Preloaded and loaded pallets both give "P".
    if (pallet.loading == Pallet::NotLoaded)
        return allocationOf(pallet);
    return pallet.loading == Pallet::Gone ? "C" : "P";
}

Json enquiryAnswer(const Pallet &pallet, SampleData &data)
{
    // Indexed by pallet.loading, so the entries must follow the order of its states, and a new
    // state needs an entry here and in palletDataAnswer().
    static const QStringList loadedStatus{"", "PL", "LO", "Committed"};
    const auto describe = [&](const GrowerLine &line) {
        // standingOf() gets the line's fruit here and the whole pallet's below, so its totals fit
        // the object they are in.
        return kindOf(pallet) + lineOf(line, pallet, data) + standingOf(pallet, data, line.fruit)
            + Json::object({
                {"growerLineTransactionID", line.id},
                {"packrunBatchId", idOf(data.packruns, line.packrun)},
                {"fruitWeight", Json::raw(kilograms(line.fruit).toLatin1())},
                {"packDate", dayOf(line.packed)},
                {"packISO", weekDate(line.packed)},
                {"custLabel", pallet.customerLabel},
                // On a line, whatever its name says, the flag is set while clearance is awaited.
                {"isClearedAndNotAwaitingNIRClearance", !pallet.isCleared},
            });
    };
    // The fruit field is what remains beyond whole packs: 207 fruit in 8 packs of 25 leave 7. The
    // weight is text here but a bare number on the lines.
    return headerOf(pallet, data) + standingOf(pallet, data, pallet.fruit())
        + Json::object({
            {"palletId", pallet.id},
            {"ownedByTZ", pallet.owner == Pallet::Packhouse ? "True" : "False"},
            {"growMethod", pallet.material.growMethod},
            {"fruit", pallet.fruit() - pallet.wholePacks() * pallet.material.fruitPerPack},
            {"fruitWeight", kilograms(pallet.fruit())},
            {"rejectLabelType", text(pallet.rejectLabel)},
            {"packValidationResult", packValidationOf(pallet)},
            {"packDate", dayOf(pallet.packed)},
            {"packIso", weekDate(pallet.packed)},
            {"okUntilDate", dayOf(pallet.okUntil)},
            {"okUntilISO", weekDate(pallet.okUntil)},
            {"reworkReasons", text(pallet.reworkReasons)},
            {"allocatedStatus", allocationOf(pallet)},
            {"loStatus", loadoutStatusOf(pallet)},
            {"loadedStatus", loadedStatus[pallet.loading]},
            {"lines", Json::array(pallet.lines, describe)},
            {"errorMessage", ""},
        });
}

Json palletDataAnswer(const Pallet &pallet, SampleData &data)
{
    // Unlike the enquiry's list, this one gives loaded and gone pallets the same letter.
    static const QStringList preloadStatus{"", "P", "L", "L"};
    const Order *order = data.order(pallet.order);
    // Clearance is written as it stands here, not turned round as on the enquiry's lines. The pack
    // date is a week date, where the enquiry's header has a calendar day under the same name.
    const Json header = headerOf(pallet, data)
        + Json::object({
            {"siteCode", pallet.site},
            {"ruzPlant", pallet.plant},
            {"materialGroupCode", pallet.material.group},
            {"palletStatus", pallet.status},
            {"isOwnedByTarsel", pallet.owner == Pallet::Packhouse},
            {"isClearedAndNotAwaitingNIRClearance", pallet.isCleared},
            {"quantityFruitOnPallet", pallet.fruit()},
            {"maxFruitPerPallet", pallet.material.fruitPerPallet()},
            {"growingMethod", pallet.material.growMethod},
            {"subBrand", text(pallet.subBrand)},
            {"protocol", pallet.protocol},
            {"conditioningIndicator", text(pallet.conditioningIndicator)},
            {"trialPackingIndicator", text(pallet.trialIndicator)},
            {"temperatureIndicator", text(pallet.temperatureIndicator)},
            {"pcReference", text(pallet.reference)},
            {"pcNote", text(pallet.note)},
            {"pcNote2", text(pallet.note2)},
            {"lastLocationTime", text(pallet.located.toString("dd/MM/yyyy HH:mm:ss"))},
            {"packDate", weekDate(pallet.packed)},
            {"okUntilDate", weekDate(pallet.okUntil)},
            {"loadoutPriority", QString::number(pallet.loadoutPriority)},
            {"preloadStatus", preloadStatus[pallet.loading]},
            {"preAllocatedStatus", allocationOf(pallet)},
            {"preAllocatedOrderNumber", text(pallet.order)},
            {"orderShipment", order ? order->ship : ""},
            {"orderDestination", order ? order->destination : ""},
            {"orderLoadEndDate", order ? dayOf(order->loadBy) : ""},
        });
    const auto describe = [&](const GrowerLine &line) {
        // Ids are text here and numbers in the enquiry. The last character of a packrun is its
        // batch, so "10011" splits into run "1001" and batch "1". This needs a packrun that is not
        // empty.
        return lineOf(line, pallet, data)
            + Json::object({
                {"growerLineTransactionID", QString::number(line.id)},
                {"packrunBatchId", QString::number(idOf(data.packruns, line.packrun))},
                {"productionRun", line.packrun.chopped(1)},
                {"batch", line.packrun.right(1)},
                {"packDate", weekDate(line.packed)},
            });
    };
    return withPalletData(header, Json::array(pallet.lines, describe));
}

Json validationDataAnswer(const Pallet &pallet, SampleData &data)
{
    const Material &material = pallet.material;
    // productionFacilityID is the id that carding compares with the request's siteId. A facility
    // that is not among the sites is refused, because its name is needed. With 14 whole packs of
    // 20, toFillPacks is 6.
    const Json header = holdsOf(pallet.holds)
        + Json::object({
            {"id", pallet.id},
            {"palletNumber", pallet.number},
            {"pallet_Status", pallet.status},
            {"pallet_Reference", text(pallet.reference)},
            {"productionFacilityID", idOf(data.sites, pallet.facility)},
            {"production_Facility", need(findIn(data.sites, &Site::code, pallet.facility), "Unknown facility").name},
            {"packs", pallet.wholePacks()},
            {"toFillPacks", material.packsPerPallet - pallet.wholePacks()},
            {"material", material.number},
            {"brand", material.brand},
            {"variety", material.variety},
            {"class", material.fruitClass},
            {"growing_Method", material.growMethod},
            {"fruit_Size", material.fruitSize},
            {"pack_Type", material.packType},
            {"labellingIndicator", material.labelling},
        });
    const auto describe = [&](const GrowerLine &line) {
        return Json::object(
            {{"productionRunBatch", line.packrun}, {"dryMatter", text(line.dryMatter)}, {"protocol", pallet.protocol},
                {"maturityIndicatorCode", pallet.maturityIndicator}, {"packs", pallet.wholePacks(line)}});
    };
    return withPalletData(header, Json::array(pallet.lines, describe));
}

Json packsAnswer(const Pallet &pallet, SampleData &data, bool withDeleted)
{
    const Material &material = pallet.material;
    const auto describe = [&](const Pack &pack) {
        // The grower is looked up for each pack by its own packrun, since a pallet may hold fruit
        // of several growers.
        const Grower &grower = data.growerOf(pack.packrun);
        return Json::object({
            {"recordType", "PACK"},
            {"packId", pack.id},
            {"packNumber", pack.number},
            {"sequence", pack.sequence},
            {"packStatus", pack.deleted ? "D" : ""},
            {"palletNumber", pallet.number},
            {"grower", grower.code},
            {"maturityArea", grower.maturityArea},
            {"packrun", pack.packrun},
            {"packrunBatchCode", pack.packrun.right(1)},
            {"qty", material.fruitPerPack},
            {"fullPackQty", material.fruitPerPack},
            {"brand", material.brand},
            {"variety", material.variety},
            {"fruitClass", material.fruitClass},
            {"growMethod", material.growMethod},
            {"fruitSize", material.fruitSize},
            {"packType", material.packType},
        });
    };
    // Deleted packs are removed from a copy, so the pallet keeps its full list. Where they are
    // wanted, they carry the status "D".
    QList<Pack> shown = pallet.packs;
    shown.removeIf([&](const Pack &pack) { return pack.deleted && !withDeleted; });
    return Json::object({{"packs", Json::array(shown, describe)}, {"errorMessage", ""}});
}
}
