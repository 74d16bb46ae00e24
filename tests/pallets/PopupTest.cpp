#include "core/properties/Property.h"
#include "core/records/DateTime.h"
#include "design/lists/GridBase.h"
#include "support/Stage.h"

#include <gtest/gtest.h>

#include <QTest>

namespace
{
/// A repack in which an order or a pack has to be chosen.
class Repack : public QObject
{
    Q_OBJECT
    PROPERTY(bool, IsOrderPopupOpen)
    PROPERTY(QString, SelectedOrderMarketFilter, "CN")
    PROPERTY(QVariantList, CurrentOrdersFiltered)
    PROPERTY(QVariant, SelectedOrder)
    PROPERTY(bool, IsPackPopupOpen)
    PROPERTY(QVariantList, SequencePacks)
    PROPERTY(QVariant, SelectedSequencePack)
    PROPERTY(QString, SelectedPackNumber)

public:
    // Without a selection the variant converts to an empty map, so an empty string is recorded.
    // The tests rely on this to see that nothing was chosen.
    Q_INVOKABLE void ProcessOrderPopupAcceptCommand()
    {
        answers << getSelectedOrder().toMap().value("Order").toString();
        setIsOrderPopupOpen(false);
    }
    Q_INVOKABLE void ProcessOrderPopupDeclineCommand()
    {
        answers << "declined";
        setIsOrderPopupOpen(false);
    }
    // Unlike the two order commands this one leaves the open flag alone; the popup closes itself
    // and reports it through onEdited.
    Q_INVOKABLE void ProcessSequencePacksPopupAcceptCommand() { answers << getSelectedPackNumber(); }

    QStringList answers;
};

QVariantMap of(Repack &repack)
{
    return {{"vm", QVariant::fromValue(&repack)}};
}

QVariantList rows(const QString &field, const QStringList &values)
{
    QVariantList rows;
    for (const QString &value : values)
        rows << QVariantMap{{field, value}};
    return rows;
}

// Aims at the middle of a row, counted from 0: 30 pixels lie above the first row and each row is
// 50 high, so row 1 is tapped at y = 30 + 50 + 25 = 105.
void tapRow(Stage &stage, const QString &grid, int row)
{
    stage.tap(stage.find(grid), QPointF(40, 30 + 50 * row + 25));
}
}

TEST(Popups, HistoryOfLocationsFitsAHandheld)
{
    // Long values in each column, to put the widths to the test.
    const QVariantMap move{{"ItemNumber", "1000000248"}, {"SiteCode", "HARB"}, {"LocationAsString", "CS4-12-03-2"},
        {"LocationTime", QVariant::fromValue(DateTime(2026, 12, 26, 20, 48, 58))}, {"Username", "mere.walker"}};
    Stage stage(R"(import Quorvel.Pallets
        Item { id: root; property var moves
            ShowPalletLocationPopup {
                open: true; popupWidth: 440; popupHeight: 700; vm: ({ PalletLocationHistory: root.moves })
            }
        })",
        {{"moves", QVariantList{move, move}}});
    stage.picture("LocationHistory");
    auto *grid = qobject_cast<GridBase *>(stage.find("locations"));
    ASSERT_TRUE(grid);
    // Wider content would have to be scrolled sideways.
    EXPECT_LE(grid->content().width(), grid->width());
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(Popups, AnOrderIsChosenDeclinedOrLeftAsItWas)
{
    Repack repack;
    repack.setCurrentOrdersFiltered(rows("Order", {"SO1", "SO2"}));
    Stage stage("import Quorvel.Pallets\nItem { property var vm; GetOrderPopup { vm: parent.vm } }", of(repack));
    // Each answer closes the popup, so it is opened again before the next one; settling lets it
    // appear before it is tapped.
    const auto reopen = [&] {
        repack.setIsOrderPopupOpen(true);
        stage.settle();
    };
    reopen();
    // The filter starts as "CN", so an empty one proves that the tap arrived.
    stage.tap(stage.find("imgDeleteMarket"));
    EXPECT_EQ(repack.getSelectedOrderMarketFilter(), QString());
    tapRow(stage, "orders", 1);
    stage.tap(stage.find("btnOrderSelect"));
    reopen();
    repack.setCurrentOrdersFiltered(rows("Order", {"SO1"}));
    stage.tap(stage.find("btnOrderSelect")); // SO2 is out of sight
    reopen();
    stage.tap(stage.find("btnOrderCancel"));
    reopen();
    // A tap outside closes this popup without running either command, so the list below has three
    // answers for four openings.
    stage.tap(stage.root(), {5, 5});
    EXPECT_FALSE(repack.getIsOrderPopupOpen());
    EXPECT_EQ(repack.answers, QStringList({"SO2", QString(), "declined"}));
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(Popups, APackThatWasChosenForAnEarlierNumberIsNotTakenAgain)
{
    Repack repack;
    // The open flag is bound one way and written back by onEdited; without the latter the view
    // model would not learn that the popup has closed.
    Stage stage("import Quorvel.Pallets\nItem { property var vm\n"
                "ShowToChooseSequencePacksPopup { vm: parent.vm; open: vm.IsPackPopupOpen\n"
                "onEdited: vm.IsPackPopupOpen = open } }",
        of(repack));
    // The packs are set before the popup opens, as a new question would bring them.
    const auto ask = [&](const QStringList &packs) {
        repack.setSequencePacks(rows("PackNumber", packs));
        repack.setIsPackPopupOpen(true);
        stage.settle();
    };
    ask({"11", "12"});
    tapRow(stage, "gridPacks", 1);
    EXPECT_EQ(repack.getSelectedPackNumber(), "12");
    // Closing records no answer, although pack 12 is selected at this point.
    stage.tap(stage.find("cmdClose"));
    EXPECT_FALSE(repack.getIsPackPopupOpen());

    ask({"21", "22"});
    // Here a tap outside does not close the popup, in contrast to the order popup.
    stage.tap(stage.root(), {5, 5});
    EXPECT_TRUE(repack.getIsPackPopupOpen());
    // No row was tapped since the new packs arrived, so the answer has to be empty. A 12 here
    // would be the choice made for the earlier packs.
    stage.tap(stage.find("cmdSelect"));
    ask({"21", "22"});
    tapRow(stage, "gridPacks", 0);
    stage.tap(stage.find("cmdSelect"));
    EXPECT_EQ(repack.answers, QStringList({QString(), "21"}));
    EXPECT_FALSE(repack.getIsPackPopupOpen());
    EXPECT_EQ(stage.warnings(), QString());
}

#include "PopupTest.moc"
