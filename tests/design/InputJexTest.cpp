#include "InputForm.h"

#include "core/records/DateTime.h"
#include "design/flyouts/SearchFlyoutModel.h"
#include "design/jex/ButtonGroupItemModel.h"
#include "support/Eventually.h"

#include <gtest/gtest.h>

#include <QLocale>
#include <QTest>

using Item = std::shared_ptr<LookupModelBase>;

namespace
{
/// Sites to choose from, owned by C++ as those of a view model are.
struct Sites {
    ObservableList<Item> list;
    Sites()
    {
        list.addRange({std::make_shared<LookupModelBase>(1, "TP", "Te Puke"),
            std::make_shared<LookupModelBase>(2, "Katikati"), std::make_shared<LookupModelBase>(3, "Aongatete")});
    }
    void giveTo(InputForm &form) { form.give("sites", &list); }
};
}

TEST(InputJex, TextTellsOfEveryChangeAndRemembersThatItWasTyped)
{
    InputForm form(R"(
        QtObject { id: vm; property string user: "jane" }
        JexInputText {
            id: user; labelText: "User name."; fieldName: "User"; text: vm.user
            onEdited: vm.user = text
            valueChangedCommand: args => log.push([args.FieldName, args.OldValue, args.NewValue, vm.user].join("/"))
        })");
    EXPECT_EQ(form.takeLog(), "") << "a value that is there from the start is no change";
    form.run("vm.user = 'joe'");
    EXPECT_FALSE(form.get("user.isDirty").toBool());
    form.focus("user");
    form.type("x");
    EXPECT_EQ(form.takeLog(), "User/jane/joe/joe User/joe/x/x");
    EXPECT_TRUE(form.get("user.isDirty").toBool());
    form.run("user.labelText = 'Operator'");
    EXPECT_EQ(form.text("user.objectName"), "txt_username") << "what tests find it by stays";
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputJex, LongTextIsRefusedAsAWhole)
{
    InputForm form(R"(
        QtObject { id: vm; property string notes: "abc" }
        JexInputTextArea {
            id: notes; maxLength: 5; text: vm.notes; onEdited: vm.notes = text
            valueChangedCommand: args => log.push(args.NewValue)
        })");
    EXPECT_TRUE(form.find("3/5"));
    form.run("vm.notes = '123456'");
    EXPECT_TRUE(eventually([&] { return form.text("vm.notes") == "abc"; }));
    form.focus("notes");
    form.type("defg");
    EXPECT_EQ(form.text("vm.notes").size(), 5);
    EXPECT_TRUE(form.find("5/5"));
    EXPECT_FALSE(form.takeLog().contains("123456"));
    form.run("vm.notes = 'abc'");
    form.press(Qt::Key_End);
    form.type("defg");
    form.press(Qt::Key_Backspace);
    EXPECT_EQ(form.text("vm.notes"), "abcd") << "typing goes on where it was refused";
    form.type("e");
    form.press(Qt::Key_Home);
    form.type("x");
    EXPECT_EQ(form.text("vm.notes"), "abcde") << "and pushes nothing out";
}

struct Typed {
    const char *language;
    int decimals;
    const char *keys;
    const char *typing; // what stands in the field then
    QVariant value;
    const char *left; // and after it was left
};

class InputJexNumber : public testing::TestWithParam<Typed>
{
};

TEST_P(InputJexNumber, TakesOnlyWhatLeadsToANumber)
{
    const Typed &typed = GetParam();
    const QLocale before;
    QLocale::setDefault(QLocale(QLatin1String(typed.language)));
    InputForm form(R"(
        QtObject { id: vm; property var amount }
        JexInputNumber { id: amount; inputValue: vm.amount; onEdited: vm.amount = inputValue })");
    form.run(QString("amount.decimalPlaces = %1").arg(typed.decimals));
    form.focus("amount");
    form.type(typed.keys);
    EXPECT_EQ(form.text("amount.displayText"), typed.typing);
    EXPECT_EQ(form.get("vm.amount"), typed.value);
    form.run("amount.focus = false");
    EXPECT_EQ(form.text("amount.displayText"), typed.left);
    EXPECT_EQ(form.warnings(), QString());
    QLocale::setDefault(before);
}

