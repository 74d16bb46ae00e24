#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "core/records/Record.h"
#include "design/lists/GridBase.h"
#include "design/lists/GridStrip.h"
#include "support/Eventually.h"
#include "support/Stage.h"

#include <gtest/gtest.h>

namespace
{
struct Line {
    RECORD(Line)
    FIELD(QString, Bin)
    FIELD(int, Packs)
    FIELD(bool, Checked)
    FIELD(QString, Remark)
};

class Lines : public QObject
{
    Q_OBJECT
    LIST(Line, Rows)
    PROPERTY(QVariant, Chosen)
    PROPERTY(bool, Wide)

public:
    explicit Lines(const QStringList &bins)
    {
        for (const QString &bin : bins)
            m_Rows.append({bin, int(m_Rows.size()), false, {}});
    }
};

QStringList shownBins(GridBase *grid)
{
    QStringList bins;
    for (int place = 0; place < grid->count(); ++place)
        bins << grid->rowAt(place).value<Line>().Bin;
    return bins;
}

/// A grid of the view model `vm`, with further settings.
struct GridStage : Stage {
    explicit GridStage(QObject &vm, const QByteArray &settings = {})
        : Stage("Item {\n id: root\n required property QtObject vm\n property var told: []\n"
                "DataGrid { id: grid; objectName: 'grid'; anchors.fill: parent; rows: root.vm.Rows\n"
                + settings + "}}",
            {{"vm", QVariant::fromValue(&vm)}})
        , grid(qobject_cast<GridBase *>(find("grid")))
        , surface(grid->property("surface").value<QQuickItem *>())
    {
    }
    void tapCell(int place, int column = 0) { tap(surface, grid->cellBox(place, column).center()); }
    void tapHeader(int column) { tapCell(-1, column); }
    QColor colourAt(int place, int column = 0)
    {
        const QRectF cell = grid->cellBox(place, column);
        return window()->grabWindow().pixelColor(surface->mapToScene(cell.topLeft() + QPointF(3, 3)).toPoint());
    }

    GridBase *grid;
    QQuickItem *surface;
};
}

TEST(GridWidths, ColumnsShareWhatTheOthersLeave)
{
    using C = GridColumn;
    const struct {
        QList<ColumnWish> wishes;
        QList<qreal> widths;
    } cases[] = {
        {{{C::Star}, {C::Star}, {C::Star}}, {333, 333, 334}},
        {{{C::Fixed, 80}, {C::Star}, {C::Star}}, {80, 460, 460}},
        {{{C::Fixed, 80}, {C::Fill}, {C::Auto, 0, 0, 120.5}}, {80, 799, 121}},
        // One that needs more takes it from the others.
        {{{C::Star, 0, 600}, {C::Star}, {C::Star}}, {600, 200, 200}},
        // Too little room: everything stays readable, and the grid scrolls sideways.
        {{{C::Fixed, 900}, {C::Star, 0, 150}, {C::Auto, 300, 0, 60}}, {900, 150, 60}},
    };
    for (const auto &one : cases)
        EXPECT_EQ(shareWidth(one.wishes, 1000.4), one.widths);
}

TEST(Grid, WarnsOnceOfAFieldThatItsRowsLack)
{
    Lines vm({"Row 9", "Hall"});
    GridStage stage(vm, "GridColumn { field: 'Remark' } GridColumn { field: 'Paks' }");
    stage.settle();
    EXPECT_TRUE(stage.warnings().endsWith("The rows have no field Paks")) << stage.warnings().toStdString();
    EXPECT_EQ(stage.warnings().count("no field"), 1);
}

