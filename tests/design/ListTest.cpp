#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "design/lists/MapPosition.h"
#include "support/Eventually.h"
#include "support/Stage.h"

#include <gtest/gtest.h>

namespace
{
/// A view model that shares one value and one flag with a layout.
class Shared : public QObject
{
    Q_OBJECT
    PROPERTY(QVariant, Value)
    PROPERTY(bool, IsOpen)
    PROPERTY(QList<MapPosition>, Positions)
};

QByteArray withModel(const QByteArray &content)
{
    return "Item { id: root\n required property QtObject vm\n property var told: []\n" + content + "}";
}

QVariantMap modelOf(Shared &vm)
{
    return {{"vm", QVariant::fromValue(&vm)}};
}
}

TEST(CardList, TapsChooseSeveralCards)
{
    Shared vm;
    Stage stage(
        withModel("CardList { id: list; objectName: 'list'; width: 300; rows: [{ No: 1 }, { No: 2 }, { No: 3 }]\n"
                  "selectionMode: CardList.Multiple; selectedItems: root.vm.Value ?? []\n"
                  "onSelected: root.vm.Value = selectedItems\n"
                  "Text { property var row; text: row?.No ?? ''; objectName: text } }"),
        modelOf(vm));
    for (const QString card : {"3", "1", "3", "2"})
        stage.tap(stage.find(card));
    EXPECT_EQ(stage.ask("list.selectedItems.map(row => row.No).join()"), "1,2");
    EXPECT_EQ(vm.getValue().toList().size(), 2);
    // As high as its cards, each at least as high as its text.
    EXPECT_GT(stage.find("list")->implicitHeight(), 3 * 20);
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(PopupFrame, FlagOpensItAndATapOutsideClosesIt)
{
    Shared vm;
    Stage stage(
        withModel("property bool stays: false\n"
                  "PopupFrame { popupWidth: 900; popupHeight: 200; staysOpen: root.stays; open: root.vm.IsOpen\n"
                  "onEdited: { root.vm.IsOpen = open; root.told.push(root.vm.IsOpen) }\n"
                  "Rectangle { objectName: 'body'; implicitHeight: 20 } }"),
        modelOf(vm));
    const auto isShown = [&] {
        const QQuickItem *body = stage.find("body");
        return body && body->isVisible();
    };
    for (int opening = 0; opening < 2; ++opening) {
        vm.setIsOpen(true);
        EXPECT_TRUE(eventually(isShown));
        EXPECT_LT(stage.find("body")->width(), 480);
        stage.tap(stage.root(), {20, 20});
        EXPECT_TRUE(eventually([&] { return !isShown(); }));
        EXPECT_FALSE(vm.getIsOpen());
    }
    EXPECT_EQ(stage.ask("told.join()"), "false,false");
    stage.ask("stays = true");
    vm.setIsOpen(true);
    EXPECT_TRUE(eventually(isShown));
    stage.tap(stage.root(), {20, 20});
    EXPECT_TRUE(isShown());
    vm.setIsOpen(false);
    EXPECT_TRUE(eventually([&] { return !isShown(); }));
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(TabPages, HeadersOpenPagesUnlessRefused)
{
    Shared vm;
    Stage stage(
        withModel(
            "TabPages { id: tabs; width: 300; height: 300; current: root.vm.Value; onEdited: root.vm.Value = current\n"
            "canOpen: index => index !== 1\n"
            "TabPage { title: 'A'; objectName: 'a' } TabPage { title: 'B' }\n"
            "TabPage { title: 'C'; objectName: 'c' } }"),
        modelOf(vm));
    stage.tap(stage.root(), {250, 20});
    EXPECT_EQ(vm.getValue(), 2);
    stage.tap(stage.root(), {150, 20});
    EXPECT_EQ(vm.getValue(), 2);
    EXPECT_TRUE(stage.find("c")->isVisible());
    EXPECT_FALSE(stage.find("a")->isVisible());
    vm.setValue(0);
    EXPECT_TRUE(stage.find("a")->isVisible());
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(StepPages, ShowsOneStepUprightAndAllWhenThereIsRoom)
{
    Shared vm;
    Stage stage(
        withModel(
            "StepPages { id: steps; anchors.fill: parent; current: root.vm.Value; onEdited: root.vm.Value = current\n"
            "TabPage { objectName: 'first' } TabPage { objectName: 'second' } }"),
        modelOf(vm));
    QQuickItem *first = stage.find("first");
    QQuickItem *second = stage.find("second");
    EXPECT_FALSE(second->isVisible());
    stage.tap(stage.find("btnNext"));
    EXPECT_EQ(vm.getValue(), 1);
    EXPECT_TRUE(second->isVisible() && !first->isVisible());
    stage.tap(stage.find("btnNext")); // there is no third
    EXPECT_EQ(vm.getValue(), 1);
    stage.window()->resize(1280, 800);
    EXPECT_TRUE(eventually([&] { return first->isVisible() && second->x() == 640; }));
}

TEST(StepPages, AStepOfTwoPagesKeepsTheBarWithItsOwnButtons)
{
    Stage stage("StepPages { pagesPerStep: [2, 1]; nextText: index === 1 ? 'Commit' : 'NEXT'; canGoOn: true\n"
                "buttons: AppButton { automationId: 'btnSave'; text: 'SAVE' }\n"
                "TabPage { objectName: 'order' } TabPage { objectName: 'pallets' } TabPage { objectName: 'load' } }",
        {}, {1280, 800});
    const auto widths = [&] {
        QList<qreal> all;
        for (const char *name : {"order", "pallets", "load"})
            all << (stage.find(name)->isVisible() ? stage.find(name)->width() : 0);
        return all;
    };
    EXPECT_EQ(widths(), (QList<qreal>{640, 640, 0}));
    EXPECT_EQ(stage.find("pallets")->x(), 640);
    stage.window()->resize(480, 800);
    EXPECT_TRUE(eventually([&] { return widths() == QList<qreal>{480, 480, 0}; }));
    EXPECT_EQ(stage.find("pallets")->position(), QPointF(0, stage.find("order")->height()));
    stage.window()->resize(1280, 800);
    EXPECT_TRUE(eventually([&] { return widths().first() == 640; }));
    EXPECT_TRUE(stage.find("btnSave")->isVisible());
    stage.tap(stage.find("btnNext"));
    EXPECT_EQ(stage.find("btnNext")->property("text").toString(), QString("Commit"));
    stage.tap(stage.find("btnNext")); // it commits, and there is no third step
    EXPECT_EQ(widths(), (QList<qreal>{0, 0, 1280}));
    EXPECT_EQ(stage.find("load")->x(), 0);
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(Lists, AbsentValuesAreNoTrouble)
{
    Stage stage(
        "Item { id: root; property var vm: ({})\n"
        "CardList { rows: root.vm.Rows; selectedItems: root.vm.Chosen; selectionMode: root.vm.Mode; Item {} }\n"
        "PositionMap { positions: root.vm.Positions }\n"
        "PopupFrame { open: root.vm.IsOpen; title: root.vm.Title; busy: root.vm.IsBusy }\n"
        "TabPages { current: root.vm.Tab; TabPage { title: root.vm.Title; badge: root.vm.Count } }\n"
        "StepPages { current: root.vm.Step; steps: root.vm.Steps; TabPage {} }\n"
        "NavigationCardGridLayout { gridDataSource: root.vm.Cards } JexCardListView { viewModel: null }\n"
        "AccordionContentView { dataSource: null; presentedContent: root.vm.View }\n"
        "JexFlexList { listItemsSource: root.vm.Items; Item {} } JexImageCarousel { carouselItemSource: root.vm.X }\n"
        "TableCardGridLayout { dataSource: root.vm.Records } JexTableCardListView { viewModel: null } }");
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(PositionMap, FindsWhatIsTappedAtAnyZoom)
{
    Shared vm;
    QList<MapPosition> positions;
    for (int i = 0; i < 400; ++i) {
        MapPosition position;
        position.key = QString::number(i);
        position.box = QRectF(1000 + i % 20 * 50, i / 20 * 50, 48, 48);
        position.fill = i == 42 ? Qt::red : Qt::white;
        positions << position;
    }
    vm.setPositions(positions);
    Stage stage(
        withModel("PositionMap { id: map; objectName: 'map'; anchors.fill: parent; positions: root.vm.Positions\n"
                  "onTapped: position => root.told.push(position.key)\n"
                  "onLongPressed: position => root.told.push('held ' + position.key) }"),
        modelOf(vm));
    QQuickItem *map = stage.find("map");
    stage.tap(map, {125, 125});
    stage.tap(map, {149, 125}); // the gap between two
    stage.ask("map.zoomTo(2, Qt.point(125, 125))");
    stage.hold(map, {125, 125});
    EXPECT_EQ(stage.ask("told.join()"), "42,held 42");
    stage.ask("map.showAll()");
    const QPoint place(int(480. / 998 * 124), int(480. / 998 * 124));
    EXPECT_EQ(stage.window()->grabWindow().pixelColor(place), QColor(Qt::red));
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(Lists, APressOnAPopupReachesNothingBeneathIt)
{
    Shared vm;
    vm.setPositions({{.key = "place", .box = {0, 0, 480, 400}}});
    Stage stage(
        withModel("DataGrid { id: grid; width: 480; height: 400; rows: [{ No: 1 }, { No: 2 }, { No: 3 }, { No: 4 }]\n"
                  "rowHeight: 100; GridColumn { field: 'No' } swipeActions: SwipeAction { text: 'Delete' }\n"
                  "selectionMode: DataGrid.Multiple; onSelected: row => root.told.push(row.No)\n"
                  "onLongPressed: row => root.told.push('held ' + row.No) }\n"
                  "PositionMap { y: 400; width: 480; height: 400; positions: root.vm.Positions\n"
                  "onTapped: position => root.told.push(position.key)\n"
                  "onLongPressed: position => root.told.push('held ' + position.key) }\n"
                  "PopupFrame { open: root.vm.IsOpen; popupWidth: 480; popupHeight: 800\n"
                  "AppButton { objectName: 'btnLost'; text: 'Lost' }\n"
                  "DataGrid { id: offered; objectName: 'offered'; implicitHeight: 300; rowHeight: 100\n"
                  "rows: Array.from({ length: 50 }, (none, i) => ({ No: i })); GridColumn { field: 'No' }\n"
                  "selectionMode: DataGrid.Single; swipeActions: SwipeAction { text: 'Delete' }\n"
                  "onSelected: row => root.told.push('offered ' + row.No) } }"),
        modelOf(vm));
    const auto touchAll = [&] {
        stage.ask("told = []");
        for (const QPointF place : {QPointF(240, 200), QPointF(240, 600)}) {
            stage.tap(stage.root(), place);
            stage.hold(stage.root(), place);
        }
        return stage.ask("told.join()");
    };
    EXPECT_EQ(touchAll(), "2,held 2,place,held place");
    vm.setIsOpen(true);
    EXPECT_EQ(touchAll(), "offered 0");
    stage.hold(stage.find("btnLost"), {-1, -1});
    EXPECT_EQ(stage.ask("told.join()"), "offered 0");
    stage.drag(stage.find("btnLost"), {300, 20}, {100, 24});
    stage.drag(stage.find("offered"), {300, 180}, {100, 184});
    EXPECT_EQ(stage.ask("grid.swipedPlace"), -1);
    EXPECT_EQ(stage.ask("offered.swipedPlace"), 1);
    stage.drag(stage.find("offered"), {300, 280}, {304, 80});
    EXPECT_GT(stage.ask("offered.view.y").toReal(), 0) << "the popup's own list scrolls";
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(PositionMap, DrawsAnEmptyPlaceAsAnOutlineAndChangesOnePlaceAlone)
{
    MapPosition place{.key = "place", .box = {0, 0, 100, 100}, .fill = Qt::transparent, .border = Qt::blue};
    place.borderWidth = 4;
    place.radius = 10;
    place.margin = 6;
    MapPosition label{.key = "label", .box = {100, 0, 60, 40}, .text = "Far too long for its box", .takesTaps = false};
    Shared vm;
    vm.setPositions({place, label});
    Stage stage(withModel("PositionMap { id: map; objectName: 'map'; anchors.fill: parent; color: 'yellow'\n"
                          "positions: root.vm.Positions; onTapped: position => root.told.push(position.key) }"),
        modelOf(vm));
    const auto colorAt = [&](int x, int y) { return stage.window()->grabWindow().pixelColor(x, y); };
    EXPECT_EQ(colorAt(50, 50), QColor(Qt::yellow));
    EXPECT_EQ(colorAt(7, 50), QColor(Qt::blue));
    EXPECT_EQ(colorAt(6, 6), QColor(Qt::yellow)) << "the corner is round";
    const QImage letters = stage.window()->grabWindow().copy(103, 3, 54, 34);
    QImage blank = letters;
    blank.fill(Qt::white);
    EXPECT_NE(letters, blank);

    place.highlight = Qt::magenta;
    vm.setValue(QVariant::fromValue(place));
    stage.ask("map.change(vm.Value)");
    EXPECT_EQ(colorAt(2, 50), QColor(Qt::magenta));
    EXPECT_EQ(colorAt(6, 6), QColor(Qt::magenta));
    EXPECT_EQ(colorAt(50, 50), QColor(Qt::yellow));

    stage.tap(stage.find("map"), {130, 20});
    stage.tap(stage.find("map"), {50, 50});
    EXPECT_EQ(stage.ask("told.join()"), "place");
    EXPECT_EQ(stage.warnings(), QString());
}

#include "ListTest.moc"