INSTANTIATE_TEST_SUITE_P(Texts, InputJexNumber,
    testing::Values(Typed{"en_US", 0, "1a2.3", "123", 123, "123"}, //
        Typed{"en_US", 0, "1234567", "1234567", 1234567, "1,234,567"}, //
        Typed{"en_US", 0, "99999999999", "999999999", 999999999, "999,999,999"}, //
        Typed{"en_US", 0, "-", "-", {}, ""}, //
        Typed{"en_US", 0, "-5-", "-5", -5, "-5"}, //
        Typed{"en_US", 2, "1234.567", "1234.56", 1234.56, "1,234.56"}, //
        Typed{"de_DE", 2, "1.234,5", "1234,5", 1234.5, "1.234,50"}),
    [](const auto &info) { return "Text" + std::to_string(info.index); });

TEST(InputJex, RequiredNumberAndSpinnerSettleWhenLeft)
{
    InputForm form(R"(
        JexInputNumber { id: weight; isRequired: true; decimalPlaces: 2; onCompleted: log.push("completed") }
        JexInputSpinner {
            id: copies
            onNumericValueChanged: change => { log.push(change.OldValue + ">" + change.NewValue); change.Cancel = true }
            valueChangedCommand: () => log.push("told")
            onCompleted: log.push("completed")
        })");
    form.focus("weight");
    form.press(Qt::Key_Return);
    EXPECT_EQ(form.takeLog(), "completed");
    EXPECT_EQ(form.text("weight.displayText"), "0.00");
    form.run("weight.focus = false");
    EXPECT_EQ(form.takeLog(), "completed") << "leaving a field completes it, too";
    form.tapText("\u2212");
    EXPECT_EQ(form.takeLog(), "undefined>-1 completed");
    EXPECT_EQ(form.get("copies.inputValue"), -1);
}

