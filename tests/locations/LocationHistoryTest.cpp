#include "locations/LocationHistory.h"
#include "support/PracticeDevice.h"

using practice::Json;

TEST(LocationHistory, ServersLinesAreShownPlainOrTidied)
{
    PracticeDevice device;
    device.signIn("ben");
    const QList<std::pair<QString, QString>> rowsAndTimes{
        {"R1A", "2026-05-03T08:00:00"}, {"R1", "2026-05-04T08:00:00"}, {"R1A", "2026-05-03T08:00:00"}};
    const auto lines = Json::array(rowsAndTimes, [](const auto &line) {
        return Json::object({{"locationRoomCode", "R1"}, {"locationRowCode", line.first}, {"locationColumn", "2"},
            {"locationHeight", "1"}, {"locationTime", line.second}, {"locationTimeAsString", line.second},
            {"coolstoreCode", "HARB"}});
    });
    const auto shown = [&](LocationHistory::Form form) {
        device.packhouse.order("/api/v4/RoomMap/getPalletsLastLocationTransactions",
            practice::Fault::answer(Json::object({{"result", true}, {"palletLocations", lines}})));
        LocationHistory history;
        finished(history.showPallet({"10000001", 1, "KF"}, "History", form));
        QStringList places;
        for (const LocationModel &place : history.getPalletLocationHistory())
            places << place.SiteCode + u':' + place.LocationAsString();
        return places;
    };
    EXPECT_EQ(shown(LocationHistory::Plain), QStringList({":R1--2-1", ":R1-A-2-1", ":R1-A-2-1"}));
    EXPECT_EQ(shown(LocationHistory::Tidied), QStringList({"HARB:R1-R1-2-1", "HARB:R1-A-2-1"}));
}
