/*
 * Drives the tick boxes, options, segments, number, container and notes fields through taps and
 * keys, as an operator would. Each form is a piece of QML in which a control is bound to a small
 * view model, and onEdited writes the new value back. The change handlers push to a log, and
 * takeLog() returns what has gathered since it was last emptied, so the tests can check order as
 * well as values. That is why a form's first entries are taken away before the steps that count.
 */
#include "InputForm.h"
#include "support/Eventually.h"

#include <gtest/gtest.h>

#include <QTest>

TEST(InputChoice, TickIsInTheViewModelBeforeAnyoneHearsOfIt)
{
    InputForm form(R"(
        QtObject { id: vm; property bool all: false; property bool locked: false }
        TickBox { id: all; text: "All"; checked: vm.all; onEdited: vm.all = checked; onCheckedChanged: log.push(vm.all) }
        ToggleSwitch { id: locked; text: "Locked"; checked: vm.locked; onEdited: {} }
        TickBox { id: absent; text: "Absent"; checked: vm.missing })");
    form.takeLog();
    // The log holds vm.all, not the box's own state: "true" shows that onEdited had written before
    // onCheckedChanged was heard.
    form.tapText("All");
    form.run("vm.all = false");
    EXPECT_EQ(form.takeLog(), "true false") << "ticked, then changed by the view model";
    // This onEdited writes nothing, so vm.locked stays false and the switch has to go back to it.
    form.tapText("Locked");
    EXPECT_FALSE(form.get("locked.isOn").toBool()) << "refused";
    // vm.missing is undefined, yet the box must still be tickable and give no warning.
    form.focus("absent");
    form.press(Qt::Key_Space);
    EXPECT_TRUE(form.get("absent.isOn").toBool());
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputChoice, OptionsExcludeEachOtherAndEachTellsItsOwnViewModel)
{
    InputForm form(R"(
        QtObject { id: vm; property bool pallet: true; property bool pack: false; property string mode }
        Row {
            OptionButton { text: "Pallet"; checked: vm.pallet; onEdited: vm.pallet = checked; onCheckedChanged: log.push("pallet") }
            OptionButton { text: "Pack"; checked: vm.pack; onEdited: vm.pack = checked; onCheckedChanged: log.push("pack") }
        }
        OptionGroup {
            id: modes
            items: ["Print", "Delete"]; selectedItem: vm.mode
            onEdited: vm.mode = selectedItem
            onSelectedItemChanged: if (selectedItem) log.push(selectedItem)
        })");
    form.takeLog();
    form.tapText("Pack");
    // The option that loses its tick tells first, then the one that gains it, and each writes only
    // its own property.
    EXPECT_EQ(form.takeLog(), "pallet pack");
    EXPECT_EQ(form.text("vm.pallet + ',' + vm.pack"), "false,true");
    form.tapText("Pack");
    EXPECT_EQ(form.takeLog(), "") << "a chosen option stays chosen";

    form.tapText("Delete");
    // Emptying the mode logs nothing, as the handler skips an empty item; the two entries come
    // from the two taps.
    form.run("vm.mode = ''");
    form.tapText("Delete");
    EXPECT_EQ(form.takeLog(), "Delete Delete") << "taken back by the view model, it can be chosen again";
    form.tapText("Print");
    EXPECT_EQ(form.text("vm.mode"), "Print");
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputChoice, SegmentTellsOnlyOfAnotherIndex)
{
    InputForm form(R"(
        QtObject { id: vm; property int index: 0 }
        SegmentBar {
            texts: ["Pass", "Fail"]; selectedIndex: vm.index
            onEdited: vm.index = selectedIndex; onSelectedIndexChanged: log.push(vm.index)
        })");
    form.takeLog();
    form.tapText("Fail");
    // The second tap is on the segment already selected, so the log keeps a single "1".
    form.tapText("Fail");
    EXPECT_EQ(form.takeLog(), "1");
}

TEST(InputChoice, QuantityCountsWithinItsLimits)
{
    InputForm form(R"(
        QtObject { id: vm; property int bins: 1 }
        QuantityField { id: bins; number: vm.bins; to: 12; onEdited: vm.bins = number })");
    form.tapText("+");
    EXPECT_EQ(form.get("vm.bins"), 2);
    form.focus("bins");
    form.type("13");
    EXPECT_EQ(form.get("vm.bins"), 2) << "13 are too many, so the last number stays";
    // The refused text is reported and replaced by 2 only when the field is left, not while it is
    // typed.
    form.run("bins.focus = false");
    EXPECT_EQ(form.takeAlert(), "Please enter a whole number from 0 to 12, not 13");
    EXPECT_TRUE(form.find("2"));
    // The button bears the minus sign U+2212, not a hyphen. Two taps count 2, 1, 0.
    form.tapText("\u2212");
    form.tapText("\u2212");
    EXPECT_EQ(form.get("vm.bins"), 0);
}

TEST(InputChoice, QuantityCountsOnOnlyWhileItsButtonIsHeldForLong)
{
    InputForm form(R"(
        QtObject { id: vm; property int bins: 0 }
        QuantityField { id: bins; number: vm.bins; onEdited: vm.bins = number }
        Timer { id: slowTap; interval: 600; onTriggered: log.push(vm.bins) })");
    const QQuickItem *more = form.find("+");
    const QPoint finger = more->mapToScene(more->boundingRect().center()).toPoint();
    QTest::mousePress(&form.view(), Qt::LeftButton, {}, finger);
    // The timer logs the number 600 ms after the press. "0" means that neither the press nor a
    // hold that short has counted yet.
    form.run("slowTap.start()");
    EXPECT_TRUE(eventually([&] { return form.get("vm.bins").toInt() > 2; }));
    QTest::mouseRelease(&form.view(), Qt::LeftButton, {}, finger);
    EXPECT_EQ(form.takeLog(), "0");
}

TEST(InputChoice, ContainerNumberTakesOnlyWhatFits)
{
    InputForm form(R"(
        MaskedField { id: container; onCompleted: text => log.push(text + ":" + isComplete) })");
    form.focus("container");
    // The mask drops the 1 among the letters, the hyphen and the eighth digit: msk1u-12345678
    // becomes MSKU1234567.
    form.type("msk1u-12345678");
    form.press(Qt::Key_Return);
    EXPECT_EQ(form.takeLog(), "MSKU1234567:true");
}

TEST(InputChoice, NotesGrowWithTheirTextAndKeepItsBeginning)
{
    InputForm form(R"(
        QtObject { id: vm; property string notes: "a" }
        TextArea { id: notes; text: vm.notes; maximumLength: 9; onEdited: vm.notes = text })");
    const double height = form.get("notes.implicitHeight").toDouble();
    form.focus("notes");
    // "a" and eight line breaks fill the nine characters, so the last four presses add nothing.
    for (int line = 0; line < 12; ++line)
        form.press(Qt::Key_Return);
    EXPECT_EQ(form.get("vm.notes.length"), 9);
    EXPECT_GT(form.get("notes.implicitHeight").toDouble(), height);
}
