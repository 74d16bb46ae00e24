#include "support/Fingers.h"
#include "support/Stage.h"

#include <gtest/gtest.h>

#include <QTest>

namespace
{
/// Where an item stands along the layout: its left edge and its width.
QList<int> across(const Stage &stage, const QString &name)
{
    const QQuickItem *item = stage.find(name);
    return {int(item->x()), int(item->width())};
}

QList<int> down(const Stage &stage, const QString &name)
{
    const QQuickItem *item = stage.find(name);
    return {int(item->y()), int(item->height())};
}
}

TEST(StarGrid, SharesStayExactWhateverStandsInThem)
{
    Stage stage(
        "StarGrid { columns: '20*,50*,30*'; spacing: 0; width: 500\n"
        "CaptionLabel { StarGrid.columnSpan: 3; text: 'A text that is wider than all of the columns together are, "
        "by far, so that it needs a second line and moves what follows' }\n"
        "Item { objectName: 'a'; StarGrid.row: 1; implicitWidth: 400; implicitHeight: 10 }\n"
        "Item { objectName: 'b'; StarGrid.row: 1; StarGrid.column: 1; implicitWidth: 1 }\n"
        "Item { objectName: 'c'; StarGrid.row: 1; StarGrid.column: 2 ; implicitWidth: 1 } }",
        {}, {500, 400});
    EXPECT_EQ(across(stage, "a"), QList({0, 100}));
    EXPECT_EQ(across(stage, "b"), QList({100, 250}));
    EXPECT_EQ(across(stage, "c"), QList({350, 150}));
    EXPECT_GT(down(stage, "a").first(), 35) << "the text above has two lines";
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(StarGrid, HiddenChildrenTakeNoRoomUntilTheyShow)
{
    Stage stage("Item { id: root; property bool full: false\n"
                "StarGrid { columns: 'auto,*'; rows: 'auto,auto,*'; spacing: 6; width: 300; height: 200\n"
                "Rectangle { objectName: 'top'; width: 50; height: 20 }\n"
                "Rectangle { objectName: 'middle'; StarGrid.row: 1; width: 80; height: 30; visible: root.full }\n"
                "Rectangle { objectName: 'rest'; StarGrid.row: 2; StarGrid.column: 1 } } }");
    EXPECT_EQ(down(stage, "rest"), QList({26, 174}));
    EXPECT_EQ(across(stage, "rest"), QList({56, 244}));
    stage.root()->setProperty("full", true);
    stage.settle();
    EXPECT_EQ(down(stage, "rest"), QList({62, 138}));
    EXPECT_EQ(across(stage, "rest"), QList({86, 214}));
}

TEST(StarGrid, AChildMayGoToANewRowWhileTheHeightChanges)
{
    Stage stage("Item { StarGrid { spacing: 0; width: 100; height: 100\n"
                "Item { implicitHeight: 20 }\n"
                "Item { objectName: 'child'; StarGrid.row: low ? 1 : 0; implicitHeight: 30\n"
                "property bool low } } }");
    stage.find("child")->setProperty("low", true);
    stage.find("child")->parentItem()->setHeight(120);
    EXPECT_EQ(down(stage, "child"), QList({20, 30}));
}

TEST(StarGrid, NothingLeavesTheWindowWhenTextsAreTooLong)
{
    Stage stage("StarGrid { columns: 'auto,auto,50'; spacing: 0; width: 200\n"
                "Item { objectName: 'short'; implicitWidth: 40; implicitHeight: 10 }\n"
                "Item { objectName: 'long'; StarGrid.column: 1; implicitWidth: 900; implicitHeight: 10 }\n"
                "Item { objectName: 'fixed'; StarGrid.column: 2; implicitHeight: 10 } }",
        {}, {200, 100});
    EXPECT_EQ(across(stage, "short"), QList({0, 40}));
    EXPECT_EQ(across(stage, "long"), QList({40, 110}));
    EXPECT_EQ(across(stage, "fixed"), QList({150, 50}));
}

TEST(StackBox, ATextThatComesLaterStaysOnOneLine)
{
    Stage stage("StackBox { width: 200\n"
                "StackBox { StackBox.align: Qt.AlignHCenter; orientation: Qt.Horizontal\n"
                "CaptionLabel { look: Theme.defaultBoldLabelStyle; text: 'STATUS:' }\n"
                "CaptionLabel { objectName: 'status'; look: Theme.defaultBoldLabelStyle } } }");
    const int oneLine = down(stage, "status").last();
    stage.find("status")->setProperty("text", "Not sent");
    stage.settle();
    EXPECT_EQ(down(stage, "status").last(), oneLine);
}

TEST(FormGrid, ChildrenFillItRowByRowAndHiddenOnesKeepTheirCells)
{
    QByteArray layout("Item { id: root; property bool full: false\n"
                      "FormGrid { spacing: 0; width: 300\n"
                      "Cell { visible: root.full } Cell { objectName: 'besideHidden' }\n"
                      "Cell { visible: root.full } Cell { visible: root.full }\n"
                      "Cell { objectName: 'alone' }\n"
                      "Cell { objectName: 'wide'; StarGrid.columnSpan: 2 }\n"
                      "Cell {} Cell { objectName: 'last' } } }");
    Stage stage(layout.replace("Cell {", "Item { implicitWidth: 50; implicitHeight: 20; "));
    const auto corner = [&](const QString &name) { return stage.find(name)->position().toPoint(); };
    EXPECT_EQ(corner("besideHidden"), QPoint(50, 0));
    EXPECT_EQ(corner("alone"), QPoint(0, 20));
    EXPECT_EQ(corner("wide"), QPoint(0, 40)) << "what doesn't fit into the rest of a row begins the next";
    EXPECT_EQ(across(stage, "wide"), QList({0, 300}));
    EXPECT_EQ(corner("last"), QPoint(50, 60));
    stage.root()->setProperty("full", true);
    stage.settle();
    EXPECT_EQ(corner("besideHidden"), QPoint(50, 0));
    EXPECT_EQ(corner("last"), QPoint(50, 80));
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(StackBox, PlacesWhatOnlyShowsOnceAnotherHasBecomeNarrow)
{
    Stage stage("StackBox { width: 500\n"
                "Item { id: panels; implicitHeight: 20 }\n"
                "Item { objectName: 'bar'; implicitHeight: 10; visible: panels.width < 400 } }",
        {}, {500, 400});
    stage.find("bar")->parentItem()->setWidth(300);
    stage.settle();
    EXPECT_EQ(across(stage, "bar"), QList({0, 300}));
}

TEST(StackBox, GivesWhatIsLeftToThoseThatExpand)
{
    Stage stage("StackBox { orientation: Qt.Horizontal; spacing: -1; width: 300; height: 50\n"
                "Item { objectName: 'a'; implicitWidth: 50 }\n"
                "Repeater { model: 2; Item { objectName: 'r' + index; StackBox.expand: true; implicitWidth: 20 } }\n"
                "Item { objectName: 'b'; implicitWidth: 30; implicitHeight: 20; StackBox.align: Qt.AlignBottom } }",
        {}, {300, 50});
    EXPECT_EQ(across(stage, "a"), QList({0, 50}));
    EXPECT_EQ(across(stage, "r0").first(), 49);
    EXPECT_NEAR(across(stage, "r0").last(), across(stage, "r1").last(), 1);
    EXPECT_EQ(across(stage, "b"), QList({270, 30}));
    EXPECT_EQ(down(stage, "b"), QList({30, 20}));
}

TEST(StackBox, ShowsAColumnOfTextsThatAreAsWideAsItself)
{
    Stage stage("StackBox { spacing: 0\n Column { CaptionLabel { text: 'Site'; width: parent.width }\n"
                "CaptionLabel { objectName: 'value'; text: 'Te Puke'; width: parent.width } }\n"
                "CaptionLabel { objectName: 'below'; text: 'Row 7' } }",
        {}, {300, 200});
    stage.settle();
    EXPECT_EQ(across(stage, "value"), QList({0, 300}));
    const QList<int> value = down(stage, "value");
    EXPECT_GE(value[0], 15) << "below the first text";
    EXPECT_EQ(down(stage, "below")[0], value[0] + value[1]);
}

TEST(ScrollColumn, ShowsWhatHasTheFocus)
{
    Stage stage("ScrollColumn { Repeater { model: 20; AppButton { text: 'Pack ' + index } } }", {}, {300, 200});
    QQuickItem *last = stage.find("btn_pack19");
    last->forceActiveFocus();
    stage.settle();
    EXPECT_LE(last->mapToScene({0, last->height()}).y(), 200);
    stage.ask("toTop()");
    EXPECT_EQ(stage.root()->property("contentY").toInt(), 0);
}

TEST(ScrollColumn, KeepsNotesInSightWhileTheyGrowAndScrollsWhenAFingerDragsThem)
{
    Stage stage(
        "ScrollColumn { Item { implicitHeight: 90 } TextArea { objectName: 'notes' } Item { implicitHeight: 90 } }", {},
        {300, 200});
    const auto scrolled = [&] { return stage.root()->property("contentY").toInt(); };
    QQuickItem *notes = stage.find("notes");
    notes->forceActiveFocus();
    for (int line = 0; line < 20; ++line) {
        QTest::keyClick(stage.window(), Qt::Key_Return);
        stage.settle();
    }
    const int atTheEnd = scrolled();
    EXPECT_GT(notes->height(), 200);
    EXPECT_LE(notes->mapToScene({0, notes->height() - 12}).y(), 200) << "the line with the cursor";
    Fingers(stage.window()).drag({150, 60}, {150, 160});
    EXPECT_LT(scrolled(), atTheEnd);
}

TEST(ScrollColumn, StaysUnderTheFingerThatTapsAListAndTurnsToItForTheArrowKeys)
{
    Stage stage("ScrollColumn { Item { implicitHeight: 120 }\n"
                "DataGrid { objectName: 'packs'; StackBox.preferredHeight: 160; rows: [{ Number: 1 }, { Number: 2 }]\n"
                "GridColumn { field: 'Number' } } }",
        {}, {300, 200});
    const auto scrolled = [&] { return stage.root()->property("contentY").toInt(); };
    stage.tap(stage.find("packs"), {100, 50});
    stage.settle();
    EXPECT_TRUE(stage.find("packs")->hasActiveFocus());
    EXPECT_EQ(scrolled(), 0);
    stage.press(Qt::Key_Down);
    EXPECT_LE(stage.find("packs")->mapToScene({0, 160}).y(), 200);
}

TEST(FocusSink, HoldsTheFocusUntilSomebodyTypesAndTakesItBack)
{
    Stage stage("StackBox { id: root; focus: true\n FocusSink { id: sink; objectName: 'sink' }\n"
                "EntryField { objectName: 'entry' } }");
    const auto holder = [&] { return stage.window()->activeFocusItem()->objectName(); };
    EXPECT_EQ(holder(), "sink");
    EXPECT_EQ(stage.find("entry")->y(), 0) << "it takes no room";
    stage.tap(stage.find("entry"));
    EXPECT_NE(holder(), "sink");
    QMetaObject::invokeMethod(stage.find("sink"), "take");
    EXPECT_EQ(holder(), "sink");
}

TEST(BasePage, WithAutoMarginCentresABodyThatFitsAndNarrowsOneThatDoesNot)
{
    Stage stage("BasePage { autoMargin: true; property int asked: 200\n"
                "Item { objectName: 'body'; anchors.fill: parent; implicitWidth: asked } }",
        {}, {600, 400});
    const QQuickItem *body = stage.find("body");
    EXPECT_EQ(body->width(), 200);
    EXPECT_EQ(body->mapToScene({}).x(), 200);
    stage.ask("asked = 900");
    EXPECT_LT(body->width(), 600);
}

TEST(SectionPanel, StacksItsChildren)
{
    Stage stage("SectionPanel { AppButton { text: 'Save' } AppButton { text: 'Clear' } }");
    const QQuickItem *first = stage.find("btn_save");
    EXPECT_GE(stage.find("btn_clear")->y(), first->y() + first->height());
}

TEST(SectionPanel, CollapsesOnlyAsItsPolicyAllows)
{
    Stage stage("SectionPanel { id: root; title: 'NOTES'; property bool refuse: false; active: true\n"
                "onCollapsing: change => change.cancel = refuse\n"
                "AppButton { text: 'Save' } }");
    const auto tapHeader = [&] {
        stage.tap(stage.find("lbl_notes"));
        return stage.root()->property("expanded").toBool();
    };
    EXPECT_TRUE(tapHeader()) << "panels stay open unless they are told otherwise";
    stage.ask("collapse = SectionPanel.Free");
    stage.ask("refuse = true");
    EXPECT_TRUE(tapHeader());
    stage.ask("refuse = false");
    EXPECT_FALSE(tapHeader());
    EXPECT_TRUE(tapHeader());
    stage.ask("collapse = SectionPanel.PortraitOnly");
    stage.ask("isLandscape = true");
    EXPECT_TRUE(tapHeader());

    stage.ask("active = false");
    EXPECT_FALSE(stage.find("btn_save")->isEnabled());
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(PanelColumns, KeepTheirButtonsInSightAndScrollEachByItself)
{
    const QByteArray layout = "PanelColumns { titles: ['Source', 'Destination']\n"
                              "StackBox { objectName: 'source'\n"
                              "ScrollColumn { StackBox.expand: true; Item { implicitHeight: 560 } }\n"
                              "AppButton { objectName: 'save' } }\n"
                              "ScrollColumn { StarGrid.column: 1; Item { implicitHeight: 2000 }\n"
                              "EntryField { objectName: 'last' } } }";
    Stage lying(layout, {}, {800, 480});
    const QQuickItem *save = lying.find("save");
    EXPECT_GE(save->height(), 44);
    EXPECT_EQ(save->mapToScene({0, save->height()}).y(), 476);

    Stage tablet(layout, {}, {1280, 800});
    tablet.find("last")->forceActiveFocus();
    tablet.settle();
    const QQuickItem *source = tablet.find("source");
    EXPECT_EQ(source->mapRectToScene({{}, source->size()}), QRectF(4, 4, 634, 792));
}
