#include "InputForm.h"

#include "core/lists/LookupModelBase.h"
#include "core/records/DateTime.h"

#include <gtest/gtest.h>

#include <QTest>

namespace
{
/// A form with `sites` to choose from, for an operator who never touches the display.
struct KeyForm : InputForm {
    explicit KeyForm(const QByteArray &content)
        : InputForm("property var sites\n" + content)
    {
        sites.addRange({std::make_shared<LookupModelBase>(1, "Aongatete"),
            std::make_shared<LookupModelBase>(2, "Katikati"), std::make_shared<LookupModelBase>(3, "Te Puke")});
        give("sites", &sites);
        EXPECT_TRUE(QTest::qWaitForWindowActive(&view()));
    }
    ~KeyForm() { EXPECT_EQ(warnings(), QString()); }

    void keys(std::initializer_list<Qt::Key> keys)
    {
        for (const Qt::Key key : keys) {
            press(key);
            settle();
        }
    }
    QString focused() { return view().activeFocusItem()->objectName(); }

    ObservableList<std::shared_ptr<LookupModelBase>> sites;
};

/// Those that can be seen in it.
int focusRings(const QQuickItem *item)
{
    if (!item->isVisible())
        return 0;
    int rings = item->objectName() == "focus_ring";
    for (const QQuickItem *child : item->childItems())
        rings += focusRings(child);
    return rings;
}
}

using enum Qt::Key;

TEST(Keyboard, DropdownsAndPillsAreOpenedAndChosenFrom)
{
    KeyForm form(R"(
        JexDropdown { id: site; flyoutDataSource: sites }
        JexDropdown { flyoutDataSource: sites; isControlEnabled: false }
        JexPillItemSelect { id: pill; flyoutDataSource: sites; isOptional: true }
        JexDropdown { id: several; flyoutDataSource: sites; isMultiSelect: true })");
    form.keys({Key_Tab, Key_Space, Key_Down, Key_Return});
    EXPECT_EQ(form.text("site.text"), "Katikati");
    form.keys({Key_Down, Key_Down, Key_Space});
    EXPECT_EQ(form.text("site.text"), "Te Puke") << "the list opens at the chosen row";

    form.keys({Key_Tab, Key_Space, Key_Space});
    EXPECT_EQ(form.text("pill.pillText"), "Aongatete");
    form.keys({Key_Space, Key_Up, Key_Space});
    EXPECT_EQ(form.text("pill.pillText"), "Select item") << "None stands above the list";

    form.keys({Key_Tab, Key_Space, Key_Tab, Key_Space}); // Clear All
    form.keys({Key_Backtab, Key_Space, Key_Down, Key_Down, Key_Space, Key_Backtab, Key_Space});
    EXPECT_EQ(form.text("several.text"), "Aongatete, Te Puke");
}

TEST(Keyboard, ScanChoosesNothingFromAnOpenMenu)
{
    KeyForm form(R"(
        OptionsFlyout {
            id: menu
            options: [{ Description: "Print" }, { Description: "Delete" }]
            onOptionChosen: option => log.push(option.Description)
        })");
    form.run("menu.open()");
    form.settle();
    form.keys({Key_Down});
    form.type("10000001");
    form.keys({Key_Return});
    EXPECT_EQ(form.takeLog(), "");
    form.keys({Key_Up, Key_Return});
    EXPECT_EQ(form.takeLog(), "Print");
}

TEST(Keyboard, TabSwitchFollowsTheArrows)
{
    KeyForm form("JexLabelledTabSwitch { onToggled: isChecked => log.push(isChecked) }");
    form.keys({Key_Tab, Key_Right, Key_Left, Key_Left, Key_Return, Key_Space});
    EXPECT_EQ(form.takeLog(), "true false");
}

TEST(Keyboard, OperatorsSeeWhereTheKeysGo)
{
    for (const char *control : {
             "AppButton { text: 'Save' }",
             "TickBox { text: 'Print' }",
             "CardList { rows: ['Shed', 'Dock']; CaptionLabel { property var row; text: row } }",
             "DataGrid { width: 300; height: 200; rows: [{ Code: 'S' }]; GridColumn { field: 'Code' } }",
         }) {
        KeyForm form(control);
        EXPECT_EQ(focusRings(form.view().contentItem()), 0) << control;
        form.keys({Key_Tab});
        EXPECT_EQ(focusRings(form.view().contentItem()), 1) << control;
    }
}

TEST(Keyboard, TabLeadsThroughNotesInBothDirections)
{
    KeyForm form(R"(
        EntryField { id: truck }
        TextArea { id: notes }
        EntryField { id: seal })");
    form.focus("truck");
    form.keys({Key_Tab});
    form.type("wet");
    form.keys({Key_Tab});
    EXPECT_TRUE(form.get("seal.activeFocus").toBool());
    EXPECT_EQ(form.text("notes.text"), "wet");
    form.keys({Key_Backtab, Key_Backtab});
    EXPECT_TRUE(form.get("truck.activeFocus").toBool());
}

TEST(Keyboard, CalendarReachesAnyDay)
{
    KeyForm form("DateField { id: packed; format: 'yyyy-MM-dd' }");
    form.get("packed").value<QObject *>()->setProperty("date", QVariant::fromValue(DateTime(2024, 1, 30)));
    form.keys({Key_Tab, Key_Space, Key_Right, Key_PageDown, Key_Down, Key_Return});
    EXPECT_EQ(form.text("packed.text"), "2024-03-07");

    form.keys({Key_Space, Key_Backtab, Key_Backtab});
    EXPECT_EQ(form.focused(), "lbl_title");
    form.keys({Key_Space, Key_Right, Key_Space, Key_Space, Key_Tab, Key_Tab, Key_Space});
    EXPECT_EQ(form.text("packed.text"), "2023-03-07") << "years stand newest first";
}

TEST(Keyboard, TabStaysInsideTheTopmostPopup)
{
    KeyForm form(R"(
        EntryField { onActiveFocusChanged: log.push("page") }
        PopupFrame { id: holds; footer: [AppButton { text: "Save" }, AppButton { text: "Close" }] }
        PopupFrame { id: reason; footer: AppButton { text: "Ok" } })");
    const auto visits = [&](Qt::Key key) {
        QStringList names;
        for (int i = 0; i < 3; ++i) {
            form.keys({key});
            names << form.focused();
        }
        return names.join(u' ');
    };
    form.run("holds.open = true");
    EXPECT_EQ(visits(Key_Tab), "btn_save btn_close btn_save");
    EXPECT_EQ(visits(Key_Backtab), "btn_close btn_save btn_close");
    form.run("reason.open = true");
    EXPECT_EQ(visits(Key_Tab), "btn_ok btn_ok btn_ok");
    form.run("reason.open = false; holds.open = false");
    EXPECT_EQ(form.takeLog(), "");
    form.keys({Key_Tab});
    EXPECT_EQ(form.takeLog(), "page");
}
