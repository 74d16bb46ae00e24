#include "packhouse/areas/MissionRequest.h"
#include "packhouse/areas/roommap/RoomMap.h"
#include "packhouse/Route.h"
#include "packhouse/stock/Answers.h"

#include <QJsonArray>
#include <QJsonObject>

using namespace practice;

namespace
{
using Pallets = QList<const Pallet *>;

QString text(const QString &value)
{
    return value.isNull() ? "" : value;
}

Json accepted(std::initializer_list<Json::Member> members)
{
    return Json::object({{"result", true}, {"errorMessage", ""}}) + Json::object(members);
}

/// Of one material group, or without one of all those of the produce, or without that of all.
bool isAskedFor(const QString &groupCode, int groupId, const QString &produce, const SampleData &data)
{
    const MaterialGroup &group = data.materialGroup(groupCode);
    return groupId > 0 ? group.integration == groupId : produce.isEmpty() || group.produce == produce;
}

/// In the order in which they came.
Pallets standingIn(const Room &room, const QJsonValue &request, const SampleData &data)
{
    const int groupId = request["coolstoreIntegrationId"].toInt();
    const QString produce = request["produceCode"].toString();
    Pallets pallets;
    for (const Pallet &pallet : data.pallets)
        if (pallet.place.room == room.code && pallet.loading != Pallet::Gone
            && isAskedFor(pallet.material.group, groupId, produce, data))
            pallets << &pallet;
    std::ranges::stable_sort(pallets, {}, &Pallet::located);
    return pallets;
}

QStringList packrunsOf(const Pallet &pallet)
{
    QStringList packruns;
    for (const GrowerLine &line : pallet.lines)
        packruns << line.packrun;
    packruns.removeDuplicates();
    return packruns;
}

QString envelopeOf(const Pallet &pallet, SampleData &data)
{
    const Load *load = data.loadOf(pallet.number);
    return load ? load->number : "";
}

Json materialOf(const Material &material)
{
    return Json::object({{"brandCode", material.brand}, {"varietyCode", material.variety},
        {"fruitClassCode", material.fruitClass}, {"growingMethod", material.growMethod},
        {"fruitSizeCode", material.fruitSize}, {"packTypeCode", material.packType}});
}

Json describe(const Pallet &pallet, const Room &room, SampleData &data)
{
    return materialOf(pallet.material)
        + Json::object({
            {"palletId", QString::number(pallet.id)},
            {"palletNumber", pallet.number},
            {"locationRowCode", text(pallet.place.row)},
            {"locationColumn", QString::number(pallet.place.column)},
            {"locationHeight", text(pallet.place.level)},
            {"lastLocationTime", pallet.located},
            {"packs", pallet.wholePacks()},
            {"partPalletFlag", !pallet.isFull()},
            {"storageMethod", room.storageMethod},
            {"loadoutPriority", pallet.loadoutPriority},
            {"orderNumber", text(pallet.order)},
            {"envelopeNumber", envelopeOf(pallet, data)},
            {"loStatus", loadoutStatusOf(pallet)},
            {"storingCharacteristic", pallet.storingCharacteristic},
            {"maturityIndicator", pallet.maturityIndicator},
            {"marketAccessCodes", text(pallet.holds.market.join(','))},
            {"internalHolds", text(pallet.holds.internal.join(','))},
            {"packrunCodes", text(packrunsOf(pallet).join(','))},
            {"dryMatterCode", pallet.dryMatter},
            {"materialGroupId", data.materialGroup(pallet.material.group).id},
            {"labellingIndicator", pallet.material.labelling},
            {"missionRequestNumber", data.own<Missions>().numberFor(pallet.number)},
            {"ccStatus", pallet.checkStatus()},
        });
}

/// What describes a bin, by the names that a request for a count uses.
QJsonObject attributesOf(const FieldBin &bin, const SampleData &data)
{
    const Grower &grower = need(findIn(data.growers, &Grower::code, bin.grower), "There is no grower " + bin.grower);
    const Variety &variety = need(findIn(data.varieties, &Variety::code, bin.variety), "Unknown variety");
    return {{"kpin", grower.code.mid(1)}, {"growerCode", grower.code}, {"varietyCode", variety.code},
        {"produceCode", variety.produce}, {"binLot", QString::number(bin.lot)},
        {"maturityAreaCode", grower.maturityArea}};
}

Json describe(const FieldBin &bin, const SampleData &data)
{
    const QJsonObject attributes = attributesOf(bin, data);
    const auto its = [&](const char *name) { return attributes[name].toString(); };
    return Json::object({{"binNumber", bin.number}, {"produceCode", its("produceCode")}, {"varietyCode", bin.variety},
        {"kpin", its("kpin")}, {"growerNumber", bin.grower}, {"maturityAreaCode", its("maturityAreaCode")},
        {"binLotCode", its("binLot")}, {"roomCode", text(bin.place.room)}, {"rowCode", text(bin.place.row)},
        {"column", QString::number(bin.place.column)}, {"height", text(bin.place.level)}});
}

bool meets(const Pallet &pallet, const QJsonValue &criteria, SampleData &data)
{
    const auto isAmong = [&](const char *list, const QStringList &its) {
        const QJsonArray wanted = criteria[list].toArray();
        return wanted.isEmpty() || std::ranges::any_of(its, [&](const QString &one) { return wanted.contains(one); });
    };
    for (const QJsonValue &market : criteria["lstMarketAccess"].toArray())
        if (!pallet.holds.market.contains(market.toString()))
            return false;
    const Material &material = pallet.material;
    const QString group = criteria["fruitGroup"].toString();
    const QJsonArray priorities = criteria["lstLoadOutPriorities"].toArray();
    return criteria["partPalletFlag"] != (pallet.isFull() ? "Part" : "Full")
        && (group.isEmpty() || group == material.variety + material.fruitClass + material.growMethod)
        && (priorities.isEmpty() || priorities.contains(pallet.loadoutPriority)) && isAmong("lstOrders", {pallet.order})
        && isAmong("lstBrandCodes", {material.brand}) && isAmong("lstFruitSizes", {material.fruitSize})
        && isAmong("lstPackStyles", {material.packStyle()})
        && isAmong("lstStackingConfigurations", {material.stacking()}) && isAmong("lstDryMatters", {pallet.dryMatter})
        && isAmong("lstMaturityIndicators", {pallet.maturityIndicator})
        && isAmong("lstStoringCharacteristics", {pallet.storingCharacteristic})
        && isAmong("lstPackruns", packrunsOf(pallet)) && isAmong("lstLabellingIndicators", {material.labelling})
        && isAmong("lstInternalHolds", pallet.holds.internal)
        && isAmong("lstMissionRequestNumbers", {data.own<Missions>().numberFor(pallet.number)})
        && isAmong("lstEnvelopeNumbers", {envelopeOf(pallet, data)});
}

/// Of each variety, in percent. Some answers spell their members with capitals.
Json sharesOf(const Pallets &pallets, const char *code, const char *percentage)
{
    std::map<QString, int> counts;
    for (const Pallet *pallet : pallets)
        ++counts[pallet->material.variety];
    return Json::array(counts, [&](const auto &count) {
        const double share = 100. * count.second / double(pallets.size());
        return Json::object({{code, count.first}, {percentage, Json::raw(QByteArray::number(share, 'f', 1))}});
    });
}

Json statusAnswer(const QList<Json> &rooms)
{
    if (rooms.isEmpty())
        refuse("No data found");
    return accepted({{"rooms", Json::array(rooms)}});
}

Json describe(const LocationBook::Move &move, SampleData &data)
{
    const Pallet *pallet = data.pallet(move.item);
    const Room *room = data.room(move.place.room);
    const Json place = Json::object({{"palletNumber", move.item}, {"locationRoomCode", text(move.place.room)},
        {"locationRowCode", text(move.place.room + move.place.row)},
        {"locationColumn", QString::number(move.place.column)}, {"locationHeight", text(move.place.level)},
        {"locationTime", move.time}, {"locationTimeAsString", text(move.time.toString("dd/MM/yyyy HH:mm"))},
        {"username", text(move.userName)}, {"coolstoreCode", room ? room->site : ""}});
    if (!pallet)
        return place;
    return place + materialOf(pallet->material) + Json::object({{"labeingIndicatorCode", pallet->material.labelling}});
}
}

