// The ways from one feature's page to another's. Features know each other by the names of their pages alone, so only
// the whole client can tell whether a way leads anywhere.

#include "core/pages/Navigator.h"
#include "support/Rounds.h"
#include "support/WholeClient.h"

#include <QJSValue>
#include <QMetaEnum>

namespace
{
using Tile = PermissionTypeEnum;

struct Way {
    Tile::Value from;
    QString item; ///< of the menu of the tile's page
    QString leadsTo;
    QString itemBack{}; ///< of that page's menu, where it has one beside the back key
};

const QString toEnquiry = "Pallet Enquiry", enquiry = "PalletEnquiryDetails", locations = "SetPalletOrBinLocationMain";

/// All that there are, by the user who has the tile, and in the order of the menus.
const QMap<QString, QList<Way>> ways{
    {"anna",
        {
            {Tile::Loadouts, toEnquiry, enquiry, "Preload"},
            {Tile::Loadouts, "Location", locations, "Preload"},
            {Tile::Loadouts, "Mission Request", "MissionRequestSummary", "Preload"},
            {Tile::Loadouts, "Room Map", "RoomMapDiaMainView"},
            {Tile::MissionRequest, "Location", locations, "Mission Request"},
            {Tile::MissionRequest, "Preload", "PreloadMain"},
            {Tile::CreatePalletBase, "Pallet Validation", "PalletValidationSummary"},
            {Tile::PalletValidation, "Hi Tag", "HiTagView"},
            {Tile::PalletValidation, toEnquiry, enquiry},
            {Tile::DonorRepack, toEnquiry, enquiry, "Donor Repack"},
            {Tile::DonorRepack, "HiTags", "HiTagView", "Donor Repack"},
            {Tile::ChangePackType, toEnquiry, enquiry, "Change Pack Type"},
            {Tile::ConditionCheck, toEnquiry, enquiry, "Condition Check"},
            {Tile::DeCube, toEnquiry, enquiry, "DeCube"},
            {Tile::DiZide, toEnquiry, enquiry, "DiZide"},
            {Tile::FruitLoss, toEnquiry, enquiry, "Fruit Loss"},
            {Tile::PalletConsolidation, toEnquiry, enquiry, "Pallet Consolidation"},
            {Tile::RollingRepack, toEnquiry, enquiry, "Rolling Repack"},
        }},
    {"rita", {{Tile::RadIdarIn, "Print Labels", "RadidarPrintingView"}}},
    {"olga",
        {
            {Tile::ConditionCheck, toEnquiry, enquiry},
            {Tile::DonorRepack, toEnquiry, enquiry},
            {Tile::InternationalLoadouts, toEnquiry, enquiry},
        }},
    {"paul",
        {
            {Tile::BrenmoReceiptsTransfers, "Locations/Buffer Return", "LocationsBufferReturn"},
            {Tile::BrenmoLocationsBufferReturn, "Receipts/Transfers", "ReceiptTransfer"},
        }},
};

struct Wanderer : WholeClient {
    using WholeClient::WholeClient;

    QStringList menu() const
    {
        const QVariant commands = shell.currentView()->property("commands").value<QJSValue>().toVariant();
        QStringList items;
        for (const QVariant &item : Navigator::instance().current()->property("toolbar").toList() + commands.toList())
            items << item.toMap()["Description"].toString();
        return items;
    }

    /// It has to end on the very page where it began, which still has the operator's work on it.
    void goThereAndBack(const Way &way, const std::function<void()> &goBack)
    {
        SCOPED_TRACE(way.item.toStdString());
        const QPointer<Page> start = Navigator::instance().current();
        choose("btnMenu", way.item);
        EXPECT_EQ(alerts(), QList<Told>());
        ASSERT_EQ(pageName(), way.leadsTo);
        goBack();
        ASSERT_EQ(Navigator::instance().current(), start.data());
    }

    void followEach(const QList<Way> &ofThisPage)
    {
        QStringList items;
        for (const Way &way : ofThisPage) {
            items << way.item;
            goThereAndBack(way, [this] { back(); });
            if (!way.itemBack.isEmpty())
                goThereAndBack(way, [&] { choose("btnMenu", way.itemBack); });
        }
        EXPECT_EQ(menu(), items);
    }
};
}

TEST(EveryMenu, LeadsToItsPagesAndBack)
{
    for (const QString &userName : WholeClient::userNames()) {
        RoundOf<Wanderer> wanderer(userName);
        for (const Tile::Value tile : WholeClient::tilesOf(userName)) {
            SCOPED_TRACE(userName.toStdString() + " at " + QMetaEnum::fromType<Tile::Value>().valueToKey(tile));
            QList<Way> fromHere = ways[userName];
            fromHere.removeIf([&](const Way &way) { return way.from != tile; });
            wanderer.tapTile(tile);
            wanderer.alerts();
            wanderer.followEach(fromHere);
            wanderer.back();
            ASSERT_TRUE(wanderer.isAtHome());
        }
    }
}

TEST(EveryMenu, LeadsToTheEnquiryAlsoOnThePagesThatOtherDevicesGet)
{
    RoundOf<Wanderer> wanderer("olga");
    for (const char *page :
        {"ConditionCheck", "ConditionCheckingLite", "ConditionChecking", "LoadoutsPortrait", "LoadoutsLandscape"}) {
        SCOPED_TRACE(page);
        wanderer.open(page);
        wanderer.followEach({{.item = toEnquiry, .leadsTo = enquiry}});
        wanderer.back();
    }
}