TEST(InputJex, DropdownChoosesFromItsList)
{
    Sites sites;
    InputForm form(R"(
        property var sites
        QtObject { id: vm; property var site }
        JexDropdown {
            id: site; labelText: "Site"; isOptional: true; flyoutDataSource: sites; selectedValue: vm.site
            onEdited: vm.site = selectedValue
            onEditValueChanged: (now, before) => log.push((before?.LookupKey ?? 0) + ">" + (vm.site?.LookupKey ?? 0))
        })");
    sites.giveTo(form);
    form.tap("site");
    form.tapText("Te Puke");
    EXPECT_TRUE(eventually([&] { return form.get("site.flyout === null").toBool(); }));
    EXPECT_TRUE(form.find("TP - Te Puke"));
    EXPECT_TRUE(sites.list[0]->getIsSelected());
    form.run("gc()");
    form.tap("site");
    form.tapText("Te Puke");
    EXPECT_EQ(form.takeLog(), "0>1 1>0") << "tapping the chosen item of an optional list takes it back";
    EXPECT_FALSE(sites.list[0]->getIsSelected());
    sites.list.removeAt(1, 2);
    EXPECT_EQ(form.get("vm.site.LookupKey"), 1) << "the only item there is chooses itself";
    EXPECT_EQ(form.takeLog(), "") << "which is no choice of the operator";
    const QPointF cross(form.get("site.width").toReal() - 58, form.get("site.height").toReal() - 24);
    form.tap("site", cross);
    EXPECT_EQ(form.takeLog(), "1>0") << "who takes it back meant it";
    EXPECT_EQ(form.text("site.text"), "");
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputJex, SeveralItemsAreTickedOrPutBack)
{
    Sites sites;
    InputForm form(R"(
        property var sites
        QtObject { id: vm; property var chosen: [] }
        JexDropdown {
            id: site; labelText: "Sites"; isMultiSelect: true; flyoutDataSource: sites; selectedValues: vm.chosen
            onEdited: vm.chosen = selectedValues
        })");
    sites.giveTo(form);
    form.tap("site");
    form.tapText("Katikati");
    form.tapText("Te Puke");
    form.tapText("Select");
    EXPECT_TRUE(eventually([&] { return form.get("site.flyout === null").toBool(); }));
    EXPECT_EQ(form.text("site.text"), "Katikati, Te Puke");
    form.tap("site");
    form.tapText("Clear All");
    form.press(Qt::Key_Escape);
    EXPECT_EQ(form.text("vm.chosen.map(item => item.LookupKey).join()"), "2,1");
    EXPECT_TRUE(sites.list[0]->getIsSelected());
    const Item closed = sites.list[0];
    sites.list.removeAt(0);
    form.run("vm.chosen = vm.chosen.slice()");
    EXPECT_TRUE(eventually([&] { return form.text("site.text") == "Katikati"; }))
        << "what the list lacks can't be chosen";
    EXPECT_EQ(form.text("vm.chosen.map(item => item.LookupKey).join()"), "2");
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputJex, HeldButtonOfASpinnerCountsOnce)
{
    InputForm form("JexInputSpinner { id: packs }\n Timer { id: later; interval: 50 }");
    auto *more = form.view().contentItem()->findChild<QQuickItem *>("btn_increase");
    more->setProperty("autoRepeatDelay", 1);
    more->setProperty("autoRepeatInterval", 1);
    const QPoint finger = more->mapToScene(more->boundingRect().center()).toPoint();
    QTest::mousePress(&form.view(), Qt::LeftButton, {}, finger);
    form.run("later.start()");
    EXPECT_TRUE(eventually([&] { return !form.get("later.running").toBool(); }));
    QTest::mouseRelease(&form.view(), Qt::LeftButton, {}, finger);
    EXPECT_EQ(form.get("packs.inputValue"), 1);
}

TEST(InputJex, DatePillShowsItsTitleUntilItHasADate)
{
    InputForm form("JexPillDateSelect { id: packed; title: 'Packed' }");
    EXPECT_TRUE(form.find("Packed"));
    form.run("packed.enter(Dates.make(2024, 3, 5))");
    EXPECT_FALSE(form.find("Packed"));
    form.run("packed.enter(undefined)");
    EXPECT_TRUE(form.find("Select date"));
}

TEST(InputJex, PillsChooseWhereThereIsAChoice)
{
    Sites sites;
    InputForm form(R"(
        property var sites
        JexPillItemSelect {
            id: site; title: "Site"; flyoutDataSource: sites; isOptional: true
            onItemChosen: item => log.push(item ? item.Description : "none")
        })");
    sites.giveTo(form);
    form.tapText("Site");
    form.tapText("Katikati");
    EXPECT_TRUE(eventually([&] { return form.get("site.flyout === null").toBool(); }));
    form.tapText("Katikati");
    form.tapText("None");
    EXPECT_TRUE(eventually([&] { return form.get("site.flyout === null").toBool(); }));
    EXPECT_EQ(form.takeLog(), "Katikati none");
    EXPECT_TRUE(form.find("Select item"));
    sites.list.removeAt(0, 2);
    EXPECT_TRUE(form.find("Aongatete"));
    form.tap("site");
    EXPECT_TRUE(form.get("site.flyout === null").toBool()) << "one item is no choice";
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputJex, TabsTellOnlyOfTheOtherSide)
{
    InputForm form(R"(
        QtObject { id: vm; property bool byPin: false }
        JexTabSwitch {
            checkedText: "Login details"; uncheckedText: "PIN"; isChecked: !vm.byPin
            onEdited: vm.byPin = !isChecked; onCheckChanged: log.push(vm.byPin)
        }
        JexLabelledTabSwitch { id: closed; checkedText: "True"; uncheckedText: "False"; onToggled: value => log.push(value) })");
    form.tapText("Login details");
    form.tapText("PIN");
    form.run("vm.byPin = false");
    form.tapText("False");
    form.tapText("True");
    EXPECT_EQ(form.takeLog(), "true true");
}

