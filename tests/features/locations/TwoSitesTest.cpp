#include "features/locations/LocationScreen.h"
#include "support/Rounds.h"
#include "support/Seed.h"

#include <QJsonArray>

#include <random>

/// A device that works at two sites by turns, with a server that fails now and then.
struct TwoSitesFaults : LocationScreen {
    const QMap<QString, QString> rooms{{"HARB", "C1"}, {"HILL", "H1"}};
    std::minstd_rand random{printedSeed()};
    QString site = "HARB";

    void changeSite()
    {
        back();
        site = site == "HARB" ? "HILL" : "HARB";
        Settings::setSiteCode(site);
        Settings::setStickyInternalSite(site);
        open(PermissionTypeEnum::Locations);
        alerts(); // the rooms may be those of the last visit
    }
    void failNowAndThen()
    {
        device.packhouse.spoil([random = random](const practice::Request &request) mutable {
            if (request.path == Enquiry || random() % 3 > 0)
                return practice::Fault();
            return random() % 2 ? practice::Fault::answer(503) : practice::Fault::storedThenHangUp();
        });
    }
    /// "HARB 90000001-C1-A-2-1"
    QString putAway(int column)
    {
        const QString pallet = device.packhouse.data()->addPallet({.site = site}, {{"10011", 2}}).number;
        scanAll({pallet, "R-" + rooms[site], "W-A", "C-" + QString::number(column), "L1"});
        return QString("%1 %2-%3-A-%4-1").arg(site, pallet, rooms[site]).arg(column);
    }
    /// Each move in the packhouse's books, with the site that was told of it: "HARB 90000001-C1-A-2-1".
    QStringList booked()
    {
        QHash<QString, QString> sites;
        for (const practice::Request &request : device.packhouse.requests(ItemLocation))
            for (const QJsonValue item : request.json()["items"].toArray())
                sites[item["itemNumber"].toString()] = request.headers["site"];
        QStringList all;
        for (const auto &move : device.packhouse.data()->own<practice::LocationBook>().moves)
            all << sites[move.item] + ' ' + move.item + '-' + move.place.inWords();
        return all;
    }
};

TEST_F(TwoSitesFaults, EachMoveIsBookedOnceAtItsOwnSite)
{
    changeSite(); // now the device knows the rooms of both
    changeSite();
    failNowAndThen();
    QStringList made;
    const int moves = isThorough() ? 300 : 20;
    for (int i = 0; i < moves; ++i) {
        if (random() % 3 == 0)
            changeSite();
        made << putAway(1 + i % 6);
    }
    EXPECT_EQ(alerts(), QList<Told>());

    device.packhouse.spoil({});
    for (int i = 0; i < 2; ++i) {
        changeSite();
        finished(BOLocationTransaction::TaskAutoProcessAsync("tarsel"));
    }
    EXPECT_EQ(BOLocationTransaction::GetLocationTransactionCount(), 0);
    QStringList arrived = booked();
    std::ranges::sort(arrived);
    std::ranges::sort(made);
    EXPECT_EQ(arrived, made);
}
