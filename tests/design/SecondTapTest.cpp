#include "support/Shell.h"
#include "support/Stage.h"

#include <gtest/gtest.h>

#include <QTest>

namespace
{
/// Two faces that are nothing but a button; the first turns to the second.
QByteArray turning(const QByteArray &container, const QByteArray &face)
{
    return "Item { id: root; property int at: 0; property int saved: 0\n" + container + "; anchors.fill: parent\n"
        + face + " { StarGrid.column: 0; AppButton { anchors.fill: parent; onClicked: root.at = 1 } }\n" + face
        + " { StarGrid.column: 1; AppButton { anchors.fill: parent; onClicked: root.saved++ } } } }";
}

const QByteArray panels = turning("PanelColumns { titles: ['Losses', 'Top Up']; working: root.at", "Item");
const QPoint spot(240, 400);

void tap(Stage &stage, QPoint point)
{
    QTest::lastMouseTimestamp += Shell::tapPauseMs;
    QTest::mouseClick(stage.window(), Qt::LeftButton, {}, point);
    stage.settle();
}

/// As soon after the last one as a glove's second tap.
void tapAgain(Stage &stage, QPoint point, int after = 150, int held = 0)
{
    QTest::lastMouseTimestamp += after - QTest::mouseDoubleClickInterval; // which QTest has added
    QTest::mousePress(stage.window(), Qt::LeftButton, {}, point);
    QTest::lastMouseTimestamp += held;
    QTest::mouseRelease(stage.window(), Qt::LeftButton, {}, point);
    stage.settle();
}
}

TEST(SecondTap, DoesNotReachWhatHasTurnedUpUnderTheFinger)
{
    for (const QByteArray &layout : {panels, turning("TabPages { current: root.at", "TabPage"),
             turning("StepPages { current: root.at", "TabPage")}) {
        SCOPED_TRACE(layout.toStdString());
        Stage stage(layout);
        tap(stage, spot);
        tapAgain(stage, spot + QPoint(15, -10));
        EXPECT_EQ(stage.ask("[at, saved].join()"), "1,0");
        tap(stage, spot);
        tapAgain(stage, spot);
        EXPECT_EQ(stage.ask("saved"), 2) << "while nothing turns, every tap counts";
        EXPECT_EQ(stage.warnings(), QString());
    }
}

TEST(SecondTap, ATapElsewhereActsAtOnce)
{
    Stage stage(panels);
    tap(stage, spot);
    tapAgain(stage, spot + QPoint(0, 60));
    EXPECT_EQ(stage.ask("saved"), 1);
}

TEST(SecondTap, TakesBackNothingThatTheFirstHasTicked)
{
    const QPoint middle(240, 200);
    for (const char *layout : {
             "ToggleSwitch { property bool on: isOn }",
             "TickBox { text: 'Checked'; property bool on: isOn }",
             "FlyoutRow { id: root; property bool on; hasBox: true; isSelected: on; onTapped: on = !on }",
             "JexCalendarView { property bool on: !!selectedDate }",
             "Item { property bool on: !panel.expanded\n"
             "SectionPanel { id: panel; y: 180; width: 480; title: 'Losses'; collapse: SectionPanel.Free } }",
             "CardList { property bool on: selectedItem !== undefined; selectionMode: CardList.Multiple; rows: ['a']\n"
             "Item { implicitHeight: 500 } }",
             "DataGrid { property bool on: selectedItem !== undefined; selectionMode: DataGrid.Multiple; rows: ['a']\n"
             "rowHeight: 500; GridColumn {} }",
             "DataGrid { property bool on; rows: ['a']; rowHeight: 500; onTapped: on = !on; GridColumn {} }",
             "DataGrid { id: root; property bool on; rows: ['a']; rowHeight: 500\n"
             "GridColumn { kind: GridColumn.Check; editable: true; value: () => root.on\n"
             "onEdited: (row, value) => root.on = value } }",
         }) {
        SCOPED_TRACE(layout);
        Stage stage(layout);
        for (const int held : {0, 400}) {
            tap(stage, middle);
            tapAgain(stage, middle + QPoint(10, -5), 150, held);
            EXPECT_TRUE(stage.ask("on").toBool()) << held;
            tap(stage, middle);
            EXPECT_FALSE(stage.ask("on").toBool()) << "this tap is meant";
        }
        EXPECT_EQ(stage.warnings(), QString());
    }
}

TEST(SecondTap, ChoosesNoNeighbourOfARow)
{
    Stage stage(
        "Item { property alias chosen: grid.selectedItems\n"
        "DataGrid { id: grid; width: 480; height: 400; selectionMode: DataGrid.Multiple; rows: ['a', 'b', 'c']\n"
        "rowHeight: 50; onActiveFocusChanged: y = 50; GridColumn {} } }");
    const QPoint edge(240, stage.ask("grid.headHeight + 98").toInt());
    tap(stage, edge);
    tapAgain(stage, edge - QPoint(0, 6));
    EXPECT_EQ(stage.ask("chosen.join()"), "b") << "though the list has moved";
    tap(stage, edge);
    tapAgain(stage, edge + QPoint(0, 6));
    EXPECT_EQ(stage.ask("chosen.join()"), "b,a") << "on either side of the line";
    tapAgain(stage, edge + QPoint(0, 60));
    EXPECT_EQ(stage.ask("chosen.join()"), "b,a,c") << "who ticks line after line is as fast";

    const QPoint heading = edge - QPoint(0, 52);
    tap(stage, heading); // which sorts
    tapAgain(stage, heading + QPoint(0, 6));
    EXPECT_EQ(stage.ask("chosen.join()"), "b,a,c");
}

