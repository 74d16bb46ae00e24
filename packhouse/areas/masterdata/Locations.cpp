#include "packhouse/areas/masterdata/Masterdata.h"

using namespace practice;

constexpr int depthOfABulkRow = 10;

/// Stacks have a depth, also where they have no fixed positions.
static int lastColumnOf(const Room &room)
{
    return room.columns() == 0 && std::ranges::any_of(room.rows, &Row::isStacked) ? depthOfABulkRow : room.columns();
}

static Json describe(const Room &room, const SampleData &data)
{
    const QString heights = room.levels().join(',');
    return Json::object({{"roomID", room.id}, {"roomCode", room.code}, {"description", room.name},
        {"isRoomWarm", room.isWarm}, {"isBinReceiptLocation", room.inventory != Room::Pallets}, {"columnMin", 1},
        {"columnMax", lastColumnOf(room)}, {"roomValidHeight", heights}, {"validHeight", heights},
        {"storageMethodID", vireloIdOf(data, room.storageMethod)}, {"roomLayoutType", int(room.layout)},
        {"roomType", int(room.type)}, {"inventoryType", int(room.inventory)}, {"greenPercentage", Json::raw("0.5")},
        {"goldPercentage", Json::raw("0.8")}, {"redPercentage", Json::raw("0.95")}});
}

static Json rowsOf(const Room &room)
{
    return numbered(room.rows, [&](int number, const Row &row) {
        return Json::object({{"rowID", room.id * 100 + number}, {"rowCode", row.code}, {"roomID", room.id},
            {"useLevels", row.isStacked ? 1 : int(row.levels.size())}, {"level1", row.levels.value(0)},
            {"level2", row.levels.value(1)}, {"level3", row.levels.value(2)}, {"usePositions", row.positions > 0},
            {"maxPositions", row.positions > 0 ? row.positions : depthOfABulkRow}});
    });
}

static const Route locations("GET", "/api/v4/MasterdataLocations", [](const Request &request, SampleData &data) {
    std::deque<Room> rooms = data.rooms;
    if (!request["coolstoreCode"].isEmpty())
        std::erase_if(rooms, [&](const Room &room) { return room.site != request["coolstoreCode"]; });
    Json rows = Json::raw("[]");
    for (const Room &room : rooms)
        rows = rows + rowsOf(room);
    return masterdata(request,
        {{"locationRooms", Json::array(rooms, [&](const Room &room) { return describe(room, data); })},
            {"locationRows", rows}});
});

static const Route temperatureRooms(
    "GET", "/api/v4/MasterdataPalletTemperature", [](const Request &request, SampleData &data) {
        return masterdata(
            request, {{"coolstoreRooms", Json::array(data.rooms, [](const Room &room) {
                           return Json::object({{"id", room.id}, {"roomCode", room.code}, {"isRoomWarm", room.isWarm},
                               {"isBinReceiptLocation", room.inventory != Room::Pallets},
                               {"roomDescription", room.name}, {"roomType", int(room.type)},
                               {"productionFacility", room.site}, {"columnMin", 1}, {"columnMax", room.columns()}});
                       })}});
    });