TEST(InputJex, TimeAndDateKeepEachOther)
{
    InputForm form(R"(
        QtObject { id: vm; property var packed }
        JexInputDateTime { id: packed; selectedDateTime: vm.packed; onEdited: vm.packed = selectedDateTime })");
    form.run("vm.packed = Dates.join(undefined, 14, 30)");
    EXPECT_EQ(form.text("packed.text"), "") << "a time without a date shows nothing yet";
    form.tap("packed");
    form.tapText("Save");
    EXPECT_EQ(form.text("vm.packed.format('HH:mm')"), "14:30");
    EXPECT_EQ(form.text("vm.packed.format('yyyy-MM-dd')"), DateTime::today().format("yyyy-MM-dd"));
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputJex, DateWheelHasAsManyDaysAsTheMonth)
{
    InputForm form("CustomDatePicker { id: wheels }");
    EXPECT_EQ(form.text("wheels.selectedItem[2]"), QString::number(DateTime::today().year()));
    form.run("wheels.select(2024, 1, 31)");
    form.run("wheels.select(2024, 2, 31)");
    EXPECT_EQ(form.text("wheels.selectedItem.join(' ')"), "29 Feb 2024");
    form.run("wheels.select(2023, 2, 29)");
    EXPECT_EQ(form.text("wheels.selectedItem.join(' ')"), "28 Feb 2023");
}

TEST(InputJex, ButtonOfAGroupRunsItsCommand)
{
    int saved = 0;
    ObservableList<std::shared_ptr<ButtonGroupItemModel>> buttons;
    using Type = ControlType::JexButtonType;
    buttons.append(std::make_shared<ButtonGroupItemModel>("Save", Type::Primary, [&] { ++saved; }));
    buttons.append(std::make_shared<ButtonGroupItemModel>(
        "Delete", Type::Delete, [&] { saved = -1; }, false));
    InputForm form("property var buttons\n ButtonGroup { width: 480; buttonList: buttons }");
    form.give("buttons", &buttons);
    form.tapText("Save");
    form.tapText("Delete");
    EXPECT_EQ(saved, 1);
    EXPECT_EQ(form.warnings(), QString());
}

TEST(SearchFlyout, FindsTextsAnywhereAndCodesWhereTheyAreShown)
{
    ObservableList<Item> apples;
    for (int i = 0; i < 24; ++i)
        apples.append(std::make_shared<LookupModelBase>(i, "GA", "Royal Gala " + QString::number(i)));
    SearchFlyoutModel model;
    model.setItemsSource(QVariant::fromValue<QObject *>(&apples));
    EXPECT_FALSE(model.getShowSearchBar());
    apples.append(std::make_shared<LookupModelBase>(24, "FU", "Fuji"));
    EXPECT_TRUE(model.getShowSearchBar());

    const auto found = [&model](const char *term) {
        model.setSearchTerm(QLatin1String(term));
        return model.getMatchingItems().size();
    };
    EXPECT_EQ(found(" GALA "), 24);
    EXPECT_EQ(found("   "), 25);
    EXPECT_EQ(found("fu f"), 0);
    EXPECT_TRUE(model.getShowEmptyList());
    model.setShowCodeAndDescription(true);
    EXPECT_EQ(found("fu f"), 1);

    model.setItemName("Variety");
    EXPECT_EQ(model.getTitle(), "Select variety");
    model.SetSelectedItem(apples[24].get());
    EXPECT_FALSE(model.getShowClearButton());
    model.setIsOptional(true);
    EXPECT_TRUE(model.getShowClearButton());
    EXPECT_EQ(model.ChoiceOf(apples[24].get()), nullptr);
    EXPECT_EQ(model.ChoiceOf(apples[3].get()), apples[3].get());
}
