#include "packhouse/Route.h"

#include <algorithm>

using namespace practice;

namespace
{
/// The packs of one grower on a pallet.
struct GrowerPacks {
    QString grower, fruitSize;
    int packs = 0, fruit = 0;
};

QList<GrowerPacks> growersOf(const Pallet &pallet)
{
    QList<GrowerPacks> all;
    for (const Pack &pack : pallet.packs) {
        if (pack.deleted)
            continue;
        GrowerPacks *line = SampleData::find(all, &GrowerPacks::grower, pack.grower);
        if (!line)
            line = &all.emplaceBack(GrowerPacks{pack.grower, pack.fruitSize});
        ++line->packs;
        line->fruit += pack.fruit;
    }
    return all;
}

/// Field bins that hold the fruit of several growers are pallets too; their numbers have letters.
bool isBin(const Pallet &pallet)
{
    bool isNumber = false;
    pallet.number.toInt(&isNumber);
    return !isNumber;
}

QString placeOf(const Pallet &pallet)
{
    return QStringList{
        pallet.place.room, pallet.place.row, QString::number(pallet.place.column), QString::number(pallet.place.level)}
        .join(u'-');
}

Json describe(const Pallet &pallet, SampleData &data)
{
    const QList<GrowerPacks> growers = growersOf(pallet);
    int packs = 0, fruit = 0;
    for (const GrowerPacks &line : growers) {
        packs += line.packs;
        fruit += line.fruit;
    }
    const int materialGroup = data.materialGroups.first().id;
    const int produce
        = data.find(data.produces, &Produce::code, data.find(data.varieties, &Variety::code, pallet.variety)->produce)
              ->id;
    const QString fruitSize = growers.isEmpty() ? QString() : growers.first().fruitSize;
    const bool isOnHold = growers.size() > 1;
    const auto line = [&](const GrowerPacks &line) {
        return Json::object({
            {"grower", line.grower},
            {"packrun", "PR" + line.grower.mid(1) + "07"},
            {"maturityArea", data.find(data.growers, &Grower::code, line.grower)->maturityArea},
            {"packs", line.packs},
            {"fruit", line.fruit},
            {"fruitWeight", Json::raw(QByteArray::number(line.fruit * 0.105, 'f', 2))},
            {"palletNumber", pallet.number},
            {"dryMatter", "Y"},
            {"storingCharacteristic", "KB"},
            {"maturityIndicator", "M2"},
            {"packDate", "02/05/2026"},
            {"packISO", "2618"},
            {"okUntilDate", "2634"},
            {"okChinaISO", "2630"},
            {"marketHolds", isOnHold && line.grower == growers.first().grower ? "JAPAN" : ""},
            {"loPriority", "3"},
            {"custLabel", "GREEN"},
            {"conditionCheckStatus", "PASSED"},
            {"repackStatus", "NONE"},
            {"location", placeOf(pallet)},
            {"lastLocationTime", "2026-05-04T13:45:10"},
            {"variety", pallet.variety},
            {"fruitSize", line.fruitSize},
            {"materialGroupID", materialGroup},
            {"produceID", produce},
        });
    };
    return Json::object({
        {"palletNumber", pallet.number},
        {"palletId", pallet.number.right(4).toInt()},
        {"packs", packs},
        {"fruit", fruit},
        {"totalFruit", fruit},
        {"fruitPerPack", packs ? fruit / packs : 0},
        {"site", data.find(data.rooms, &Room::code, pallet.place.room)->site},
        {"ownedByTZ", pallet.place.room.startsWith(u'P') ? "True" : "False"},
        {"coolstoreProviderName", "Harbour Coolstores"},
        {"material", pallet.variety + "-" + pallet.packType},
        {"brand", pallet.brand},
        {"variety", pallet.variety},
        {"fruitClass", "1"},
        {"growMethod", "CK"},
        {"fruitSize", fruitSize},
        {"packType", pallet.packType},
        {"rejectLabelType", isBin(pallet) ? "JUICE" : ""},
        {"fruitWeight", QString::number(fruit * 0.105, 'f', 2)},
        {"labellingIndicator", "L"},
        {"packStyle", "TRAY"},
        {"packCode", "T1"},
        {"marketer", "HFL"},
        {"materialGroupID", materialGroup},
        {"produceID", produce},
        {"palletFullness", packs > 1 ? 1 : 0},
        {"packValidationResult", isOnHold ? "Warning" : "Valid"},
        {"packDate", "02/05/2026"},
        {"packIso", "2618"},
        {"okUntilDate", "23/08/2026"},
        {"okUntilISO", "2634"},
        {"okChinaISO", "2630"},
        {"rkStatusISO", "2620"},
        {"ccStatusISO", "2621"},
        {"conditionCheckStatus", "PASSED"},
        {"repackStatus", "NONE"},
        {"internalHolds", isOnHold ? "SOFT FRUIT" : ""},
        {"marketHolds", isOnHold ? "JAPAN, KOREA" : ""},
        {"blockedHolds", ""},
        {"reworkReasons", isOnHold ? "Relabel" : ""},
        {"dryMatter", "Y"},
        {"maturityIndicator", "M2"},
        {"storingCharacteristic", "KB"},
        {"loPriority", "3"},
        {"customerLabel", "GREEN"},
        {"packMake", "OJI"},
        {"packIndicator", "P1"},
        {"location", placeOf(pallet)},
        {"lastLocationTime", isBin(pallet) ? "0001-01-01T00:00:00" : "2026-05-04T13:45:10"},
        {"orderNumber", isOnHold ? "" : "SO4711"},
        {"envelopeNumber", isOnHold ? "" : "E1001"},
        {"allocatedStatus", isOnHold ? "" : "Allocated"},
        {"loadedStatus", ""},
        {"destinationMarketAccess", isOnHold ? "" : "EUROPE"},
        {"lines", Json::array(growers, line)},
        {"errorMessage", ""},
    });
}

Json reasonWithout(const char *what)
{
    return Json::object({{"errorMessage", QString::fromLatin1(what) + " does not exist"}});
}
}