TEST(SecondTap, ChoosesNoNeighbourOfACard)
{
    Stage stage("CardList { selectionMode: CardList.Multiple; rows: ['a', 'b']; Item { implicitHeight: 80 } }");
    const QPoint gap(240, stage.ask("implicitHeight / 2").toInt());
    tap(stage, gap - QPoint(0, 8));
    tapAgain(stage, gap + QPoint(0, 8));
    EXPECT_EQ(stage.ask("selectedItems.join()"), "a");
    tapAgain(stage, gap + QPoint(0, 50));
    EXPECT_EQ(stage.ask("selectedItems.join()"), "a,b");
}

TEST(SecondTap, ChoosesNoFurtherItemOfAComboBoxAndTakesNoFurtherOneBack)
{
    Stage stage("Item { ComboSelect { id: combo; width: 400; isMultiple: true\n"
                "items: ['A', 'B', 'C', 'D'].map(letter => letter.repeat(99)) } }");
    const auto chosen = [&] { return stage.ask("combo.selectedItems.map(item => item[0]).join('')"); };
    stage.ask("combo.open()");
    stage.settle();
    const QPoint firstRow(200, stage.ask("combo.height").toInt() + 25);
    tap(stage, firstRow);
    tapAgain(stage, firstRow);
    EXPECT_EQ(chosen(), "A");
    tap(stage, firstRow);
    tap(stage, firstRow);
    EXPECT_EQ(chosen(), "ABC");

    stage.ask("[combo.dropDown.close(), combo.hasTokens = true, combo.show()]");
    stage.settle();
    const QPoint firstCross(356, 24);
    tap(stage, firstCross);
    tapAgain(stage, firstCross);
    EXPECT_EQ(chosen(), "BC");
    tap(stage, firstCross);
    EXPECT_EQ(chosen(), "C");
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(SecondTap, PicksNoDayBeneathAYearAndLeavesNoDotOnAClearedSignature)
{
    Stage calendar("JexCalendarView { anchors.fill: parent }");
    const QPoint day(240, 200);
    const QPoint title = calendar.find("lbl_title")->mapToScene({20, 10}).toPoint();
    tap(calendar, title);
    tapAgain(calendar, title);
    EXPECT_TRUE(calendar.ask("yearsViewVisible").toBool());
    tap(calendar, day);
    tapAgain(calendar, day);
    EXPECT_EQ(calendar.ask("[yearsViewVisible, !selectedDate].join()"), "false,true");
    tap(calendar, day);
    EXPECT_EQ(calendar.ask("!selectedDate"), false);

    Stage pad("SignaturePad {}");
    const QPoint clear = pad.find("ink")->mapToScene({pad.find("ink")->width() - 30, 20}).toPoint();
    tap(pad, spot);
    tapAgain(pad, spot);
    EXPECT_EQ(pad.ask("signature.strokes.length"), 2) << "a name has many strokes";
    tap(pad, clear);
    tapAgain(pad, clear);
    EXPECT_TRUE(pad.ask("signature.isEmpty").toBool());
}

TEST(SecondTap, IsDroppedOnATouchScreenToo)
{
    Stage stage(panels);
    const std::unique_ptr<QPointingDevice> screen(QTest::createTouchDevice());
    const auto touch = [&](QPoint point) {
        QTest::touchEvent(stage.window(), screen.get()).press(0, point);
        QTest::touchEvent(stage.window(), screen.get()).release(0, point);
        stage.settle();
    };
    touch(spot);
    touch(spot);
    EXPECT_EQ(stage.ask("[at, saved].join()"), "1,0");
    touch(spot + QPoint(0, 100));
    EXPECT_EQ(stage.ask("saved"), 1);
}

TEST(SecondTap, NextMayBeTappedAgainButNotOnceItSaysCommit)
{
    Stage stage("StepPages { id: root; property int asked: 0; canGoOn: true; nextText: 'Next'; onNext: asked++\n"
                "property int wentBack: 0; onPrevious: wentBack++\n"
                "TabPage {} TabPage {} TabPage {} TabPage {} }");
    const QPoint next = stage.find("btnNext")->mapToScene({30, 20}).toPoint();
    tap(stage, next);
    tapAgain(stage, next);
    EXPECT_EQ(stage.ask("asked"), 2);

    QTest::mousePress(stage.window(), Qt::LeftButton, {}, next);
    stage.ask("nextText = 'Commit'"); // the answer to the tap before
    QTest::mouseRelease(stage.window(), Qt::LeftButton, {}, next);
    tapAgain(stage, next, 450);
    EXPECT_EQ(stage.ask("asked"), 2);

    const QPoint previous = stage.find("btnPrev")->mapToScene({30, 20}).toPoint();
    stage.ask("canGoBack = true");
    tap(stage, previous);
    stage.ask("nextText = 'Next'");
    tapAgain(stage, previous, 450);
    EXPECT_EQ(stage.ask("wentBack"), 2);
}
