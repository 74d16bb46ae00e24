#include "packhouse/Route.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

using namespace practice;

namespace
{
const Booking loseFruit("POST", "/test/LoseFruit", [](const Request &request, SampleData &data) {
    GrowerLine &line = data.pallet("10000001")->lines.first();
    line.fruit -= request.json().toInt();
    data.fruitLost += request.json().toInt();
    if (line.fruit < 0)
        refuse("The line has less");
    return Json::object({});
});

struct Stock : testing::Test {
    SampleData data;

    QJsonValue ask(const char *method, const QString &path, const QMap<QString, QString> &parameters = {},
        const QByteArray &body = {})
    {
        Request request{method, path, {}, {}, body, parameters, data.user("anna")};
        const Route *route = Route::find(request);
        QJsonParseError error;
        const QJsonObject answer = QJsonDocument::fromJson(route->handler(request, data).body, &error).object();
        EXPECT_EQ(error.error, QJsonParseError::NoError) << path.toStdString();
        return answer;
    }
    /// "Y", or why not.
    QString move(const QString &item, const Place &place)
    {
        const QString now = QDateTime::currentDateTime().toString(Qt::ISODate);
        const QJsonObject move{{"itemNumber", item}, {"room", place.room}, {"row", place.row}, {"column", place.column},
            {"height", place.level}, {"appUser", "dora"}, {"locationDateTime", now}, {"createdDate", now}};
        const QByteArray body = QJsonDocument(QJsonObject{{"items", QJsonArray{move}}}).toJson();
        const QString items = ask("POST", "/api/v4/ItemLocation", {}, body)["data"].toString();
        return QJsonDocument::fromJson(items.toUtf8())[0]["successfullyProcessed"].toString();
    }
};
}

TEST_F(Stock, TheSamplesOfAllAreasFitTogether)
{
    EXPECT_EQ(data.contradictions(), QStringList());
    EXPECT_EQ(Route::duplicates(), QStringList());
}

TEST_F(Stock, FindsWhatABookingGotWrong)
{
    const auto after = [&](auto change) {
        SampleData changed = data;
        change(changed, *changed.pallet("10000001"), *changed.pallet("10000002"));
        return changed.contradictions().join('|');
    };
    EXPECT_EQ(after([](auto &, Pallet &one, auto &) { one.lines[0].fruit -= 5; }), "5 fruit vanished");
    EXPECT_EQ(after([](SampleData &all, auto &, auto &) { all.addLoosePack("10011", {}, 33).fruit += 2; }),
        "2 fruit came from nowhere");
    EXPECT_EQ(after([](auto &, Pallet &one, Pallet &other) { other.packs << one.packs[0]; }),
        "Pack 10000001000001 is there twice");
    EXPECT_EQ(
        after([](SampleData &all, Pallet &one, auto &) { all.addLoosePack("10011", {}, 0, one.packs[0].number); }),
        "Pack 10000001000001 is there twice");
    EXPECT_EQ(after([](auto &, Pallet &one, auto &) { one.place.column = 99; }),
        "10000001 stands in the unknown place C1-A-99-1");
    EXPECT_EQ(after([](auto &, Pallet &one, auto &) { one.holds.market << "XX"; }), "10000001 names the unknown XX");
    for (const bool hasArrived : {false, true}) {
        const auto loadTwice = [&](SampleData &all, Pallet &one, auto &) {
            all.loads.push_back({"first", {}, {one.number}, hasArrived});
            all.loads.push_back({"second", {}, {one.number}});
        };
        EXPECT_EQ(after(loadTwice), hasArrived ? "" : "On the loads, pallet 10000001 is there twice");
    }
}