TEST(Grid, HeadersSortAsAnOperatorReads)
{
    Lines vm({"Row 10", "row 9", "Row 9", "Hall"});
    GridStage stage(vm,
        "sortable: true; triStateSorting: true\n"
        "GridColumn { header: 'Bin'; field: 'Bin' } GridColumn { header: 'Packs'; field: 'Packs' }");
    const QStringList own = shownBins(stage.grid);
    stage.tapHeader(0);
    EXPECT_EQ(shownBins(stage.grid).join(u','), "Hall,row 9,Row 9,Row 10");
    stage.tapHeader(0);
    EXPECT_EQ(shownBins(stage.grid).join(u','), "Row 10,row 9,Row 9,Hall");
    // What comes later takes its place in the order.
    vm.getRows().append({"Row 9b"});
    EXPECT_EQ(shownBins(stage.grid).join(u','), "Row 10,Row 9b,row 9,Row 9,Hall");
    vm.getRows().removeAt(4);
    stage.tapHeader(0);
    EXPECT_EQ(shownBins(stage.grid), own);
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(Grid, SelectionIsSharedByRowAndNotByPlace)
{
    Lines vm({"B", "C", "A"});
    GridStage stage(vm,
        "sortable: true; selectionMode: DataGrid.Single; selectedItem: root.vm.Chosen\n"
        "onSelected: { root.vm.Chosen = selectedItem; root.told.push(root.vm.Chosen.Bin) }\n"
        "canSelect: row => row.Packs !== 1\n selectionColor: 'orange'; GridColumn { field: 'Bin' }");
    stage.tapHeader(0);
    stage.tapCell(0);
    EXPECT_EQ(vm.getChosen().value<Line>().Bin, "A");
    EXPECT_EQ(stage.colourAt(0), QColor("orange"));
    stage.tapCell(2); // "C" is refused
    stage.tapCell(0); // and the chosen row stays chosen, without a second event
    EXPECT_EQ(stage.ask("told.join()"), "A");

    vm.setChosen(QVariant::fromValue(vm.getRows().at(0)));
    EXPECT_EQ(stage.colourAt(1), QColor("orange"));
    EXPECT_NE(stage.colourAt(0), QColor("orange"));
    // A list that is filled anew keeps the choice where the row is still there.
    const QList<Line> rows = vm.getRows().rows();
    vm.getRows().clear();
    vm.getRows().addRange(rows);
    EXPECT_EQ(stage.colourAt(1), QColor("orange"));
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(Grid, RefusedChoiceShowsWhatTheViewModelKept)
{
    Lines vm({"A", "B"});
    vm.setChosen(QVariant::fromValue(vm.getRows().at(0)));
    GridStage stage(vm,
        "selectionMode: DataGrid.Single; selectedItem: root.vm.Chosen; onSelected: root.told.push(1)\n"
        "selectionColor: 'orange'; GridColumn { field: 'Bin' }");
    stage.tapCell(1);
    EXPECT_EQ(stage.ask("told.length"), 1);
    EXPECT_EQ(stage.colourAt(0), QColor("orange"));
    EXPECT_NE(stage.colourAt(1), QColor("orange"));
}

TEST(Grid, SeveralRowsAreChosenByTapsAndKeys)
{
    Lines vm({"A", "B", "C"});
    GridStage stage(vm, "selectionMode: DataGrid.Multiple; GridColumn { field: 'Bin' }");
    const QString chosen = "grid.selectedItems.map(row => row.Bin).join()";
    stage.tapCell(2);
    stage.tapCell(0);
    EXPECT_EQ(stage.ask(chosen), "C,A");
    stage.tapCell(2);
    stage.press(Qt::Key_Up);
    stage.press(Qt::Key_Space);
    EXPECT_EQ(stage.ask(chosen), "A,B");
    // A scan that the grid hears must not choose anything.
    stage.type("0412");
    stage.press(Qt::Key_Return);
    EXPECT_EQ(stage.ask(chosen), "A,B");
}

TEST(Grid, CellsWriteIntoTheListOfTheViewModel)
{
    Lines vm({"A", "B"});
    GridStage stage(vm,
        "GridColumn { field: 'Bin' }\n"
        "GridColumn { field: 'Checked'; kind: GridColumn.Check; editable: true\n"
        " onEdited: (row, value) => root.told.push(row.Bin + value) }\n"
        "GridColumn { field: 'Checked'; kind: GridColumn.Check }\n"
        "GridColumn { field: 'Remark'; kind: GridColumn.Entry }\n"
        "GridColumn { field: 'Packs'; kind: GridColumn.Entry }");
    stage.tapCell(1, 1);
    stage.tapCell(0, 2); // a mirror
    EXPECT_TRUE(vm.getRows().at(1).Checked);
    EXPECT_FALSE(vm.getRows().at(0).Checked);
    stage.tapCell(1, 3);
    stage.type("soft");
    EXPECT_EQ(vm.getRows().at(1).Remark, "soft");
    EXPECT_EQ(vm.getRows().at(0).Remark, QString());
    EXPECT_EQ(stage.ask("told.join()"), "Btrue");
    // An emptied number keeps its value until there is another one.
    stage.tapCell(1, 4);
    stage.press(Qt::Key_Backspace);
    EXPECT_EQ(vm.getRows().at(1).Packs, 1);
    stage.type("72");
    EXPECT_EQ(vm.getRows().at(1).Packs, 72);
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(Grid, TheLineThatIsTypedIntoStaysInSightAboveTheKeyboard)
{
    Lines vm({"A", "B", "C", "D", "E", "F", "G"});
    GridStage stage(vm, "GridColumn { field: 'Remark'; kind: GridColumn.Entry }");
    stage.tapCell(5);
    stage.ask("grid.anchors.bottomMargin = 600");
    stage.settle();
    EXPECT_EQ(stage.ask("grid.placeAt(grid.view.y + grid.view.height - 1)"), 5);
    stage.type("soft");
    EXPECT_EQ(vm.getRows().at(5).Remark, "soft");
}

TEST(Grid, TheKeyboardSuitsTheValueOrTheTemperatureColumnAlone)
{
    const auto digitsFor = [](const QByteArray &settings) {
        Lines vm({});
        GridStage stage(vm,
            settings
                + "GridColumn { field: 'BinTemperature'; kind: GridColumn.Entry }\n"
                  "GridColumn { field: 'binTemperature'; kind: GridColumn.Entry }\n"
                  "GridColumn { field: 'Packs'; kind: GridColumn.Entry }");
        stage.ask("grid.rows = [{ BinTemperature: '4.5', binTemperature: '4.5', Packs: 3 }]");
        stage.settle();
        QList<bool> digits;
        for (int column = 0; column < 3; ++column) {
            stage.tapCell(0, column);
            const int hints = stage.window()->activeFocusItem()->property("inputMethodHints").toInt();
            digits << bool(hints & Qt::ImhPreferNumbers);
        }
        EXPECT_EQ(stage.warnings(), QString());
        return digits;
    };
    EXPECT_EQ(digitsFor(""), (QList<bool>{false, false, true}));
    EXPECT_EQ(digitsFor("entryCell: GridCellTextViewRendererExt {}\n"), (QList<bool>{true, false, false}));
}

TEST(Grid, HiddenColumnsComeAndGoWithTheirFlag)
{
    Lines vm({"A"});
    GridStage stage(vm,
        "sizer: GridColumn.Star; GridColumn { field: 'Bin' }\n"
        "GridColumn { field: 'Packs'; hidden: !root.vm.Wide }");
    EXPECT_EQ(stage.grid->cellBox(0, 0).width(), 480);
    EXPECT_TRUE(stage.grid->cellBox(0, 1).isEmpty());
    vm.setWide(true);
    stage.settle();
    EXPECT_EQ(stage.grid->cellBox(0, 1).width(), 240);
    stage.window()->resize(800, 480);
    EXPECT_TRUE(eventually([&] { return stage.grid->cellBox(0, 1).width() == 400; }));
}

TEST(Grid, FrozenColumnsStayAndWrappedTextsGetTheirRoom)
{
    Lines vm({"A", "B", "C"});
    vm.getRows().change(1, [](Line &line) { line.Remark = QString("Bruised on one side and wet, ").repeated(8); });
    GridStage stage(vm,
        "frozenColumns: 1; rowHeight: 30; selectionMode: DataGrid.Single; sizer: GridColumn.Fixed\n"
        "GridColumn { field: 'Bin'; header: 'Bin'; width: 100; cellStyle: () => 'yellow' }\n"
        "GridColumn { field: 'Remark'; header: 'Remark'; group: 'Fruit'; width: 300; wrap: true }\n"
        "GridColumn { field: 'Packs'; header: 'Packs'; group: 'Fruit'; width: 300 }");
    EXPECT_EQ(stage.grid->boxOf(0).height(), 30);
    EXPECT_GT(stage.grid->boxOf(1).height(), 80);
    EXPECT_EQ(stage.grid->boxOf(2).height(), 30);
    stage.surface->parentItem()->setProperty("contentX", 200);
    stage.settle();
    stage.picture("GridsFrozen");
    EXPECT_EQ(stage.grid->cellBox(2, 0).x(), 200);
    EXPECT_EQ(stage.colourAt(2), QColor("yellow"));
    stage.tapCell(2);
    EXPECT_EQ(stage.grid->selectedItem().value<Line>().Bin, "C");
}

TEST(Grid, PageScrollsAGridThatIsAsHighAsItsRows)
{
    QStringList bins;
    for (int i = 0; i < 3000; ++i)
        bins << QString::number(i);
    Lines vm(bins);
    Stage stage("ScrollColumn { id: root\n required property QtObject vm\n"
                "DataGrid { objectName: 'grid'; rows: root.vm.Rows; fitContent: true; rowColors: ['white', 'red']\n"
                "GridColumn { field: 'Bin' } } }",
        {{"vm", QVariant::fromValue(&vm)}});
    auto *grid = stage.find("grid");
    EXPECT_EQ(grid->height(), 30 + 3000 * 50);
    stage.root()->setProperty("contentY", 100'000);
    stage.settle();
    // Only what is seen is drawn, and it is drawn.
    EXPECT_LT(grid->property("surface").value<QQuickItem *>()->childItems().size(), 30);
    EXPECT_EQ(stage.window()->grabWindow().pixelColor(400, 40), QColor(Qt::white));
    EXPECT_EQ(stage.window()->grabWindow().pixelColor(400, 90), QColor(Qt::red));
}

TEST(Grid, FilterSummaryAndStylesFollowTheRows)
{
    Lines vm({"A", "B", "C"});
    GridStage stage(vm,
        "property bool open: true; filter: open ? row => !row.Checked : undefined\n"
        "rowStyle: row => row.Packs > 4 ? 'red' : undefined; summary: 'Bins: ' + count\n"
        "GridColumn { field: 'Bin' }");
    EXPECT_EQ(stage.ask("grid.summary"), "Bins: 3");
    vm.getRows().change(1, [](Line &line) { line.Packs = 5; });
    EXPECT_EQ(stage.colourAt(1), QColor("red"));
    vm.getRows().change(0, [](Line &line) { line.Checked = true; });
    stage.grid->refresh();
    stage.settle();
    EXPECT_EQ(stage.ask("grid.summary"), "Bins: 2");
    EXPECT_EQ(stage.colourAt(0), QColor("red"));
    stage.ask("grid.open = false");
    EXPECT_EQ(shownBins(stage.grid).size(), 3);
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(Grid, TextOnAColouredRowOrCellCanBeReadInEitherTheme)
{
    const struct {
        QByteArray settings;
        bool isDark;
        QColor ink;
    } cases[] = {
        {"rowStyle: () => 'palegreen'; GridColumn { field: 'Bin' }", true, Qt::black},
        {"rowStyle: () => 'navy'; GridColumn { field: 'Bin' }", false, Qt::white},
        {"GridColumn { field: 'Bin'; cellStyle: () => 'lightyellow' }", true, Qt::black},
        {"rowStyle: () => ({ background: 'white', color: 'silver' }); GridColumn { field: 'Bin' }", true, "silver"},
    };
    for (const auto &[settings, isDark, ink] : cases) {
        Lines vm({"A"});
        GridStage stage(vm, settings);
        stage.ask(isDark ? "Theme.dark = true" : "Theme.dark = false");
        stage.settle();
        QColor painted;
        for (const GridStrip *strip : stage.surface->findChildren<GridStrip *>())
            if (strip->cells().value(0).text == "A")
                painted = strip->cells().first().ink;
        EXPECT_EQ(painted, ink) << settings.toStdString();
    }
}

TEST(Grid, ScrollsToARowAndBackByKeys)
{
    QStringList bins;
    for (int i = 0; i < 500; ++i)
        bins << QString::number(i);
    Lines vm(bins);
    GridStage stage(vm, "selectionMode: DataGrid.Single; GridColumn { field: 'Bin' }");
    QQuickItem *view = stage.surface->parentItem();
    stage.ask("grid.scrollToItem(root.vm.Rows.get(200))");
    EXPECT_TRUE(eventually([&] { return view->property("contentY").toDouble() == 200 * 50; }));
    stage.ask("grid.scrollToItem(root.vm.Rows.get(499), false)");
    EXPECT_EQ(view->property("contentY").toDouble(), 500 * 50 + 30 - 800);
    stage.ask("grid.forceActiveFocus()");
    stage.press(Qt::Key_Home);
    EXPECT_EQ(view->property("contentY").toDouble(), 0);
    EXPECT_EQ(stage.grid->selectedItem().value<Line>().Bin, "0");
}

TEST(Grid, SwipeActsOnTheSwipedRow)
{
    Lines vm({"A", "B", "C"});
    GridStage stage(vm,
        "selectionMode: DataGrid.Single; GridColumn { field: 'Bin' }\n"
        "swipeActions: SwipeAction { text: 'Delete'; onTriggered: row => root.told.push(row.Bin) }\n"
        "onLongPressed: row => root.told.push('held ' + row.Bin)");
    stage.tapCell(0);
    const QRectF line = stage.grid->boxOf(1);
    const auto swipe = [&] { stage.drag(stage.surface, {400, line.center().y()}, {200, line.center().y() + 3}); };
    swipe();
    stage.tap(stage.surface, {470, line.center().y()});
    EXPECT_EQ(stage.ask("told.join()"), "B");
    stage.hold(stage.surface, stage.grid->boxOf(2).center());
    EXPECT_EQ(stage.ask("told.join()"), "B,held C");
    EXPECT_EQ(stage.grid->selectedItem().value<Line>().Bin, "A");

    swipe();
    vm.getRows().removeAt(0);
    stage.settle();
    stage.tap(stage.surface, {470, line.center().y()});
    EXPECT_EQ(stage.ask("told.join()"), "B,held C") << "C has come into its place";
}

TEST(Grid, ASlowTapChoosesTheRow)
{
    Lines vm({"A", "B"});
    GridStage stage(vm, "selectionMode: DataGrid.Single; GridColumn { field: 'Bin' }");
    stage.hold(stage.surface, stage.grid->boxOf(1).center());
    EXPECT_EQ(stage.grid->selectedItem().value<Line>().Bin, "B");
}

TEST(Grid, AbsentValuesAreNoTrouble)
{
    Stage stage("DataGrid { rows: undefined; selectedItem: undefined; summary: count; rowStyle: undefined\n"
                "GridColumn { field: 'Nowhere.Deeper'; header: 'Bin' } }");
    EXPECT_EQ(stage.ask("count"), 0);
    stage.ask("rows = [{ Bin: 1 }, null, 5]");
    stage.settle();
    EXPECT_EQ(stage.ask("count"), 3);
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(Grid, TheEdgeOfAHeadingFollowsTheFinger)
{
    Lines vm({"Row 10", "Hall"});
    GridStage stage(vm,
        "sortable: true; sizer: GridColumn.Star; resizableColumns: root.vm.Wide\n"
        "GridColumn { field: 'Bin' } GridColumn { field: 'Packs' } GridColumn { field: 'Remark' }");
    const auto drag = [&](qreal from, qreal to) {
        stage.drag(stage.grid, {from, 15}, {to, 15});
        QList<qreal> widths;
        for (const int column : {0, 1, 2})
            widths << stage.grid->cellBox(0, column).width();
        return widths;
    };
    EXPECT_EQ(drag(320, 400), (QList<qreal>{160, 160, 160}));
    vm.setWide(true);
    EXPECT_EQ(drag(325, 405), (QList<qreal>{160, 240, 80}));
    EXPECT_EQ(drag(160, 0), (QList<qreal>{40, 240, 200})); // or nobody could take hold of it again
    vm.getRows().append({"Dock"});
    EXPECT_EQ(drag(150, 100), (QList<qreal>{40, 240, 200}));
    EXPECT_EQ(shownBins(stage.grid).join(u','), "Row 10,Hall,Dock");
    stage.tapHeader(0);
    EXPECT_EQ(shownBins(stage.grid).join(u','), "Dock,Hall,Row 10");
    EXPECT_EQ(stage.warnings(), QString());
}

#include "GridTest.moc"
