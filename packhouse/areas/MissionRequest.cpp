#include "packhouse/areas/MissionRequest.h"

#include "packhouse/Route.h"

using namespace practice;

static const Route list("POST", "/api/v4/MissionRequest/MissionList", [](const Request &request, SampleData &data) {
    QList<Missions::Mission> missions = data.own<Missions>().open;
    missions.removeIf([&](const Missions::Mission &mission) { return mission.site != request["siteCode"]; });
    const auto describe = [&](const Missions::Mission &mission) {
        const auto hasArrived = [&](const QString &number) {
            return need(data.pallet(number), "There is no pallet " + number).place.room == mission.destination;
        };
        return Json::object({{"locationMissionRequestNumber", mission.number}, {"locationRoomCode", mission.room},
            {"destination", mission.destination}, {"requiredDateTime", mission.required},
            {"palletQuantityRequested", mission.pallets.size()},
            {"palletQuantityCompleted", std::ranges::count_if(mission.pallets, hasArrived)}});
    };
    return Json::object({{"errorMessage", ""}, {"missionData", Json::array(missions, describe)}});
});
