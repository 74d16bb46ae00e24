#include "packhouse/areas/masterdata/Masterdata.h"

using namespace practice;

static Json heights(const Room &room)
{
    QStringList levels;
    for (int level = 1; level <= room.levels; ++level)
        levels << QString::number(level);
    return levels.join(',');
}

static const Route locations("GET", "/api/v4/MasterdataLocations", [](const Request &request, SampleData &data) {
    struct Row {
        QString code;
        const Room *room;
    };
    QList<Room> rooms = data.rooms;
    if (!request["coolstoreCode"].isEmpty())
        rooms.removeIf([&](const Room &room) { return room.site != request["coolstoreCode"]; });
    QList<Row> rows;
    for (const Room &room : rooms)
        for (const QString &code : room.rows)
            rows << Row{code, &room};
    return masterdata(request,
        {
            {"locationRooms",
                Json::array(rooms,
                    [](const Room &room) {
                        return Json::object({{"roomID", room.id}, {"roomCode", room.code}, {"description", room.name},
                            {"isRoomWarm", false}, {"isBinReceiptLocation", true}, {"columnMin", 1},
                            {"columnMax", room.columns}, {"roomValidHeight", heights(room)},
                            {"validHeight", heights(room)}, {"storageMethodID", 1}, {"roomLayoutType", 0},
                            {"roomType", 2}, {"inventoryType", 2}, {"greenPercentage", Json::raw("0.5")},
                            {"goldPercentage", Json::raw("0.8")}, {"redPercentage", Json::raw("0.95")}});
                    })},
            {"locationRows",
                Json::array(rows,
                    [](const Row &row) {
                        return Json::object({{"rowID", row.room->id * 100 + int(row.room->rows.indexOf(row.code)) + 1},
                            {"rowCode", row.code}, {"roomID", row.room->id}, {"useLevels", 0}, {"level1", nullptr},
                            {"level2", nullptr}, {"level3", nullptr}, {"usePositions", true},
                            {"maxPositions", row.room->columns}});
                    })},
        });
});

static const Route temperatureRooms(
    "GET", "/api/v4/MasterdataPalletTemperature", [](const Request &request, SampleData &data) {
        return masterdata(
            request, {{"coolstoreRooms", Json::array(data.rooms, [](const Room &room) {
                           return Json::object({{"id", room.id}, {"roomCode", room.code}, {"isRoomWarm", false},
                               {"isBinReceiptLocation", true}, {"roomDescription", room.name}, {"roomType", 2},
                               {"productionFacility", room.site}, {"columnMin", 1}, {"columnMax", room.columns}});
                       })}});
    });