static const Route pallets("POST", "/api/v4/RoomMap/getPalletsForRoom", [](const Request &request, SampleData &data) {
    const QJsonValue asked = request.json();
    const QString code = asked["roomCode"].toString();
    const Room &room = need(data.room(code), "There is no room " + code);
    Pallets found = standingIn(room, asked, data);
    if (const QJsonArray rows = asked["rowCodes"].toArray(); !rows.isEmpty())
        found.removeIf([&](const Pallet *pallet) { return !rows.contains(pallet->place.row); });
    return accepted({{"items", Json::array(found, [&](const Pallet *one) { return describe(*one, room, data); })}});
});

static const Route bins("GET", "/api/v4/RoomMap/getBinsForRoom", [](const Request &request, SampleData &data) {
    const QString room = request.json()["roomCode"].toString();
    QList<FieldBin> found = data.fieldBins;
    found.removeIf([&](const FieldBin &bin) { return bin.place.room != room; });
    std::ranges::stable_sort(found, {}, &FieldBin::moved);
    return accepted({{"items", Json::array(found, [&](const FieldBin &bin) { return describe(bin, data); })}});
});

static const Route binDetails("GET", "/api/v4/RoomMap/getBinDetails", [](const Request &request, SampleData &data) {
    return accepted({{"bin", describe(need(data.fieldBin(request.json().toString()), "Bin does not exist"), data)}});
});