static const Route palletByNumber("GET", "/api/v4/Enquiry", [](const Request &request, SampleData &data) {
    const Pallet *pallet = data.pallet(request["itemnumber"]);
    return pallet ? describe(*pallet, data) : reasonWithout("Pallet");
});

static const Route palletByPack("GET", "/api/v4/Enquiry/EnquiryByPack", [](const Request &request, SampleData &data) {
    for (const Pallet &pallet : data.pallets)
        for (const Pack &pack : pallet.packs)
            if (pack.number == request["packNo"] && !pack.deleted)
                return describe(pallet, data);
    return reasonWithout("Pack");
});

static const Route palletData("GET", "/api/v4/Enquiry/PalletData", [](const Request &request, SampleData &data) {
    const Pallet *pallet = data.pallet(request["itemnumber"]);
    if (!pallet)
        return reasonWithout("Pallet");
    const Json header = Json::object({{"palletNumber", pallet->number}, {"variety", pallet->variety},
        {"packs", pallet->packs.size()}, {"isOwnedByTarsel", false}});
    const Json lines = Json::array(growersOf(*pallet), [](const GrowerPacks &line) {
        return Json::object({{"grower", line.grower}, {"packs", line.packs}, {"fruit", line.fruit}});
    });
    return Json::object({{"errorMessage", ""},
        {"palletData",
            Json::object({{"palletHeader", Json::raw('[' + header.text() + ']')}, {"palletGrowerLines", lines}})}});
});

static const Route fieldBin("GET", "/api/v4/Enquiry/EnquiryByBinNo", [](const Request &request, SampleData &data) {
    const FieldBin *bin = data.find(data.fieldBins, &FieldBin::number, request["binNo"]);
    if (!bin)
        return reasonWithout("Bin");
    return Json::object({
        {"palletNumber", bin->number},
        {"lastLocation", bin->place.room + "-" + bin->place.row},
        {"roomCode", bin->place.room},
        {"rowCode", bin->place.row},
        {"docketNumber", bin->docket},
        {"binLotCode", bin->lot},
        {"inventoryMovementDate", "2026-04-21T09:30:00"},
        {"pickDate", "2026-04-20T00:00:00"},
        {"varietyCode", bin->variety},
        {"palletTypeCode", "WOOD"},
        {"storageMethodCode", "CA"},
        {"errorMessage", ""},
    });
});

static const Route packs("GET", "/api/v4/Enquiry/Packs/{palletNumber}", [](const Request &request, SampleData &data) {
    const Pallet *pallet = data.pallet(request["palletNumber"]);
    if (!pallet)
        return Json::object({{"packs", nullptr}, {"errorMessage", "Pallet not found"}});
    QList<Pack> shown = pallet->packs;
    if (request["includeDeletedPacks"] != "true")
        shown.removeIf([](const Pack &pack) { return pack.deleted; });
    int sequence = 0;
    return Json::object({
        {"packs",
            Json::array(shown,
                [&](const Pack &pack) {
                    return Json::object({
                        {"recordType", "PACK"},
                        {"packNumber", pack.number},
                        {"grower", pack.grower},
                        {"maturityArea", data.find(data.growers, &Grower::code, pack.grower)->maturityArea},
                        {"packrun", "PR" + pack.grower.mid(1) + "07"},
                        {"packStatus", pack.deleted ? "DELETED" : "PACKED"},
                        {"palletNumber", pallet->number},
                        {"qty", pack.fruit},
                        {"sequence", ++sequence},
                        {"variety", pallet->variety},
                        {"fruitSize", pack.fruitSize},
                        {"packType", pallet->packType},
                        {"brand", pallet->brand},
                        {"fullPackQty", data.find(data.packTypes, &PackType::code, pallet->packType)->fruit},
                    });
                })},
        {"errorMessage", ""},
    });
});
