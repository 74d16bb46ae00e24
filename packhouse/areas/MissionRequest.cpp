#include "packhouse/areas/MissionRequest.h"

#include "packhouse/Route.h"

using namespace practice;
using Mission = Missions::Mission;

static const Samples samples([](SampleData &data) {
    const QStringList levels{"B", "M", "T"};
    data.addRoom({"R32", "Export racks", "HARB", {{"01", 6, levels}, {"02", 6, levels}}, Room::I, Room::Pallets});
    data.addRoom(
        {"S32", "Stacks", "HARB", {{"01", 0, {"B", "T"}, true}, {"02", 0, {"B", "T"}, true}}, Room::I, Room::Pallets});
    data.addRoom({"F32", "Open floor", "HARB", {{"01"}, {"02"}}, Room::I, Room::Pallets});
    data.addOrder({"320001", "EU"});

    int last = 32000000;
    const auto pallets = [&](int count, const Place &place, const QString &order = {}) {
        QStringList numbers;
        while (numbers.size() < count) {
            numbers << QString::number(++last);
            data.addPallet({.number = numbers.last(), .place = place, .order = order}, {{"10011", 2}});
        }
        return numbers;
    };
    const Place floor{"F32", "01"}, stack{"S32", "02"};
    QList<Mission> &missions = data.own<Missions>().open;
    missions << Mission{320001, pallets(5, floor, "320001"), "R32", "Export racks", "For tomorrow's first container"};
    missions << Mission{320002, pallets(2, floor), "S32", "Stacks"};
    missions << Mission{320003, pallets(2, stack), "F32", "Open floor"};
    const QStringList done = pallets(1, stack);
    missions << Mission{320004, done + pallets(2, floor), "S32", "Stacks", "Begun by the night shift"};
    missions << Mission{320005, pallets(1, floor), "NEW32", "New store"};
    for (int number = 320002; number <= 320005; ++number)
        data.otherNumbers << QString::number(number);
});

static const Pallet &palletOf(SampleData &data, const QString &number)
{
    return need(data.pallet(number), "There is no pallet " + number);
}

static qsizetype completed(const Mission &mission, SampleData &data)
{
    return std::ranges::count_if(
        mission.pallets, [&](const QString &number) { return palletOf(data, number).place.room == mission.room; });
}

/// Those of the site, and of the integration where one is named.
static QList<Mission> missionsFor(const Request &request, SampleData &data)
{
    const int integration = request["coolstoreIntegrationId"].toInt();
    QList<Mission> missions = data.own<Missions>().open;
    missions.removeIf([&](const Mission &mission) {
        return mission.site != request["siteCode"]
            || (integration > 0 && integration != data.materialGroup(mission.materialGroup).integration);
    });
    return missions;
}

static const Route list("POST", "/api/v4/MissionRequest/MissionList", [](const Request &request, SampleData &data) {
    QList<Mission> missions = missionsFor(request, data);
    missions.removeIf([&](const Mission &mission) { return completed(mission, data) == mission.pallets.size(); });
    const auto describe = [&](const Mission &mission) {
        QStringList orders;
        for (const QString &number : mission.pallets)
            if (const QString order = palletOf(data, number).order; !order.isEmpty() && !orders.contains(order))
                orders << order;
        return Json::object({{"locationMissionRequestNumber", mission.number}, {"locationRoomCode", mission.room},
            {"destination", mission.destination}, {"requiredDateTime", mission.required},
            {"palletQuantityRequested", mission.pallets.size()}, {"palletQuantityCompleted", completed(mission, data)},
            {"notes", mission.notes}, {"orderNumbersString", orders.join(", ")}});
    };
    return Json::object({{"errorMessage", ""}, {"missionData", Json::array(missions, describe)}});
});

static const Route detail("POST", "/api/v4/MissionRequest/MissionDetail", [](const Request &request, SampleData &data) {
    const QList<Mission> missions = missionsFor(request, data);
    const Mission &mission = need(findIn(missions, &Mission::number, request["requestNumber"].toInt()),
        "There is no mission " + request["requestNumber"]);
    const auto describe = [&](const QString &number) {
        const Pallet &pallet = palletOf(data, number);
        return Json::object({{"palletNumber", number}, {"packType", pallet.material.packType},
            {"fruitSizeCode", pallet.material.fruitSize}, {"orderNumber", pallet.order},
            {"currentLocation", pallet.place.inWords()},
            {"completed", pallet.place.room == mission.room ? "True" : "False"}, {"fruitSizeForeColour", "#FFFFFF"},
            {"fruitSizeBackColour", "#1F6FB2"}, {"selected", false}});
    };
    return Json::object({{"errorMessage", ""}, {"missionPalletData", Json::array(mission.pallets, describe)}});
});