TEST_F(Stock, EveryReadTellsOfTheSamePallet)
{
    Pallet &pallet = data.addPallet({.order = "100002", .okUntil = {2027, 1, 3}},
        {{.packrun = "10011", .packs = 2, .fruit = 20, .deletedPacks = 1}, {"10021", 0, 20, "F"}});
    const QMap<QString, QString> item{{"itemnumber", pallet.number}};
    const QJsonValue enquiry = ask("GET", "/api/v4/Enquiry", item);
    const QJsonValue record = ask("GET", "/api/v4/Enquiry/PalletData", item)["palletData"];
    for (const QJsonValue &header : {enquiry, record["palletHeader"][0]}) {
        EXPECT_EQ(header["packs"], 3) << "the rests of two lines fill a pack";
        EXPECT_EQ(header["destinationMarketAccess"], "JP");
        EXPECT_EQ(header["conditionCheckStatus"], "F");
    }
    for (const QJsonValue &line : {enquiry["lines"][0], record["palletGrowerLines"][0]}) {
        EXPECT_EQ(line["packs"], 2);
        EXPECT_EQ(line["fruit"], 20);
        EXPECT_EQ(line["quantityFruitOnPallet"], 86);
        EXPECT_EQ(line["okUntilDate"], "2026537") << "that Sunday belongs to the old year";
    }

    const auto statuses = [&](const char *withDeleted) {
        QStringList all;
        const QJsonValue answer
            = ask("GET", "/api/v4/Enquiry/Packs/" + pallet.number, {{"includeDeletedPacks", withDeleted}});
        for (const QJsonValue &pack : answer["packs"].toArray())
            all << pack["packStatus"].toString();
        return all;
    };
    EXPECT_EQ(statuses("true"), QStringList({"", "", "", "D", ""}));
    EXPECT_EQ(statuses("false").size(), 4);
    const QJsonValue pack = ask("GET", "/api/v4/Enquiry/PackData", {{"packnumber", pallet.number + "000005"}});
    EXPECT_EQ(pack["packData"]["palletNumber"], pallet.number);
    EXPECT_EQ(pack["packData"]["packrun"], "10021");
    EXPECT_EQ(data.contradictions(), QStringList());
}

TEST_F(Stock, ABookingIsMadeWhollyOrNotAtAllAndAsOftenAsItComes)
{
    const Pallet &pallet = *data.pallet("10000001");
    const int before = pallet.fruit();
    ask("POST", "/test/LoseFruit", {}, "5");
    EXPECT_THROW(ask("POST", "/test/LoseFruit", {}, "5000"), Refusal);
    ask("POST", "/test/LoseFruit", {}, "5");
    EXPECT_EQ(pallet.fruit(), before - 10);
    EXPECT_EQ(data.booked("/test/LoseFruit"), (QList<QJsonValue>{5, 5}));
    EXPECT_EQ(data.contradictions(), QStringList());
}

TEST_F(Stock, APlaceSaysAsMuchAsItsRowNeeds)
{
    const Place taken[]
        = {{"DOCK", ""}, {"DOCK", "01"}, {"P1", "A", 6}, {"C2", "S", 0, "M"}, {"C1", "A", 0, "2"}, {"C2", "T", 2}};
    for (const Place &place : taken)
        EXPECT_EQ(move("10000001", place), "Y") << place.inWords().toStdString();
    const Place refused[] = {{"C1", ""}, {"C1", "A"}, {"C1", "A", 1}, {"C1", "A", 11, "1"}, {"DOCK", "03"}};
    for (const Place &place : refused)
        EXPECT_EQ(move("10000001", place), "There is no place " + place.inWords());

    EXPECT_EQ(ask("GET", "/api/v4/Enquiry", {{"itemnumber", "10000001"}})["location"], "C2-T-2");
    const QJsonValue history
        = ask("POST", "/api/v4/RoomMap/getPalletsLastLocationTransactions", {}, R"({"lstPallets":["10000001"]})");
    EXPECT_EQ(history["palletLocations"].toArray().size(), qsizetype(std::size(taken)));
    EXPECT_EQ(history["palletLocations"][0]["username"], "dora");
}