static const Route status("GET", "/api/v4/RoomMap/getRoomStatus", [](const Request &request, SampleData &data) {
    const QJsonValue criteria = request.json();
    QList<Json> rooms;
    for (const Room &room : data.rooms) {
        Pallets found = criteria["coolstoreCode"] == room.site ? standingIn(room, criteria, data) : Pallets();
        found.removeIf([&](const Pallet *pallet) { return !meets(*pallet, criteria, data); });
        const auto count = [&](const char *state) {
            return std::ranges::count_if(found, [&](const Pallet *one) { return loadoutStatusOf(*one) == state; });
        };
        if (!found.isEmpty())
            rooms << Json::object({{"roomCode", room.code}, {"qty", found.size()}, {"qtyAllocated", count("A")},
                {"qtyPreAllocated", count("PA")}, {"qtyPreloaded", count("P")},
                {"varietyWeighting", sharesOf(found, "varietyCode", "percentage")}});
    }
    return statusAnswer(rooms);
});

static const Route binStatus("GET", "/api/v4/RoomMap/getBinRoomStatus", [](const Request &request, SampleData &data) {
    const QJsonValue criteria = request.json();
    const auto isWanted = [&](const FieldBin &bin) {
        const QJsonObject attributes = attributesOf(bin, data);
        return std::ranges::all_of(attributes.keys(),
            [&](const QString &key) { return criteria[key].toString().isEmpty() || criteria[key] == attributes[key]; });
    };
    QList<Json> rooms;
    for (const Room &room : data.rooms) {
        const auto count = std::ranges::count_if(
            data.fieldBins, [&](const FieldBin &bin) { return bin.place.room == room.code && isWanted(bin); });
        if (count > 0 && criteria["coolstoreCode"] == room.site)
            rooms << Json::object({{"roomCode", room.code}, {"qty", count}});
    }
    return statusAnswer(rooms);
});

static const Route compositions(
    "POST", "/api/v4/RoomMap/getRoomVarietyCompositionsByCoolstoreCode", [](const Request &request, SampleData &data) {
        QList<Json> rooms;
        for (const Room &room : data.rooms)
            if (request.json() == room.site)
                rooms << Json::object({{"LocationRoomId", room.id}, {"LocationRoomCode", room.code},
                    {"VarietyCompositions", sharesOf(standingIn(room, {}, data), "VarietyCode", "Percentage")}});
        return accepted({{"data", QString::fromUtf8(Json::array(rooms).text())}});
    });

static const Route orders("GET", "/api/v4/RoomMap/getOpenOrders", [](const Request &request, SampleData &data) {
    QList<Json> open;
    for (const Order &order : data.orders)
        if (order.isOpen && order.site == request["coolstoreCode"]
            && isAskedFor(order.materialGroup, request["coolstoreIntegrationId"].toInt(), request["produceCode"], data))
            open << Json::object({{"orderNumber", order.number}, {"market", order.market}, {"shipName", order.ship},
                {"coolstoreIntegrationId", data.materialGroup(order.materialGroup).integration}});
    return accepted({{"orders", Json::array(open)}});
});

static const Route packruns(
    "POST", "/api/v4/RoomMap/getPackrunsForCoolstore", [](const Request &request, SampleData &data) {
        const QJsonValue asked = request.json();
        QStringList codes;
        for (const Room &room : data.rooms)
            for (const Pallet *pallet : asked["coolstoreCode"] == room.site ? standingIn(room, asked, data) : Pallets())
                codes << packrunsOf(*pallet);
        codes.removeDuplicates();
        codes.sort();
        return accepted({{"packruns", codes}});
    });

static const Route envelopes("GET", "/api/v4/RoomMap/getEnvelopes", [](const Request &request, SampleData &data) {
    QStringList numbers;
    for (const Pallet &pallet : data.pallets)
        if (pallet.site == request["coolstoreCode"] && pallet.loading != Pallet::Gone)
            numbers << envelopeOf(pallet, data);
    numbers.removeAll("");
    numbers.removeDuplicates();
    return accepted({{"data", text(numbers.join(','))}});
});

static const Route lastLocations(
    "POST", "/api/v4/RoomMap/getPalletsLastLocationTransactions", [](const Request &request, SampleData &data) {
        const QJsonValue asked = request.json();
        const int amount = asked["transactionAmount"].toInt();
        QList<LocationBook::Move> latest, all;
        for (const QJsonValue &number : asked["lstPallets"].toArray()) {
            QList<LocationBook::Move> moves = data.own<EarlierPlaces>().moves + data.own<LocationBook>().moves;
            moves.removeIf([&](const LocationBook::Move &move) { return number != move.item; });
            all << (amount > 0 && amount < moves.size() ? moves.last(amount) : moves);
            if (const Pallet *pallet = data.pallet(number.toString()))
                latest << LocationBook::Move{.item = pallet->number,
                    .place = pallet->place,
                    .userName = moves.isEmpty() ? "" : moves.last().userName,
                    .time = pallet->located};
        }
        const auto line = [&](const LocationBook::Move &move) { return describe(move, data); };
        return accepted({{"pallets", Json::array(latest, line)}, {"palletLocations", Json::array(all, line)}});
    });
