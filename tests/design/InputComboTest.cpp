/*
 * Tests the drop-down boxes against plain QML data and against view models written in C++. A
 * choice goes from the tap to onEdited, which may write it to the view model or refuse it, and
 * only then to the change handlers, so the log shows both order and refusal. Other tests replace
 * the list under an existing choice, where the control must neither report an operator's choice
 * nor hold on to a deleted row. The rest cover typing, tokens, long lists and where the open list
 * stands.
 */
#include "InputForm.h"

#include "core/lists/LookupModelBase.h"
#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "core/records/Record.h"
#include "support/Eventually.h"

#include <gtest/gtest.h>

// Row type for the tests with records. Two of them with the same Code and Name count as equal,
// which is how a choice is matched to a row.
struct ComboStore {
    RECORD(ComboStore)
    FIELD(QString, Code)
    FIELD(QString, Name)
};

// Store is set as a record of its own, not as a pointer to a row, so the box has to find the
// chosen row by value.
class ComboViewModel : public QObject
{
    Q_OBJECT
    LIST(ComboStore, Stores)
    PROPERTY(ComboStore, Store)
};

// The list shares ownership of its rows while Printer is a bare pointer to one of them, so
// replacing the list can delete the chosen row. replacePrinters() brings about just that case.
class PrinterViewModel : public QObject
{
    Q_OBJECT
    LIST(std::shared_ptr<LookupModelBase>, Printers)
    PROPERTY(LookupModelBase *, Printer)

public:
    PrinterViewModel() { m_Printers.replaceRange(printers("Shed", "Dock")); }

    /// Lists other printers, and waits until the old ones are deleted.
    void replacePrinters()
    {
        // Taken before the list is replaced, as QPointer turns null by itself when the object is
        // deleted. That tells when the old row is really gone.
        const QPointer<QObject> old = m_Printers.first().get();
        m_Printers.replaceRange(printers("Office", "Gate"));
        EXPECT_TRUE(eventually([&] { return old.isNull(); }));
        // Lets the controls handle what the deletion has queued before a test looks at them.
        QCoreApplication::processEvents();
    }

private:
    static QList<std::shared_ptr<LookupModelBase>> printers(const char *first, const char *second)
    {
        // Both lists use the numbers 1 and 2, so a new row differs from the old one in that place
        // by its text and its address, not by its number.
        return {std::make_shared<LookupModelBase>(1, first), std::make_shared<LookupModelBase>(2, second)};
    }
};

namespace
{
// Put in front of a test's own QML. vm.list starts as the same array as stores, so stores[1] is
// the very object that the box offers as Katikati.
const QByteArray stores = R"(
    property var stores: [{ Code: "TP", Name: "Te Puke" }, { Code: "KK", Name: "Katikati" }, { Code: "TA", Name: "Tauranga" }]
    QtObject { id: vm; property var store: null; property var list: stores })";
}

TEST(InputCombo, ChoiceIsInTheViewModelBeforeAnyoneHearsOfIt)
{
    InputForm form(stores + R"(
        ComboSelect {
            id: combo
            items: vm.list; displayMember: "Name"; watermark: "Select Coolstore"
            selectedItem: vm.store
            onEdited: if (selectedItem.Code !== "TA") vm.store = selectedItem
            onSelectionChanged: item => log.push(item.Name + "=" + vm.store.Name)
        })");
    EXPECT_TRUE(form.find("Select Coolstore"));
    form.tap("combo");
    form.tapText("Katikati");
    // The part after "=" is read from the view model, so equal names show that it was written
    // first.
    EXPECT_EQ(form.takeLog(), "Katikati=Katikati");
    EXPECT_TRUE(eventually([&] { return !form.get("combo.isOpen").toBool(); }));
    form.tap("combo");
    // onEdited passes over "TA", so vm.store stays at Katikati. The box must show that again and
    // raise no change.
    form.tapText("Tauranga");
    EXPECT_EQ(form.takeLog(), "") << "refused: nothing has changed";
    EXPECT_TRUE(form.find("Katikati"));
    // A change made by the view model is told like one made by the operator.
    form.run("vm.store = stores[0]");
    EXPECT_EQ(form.takeLog(), "Te Puke=Te Puke");
    form.run("combo.choose(stores[0])");
    EXPECT_EQ(form.takeLog(), "") << "the same item again is no change";
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputCombo, ReplacedListKeepsItsItemOrShowsTheWatermark)
{
    InputForm form(stores + R"(
        ComboSelect {
            id: combo
            items: vm.list; displayMember: "Name"; watermark: "Select Coolstore"
            selectedItem: vm.store
            onEdited: { log.push("written"); vm.store = selectedItem }
            onSelectionChanged: log.push("changed")
        })");
    // The choice comes from the view model; its "changed" is thrown away with the next line, so
    // that the log speaks only of the lists.
    form.run("vm.store = stores[1]");
    form.takeLog();
    form.run("vm.list = [stores[2], stores[1]]");
    EXPECT_TRUE(form.find("Katikati"));
    // Katikati is not in this list, so the watermark shows, but vm.store must keep it: "written"
    // would betray a write.
    form.run("vm.list = [stores[0], stores[2]]");
    EXPECT_TRUE(form.find("Select Coolstore"));
    // A list may be missing for a while. As vm.store still holds Katikati, the box finds it again
    // once the rows are back.
    form.run("vm.list = undefined");
    form.run("vm.list = stores");
    EXPECT_TRUE(form.find("Katikati"));
    EXPECT_EQ(form.takeLog(), "") << "a new list is no choice of the operator";
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputCombo, TypingNarrowsTheListWhereTheApplicationAllowsIt)
{
    InputForm form(stores + R"(
        ComboSelect {
            id: combo
            items: stores; displayMember: "Name"
            onSelectionChanged: item => log.push(item?.Name ?? "none")
            onTypingPaused: text => log.push("typed:" + text)
        })");
    form.focus("combo");
    // Filtering is off at first, so the typed text must not even stay in the box.
    form.type("ta");
    EXPECT_EQ(form.text("combo.editText"), "");
    form.run("Theme.allowFiltering = true");
    form.type("ta");
    EXPECT_FALSE(form.find("Te Puke"));
    EXPECT_TRUE(form.find("Tauranga"));
    // onTypingPaused comes some time after the last key, so it has to be waited for.
    EXPECT_TRUE(eventually([&] { return form.get("log.length").toInt() == 1; }));
    EXPECT_EQ(form.takeLog(), "typed:ta") << "typed text is no selection, and told once";
    // Return takes the item that the typed text has left in the list, here Tauranga.
    form.press(Qt::Key_Return);
    EXPECT_EQ(form.takeLog(), "Tauranga");
    EXPECT_FALSE(form.get("combo.activeFocus").toBool()) << "the next scan is not for the box";
    form.focus("combo");
    form.type("12345678");
    form.press(Qt::Key_Return);
    form.run("combo.focus = false");
    EXPECT_EQ(form.text("combo.editText"), "Tauranga") << "what is no item goes when the box is left";
    form.run("combo.clear()");
    EXPECT_EQ(form.takeLog(), "none");
    // Until now an item had to begin with the text. With findsWithin "puk" also finds Te Puke.
    form.run("combo.findsWithin = true");
    form.focus("combo");
    form.type("puk");
    form.press(Qt::Key_Return);
    EXPECT_EQ(form.takeLog(), "Te Puke");
    // The setting belongs to Theme and not to this form's page, so it is put back.
    form.run("Theme.allowFiltering = false");
}

TEST(InputCombo, FilterReachesTheViewModelHoweverItWasChanged)
{
    InputForm form(R"(
        QtObject { id: filters; property string ship: "" }
        ComboSelect {
            id: combo
            items: ["Kea", "Kokako"]
            filterText: filters.ship
            onTypingPaused: text => filters.ship = text
        })");
    // Typed text reaches the filter only after a pause, so the comparison is repeated until it
    // holds or the time is up.
    const auto becomes = [&](const char *text) {
        return eventually([&] { return form.text("filters.ship") == QLatin1String(text); });
    };
    form.focus("combo");
    form.type("ko");
    // Return must leave the text as typed: the filter gets "ko", not the matching item "Kokako".
    form.press(Qt::Key_Return);
    // Leaving the box must not lose the text whose pause has not yet run out.
    form.run("combo.focus = false");
    EXPECT_TRUE(becomes("ko")) << "also when the box was left at once";
    form.run("filters.ship = ''");
    EXPECT_EQ(form.text("combo.editText"), "");
    form.tap("combo");
    form.tapText("Kea");
    EXPECT_TRUE(becomes("Kea"));
    // The choice of Kea must not have broken the binding of filterText, or this write would no
    // longer show.
    form.run("filters.ship = 'K'");
    EXPECT_EQ(form.text("combo.editText"), "K") << "the view model is still heard after a choice";
    form.run("combo.clear()");
    EXPECT_TRUE(becomes(""));
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputCombo, SeveralChosenItemsLeaveTheList)
{
    InputForm form(stores + R"(
        QtObject { id: filters; property var stores: [] }
        ComboSelect {
            id: combo
            items: stores; displayMember: "Name"; isMultiple: true; hasTokens: true
            selectedItems: filters.stores
            onEdited: filters.stores = selectedItems
            onSelectionChanging: change => change.cancel = change.item.length > 2
        })");
    form.tap("combo");
    form.tapText("Te Puke");
    // Tapped without opening the list again, as it stays open when several items may be chosen.
    form.tapText("Tauranga");
    EXPECT_EQ(form.text("filters.stores.map(s => s.Code).join()"), "TP,TA");
    // change.item is the list as it would become. With a third store its length is 3, so the
    // handler cancels and two stay.
    form.tapText("Katikati");
    EXPECT_EQ(form.get("filters.stores.length"), 2) << "the page has said no";
    // Removing an item also goes through onEdited, so the view model's own list gets shorter.
    form.run("combo.remove(stores[0])");
    EXPECT_EQ(form.text("filters.stores.map(s => s.Code).join()"), "TA");
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputCombo, TypingFindsOneTokenAfterAnotherAndItsCrossRemovesIt)
{
    InputForm form(stores + R"(
        ComboSelect {
            id: combo
            items: stores; displayMember: "Name"; isMultiple: true; hasTokens: true; isEditable: true
        })");
    // "tau" leaves only Tauranga. "t" then adds Te Puke, and the tokens stand in the order of
    // choice, TA,TP, not in that of the list.
    for (const char *typed : {"tau", "t"}) {
        form.tap("combo", {150, 20});
        form.type(typed);
        EXPECT_EQ(form.text("combo.editText"), typed);
        EXPECT_FALSE(form.find("Katikati"));
        form.press(Qt::Key_Return);
        EXPECT_FALSE(form.get("combo.activeFocus").toBool()) << "the next scan is not for the box";
    }
    EXPECT_EQ(form.text("combo.selectedItems.map(s => s.Code).join()"), "TA,TP");
    const QQuickItem *token = form.find("Tauranga");
    // The cross is 16 pixels from the token's right end. The point counts from the box, so this
    // relies on the token standing at its left edge.
    form.tap("combo", {token->width() - 16, 24});
    EXPECT_EQ(form.text("combo.selectedItems.map(s => s.Code).join()"), "TP") << "its cross takes a token back";
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputCombo, LongListMakesOnlyTheRowsThatAreSeen)
{
    InputForm form(R"(
        property int made: 0
        ComboSelect {
            id: combo
            items: Array.from({ length: 10000 }, (_, i) => "Row " + i)
            selectedItem: "Row 9000"
        })");
    form.tap("combo");
    // The list has to open at the selected row, or Row 9001 would not have been made. Row 8900 is
    // a hundred rows away and must not exist.
    EXPECT_TRUE(eventually([&] { return form.find("Row 9001") != nullptr; }));
    EXPECT_FALSE(form.find("Row 8900"));
    form.tapText("Row 9001");
    EXPECT_EQ(form.text("combo.selectedItem"), "Row 9001");
}

TEST(InputCombo, OpenListGoesWithItsBox)
{
    InputForm form("Item { id: step; width: 300; height: 40; ComboSelect { id: combo; items: ['Shed', 'Dock'] } }");
    // Hiding the parent and turning the window are the two ways tried here to take the box from
    // under its open list.
    const std::function<void()> changes[] = {
        [&] { form.run("step.visible = false"); },
        [&] { form.view().resize(800, 480); },
    };
    for (const auto &change : changes) {
        form.run("step.visible = true");
        form.run("combo.open()");
        EXPECT_TRUE(form.get("combo.isOpen").toBool());
        change();
        // The pointer difference prints the index of the change that failed, 0 or 1.
        EXPECT_TRUE(eventually([&] { return !form.get("combo.isOpen").toBool(); })) << &change - changes;
    }
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputCombo, OpenListStandsWithinTheWindow)
{
    // The list asks for 500 pixels in a window 480 wide, so it has to be made narrower, not only
    // moved.
    InputForm form("ComboSelect { id: combo; items: ['Shed', 'Dock']; listWidth: 500 }");
    form.tap("combo");
    const auto *list = form.get("combo.dropDown.background").value<QQuickItem *>();
    // Both rectangles are in scene coordinates, hence the mapping from the list's own.
    EXPECT_TRUE(QRectF(0, 0, 480, 800).contains(list->mapRectToScene(list->boundingRect())));
}

TEST(InputCombo, RecordsOfAViewModelAreChosenAndTakenBack)
{
    ComboViewModel viewModel;
    viewModel.getStores().addRange({{"TP", "Te Puke"}, {"KK", "Katikati"}});
    viewModel.setStore({"KK", "Katikati"});
    InputForm form(R"(
        property var vm
        ComboSelect {
            id: combo
            items: vm?.Stores; displayMember: "Name"; hasCodeColumn: true; watermark: "Select Coolstore"
            selectedItem: vm?.Store
            onEdited: vm.Store = selectedItem
        })");
    // vm is undefined until now, which is why the bindings use "vm?.". They are evaluated again
    // when it is given.
    form.give("vm", &viewModel);
    EXPECT_TRUE(form.find("Katikati")) << "an equal record is the same choice";
    form.tap("combo");
    // The code can be tapped because hasCodeColumn shows it beside the name.
    form.tapText("TP");
    EXPECT_EQ(viewModel.getStore().Name, "Te Puke");
    // A record cannot be null, so no choice is written as an empty ComboStore.
    form.run("combo.clear()");
    EXPECT_EQ(viewModel.getStore(), ComboStore());
    EXPECT_TRUE(form.find("Select Coolstore"));
    // The order matters: the choice is set while the list is empty, and the row that equals it is
    // added last.
    viewModel.getStores().replaceRange({});
    viewModel.setStore({"KK", "Katikati"});
    viewModel.getStores().append({"KK", "Katikati"});
    EXPECT_TRUE(form.find("Katikati")) << "the list came after the choice";
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputCombo, ChosenItemThatIsDeletedWithItsListIsNoChoiceAnyMore)
{
    // Each entry leaves its brace open; the text added below gives the shared bindings and closes
    // it. All three controls must treat a deleted row alike.
    for (const QByteArray control : {
             "ComboSelect { items: vm?.Printers; displayMember: 'Description'; onSelectionChanged: log.push('told')",
             "JexDropdown { flyoutDataSource: vm?.Printers",
             "JexPillItemSelect { flyoutDataSource: vm?.Printers",
         }) {
        SCOPED_TRACE(control.toStdString());
        PrinterViewModel viewModel;
        InputForm form("property var vm\n" + control
            + "\n id: box; value: vm?.Printer; onEdited: { vm.Printer = value; log.push('edited') } }");
        form.give("vm", &viewModel);
        form.tap("box");
        form.tapText("Dock");
        // Throws away the entries of this first choice, so that anything logged later comes from
        // the deletion.
        form.takeLog();

        viewModel.replacePrinters();
        EXPECT_FALSE(form.find("Dock"));
        // The bare pointer must be cleared, as it would otherwise point to a deleted printer.
        EXPECT_EQ(viewModel.getPrinter(), nullptr);
        EXPECT_EQ(form.takeLog(), "") << "the operator has chosen nothing";
        form.tap("box");
        form.tapText("Gate");
        EXPECT_EQ(viewModel.getPrinter(), viewModel.getPrinters().last().get());
        EXPECT_EQ(form.warnings(), QString());
    }
}

TEST(InputCombo, SeveralChosenItemsMayBeDeletedWhileTheListIsOpen)
{
    PrinterViewModel viewModel;
    InputForm form(R"(
        property var vm
        JexDropdown { id: ticks; isMultiSelect: true; flyoutDataSource: vm?.Printers }
        ComboSelect { id: combo; isMultiple: true; items: vm?.Printers; displayMember: "Description" })");
    form.give("vm", &viewModel);
    form.tap("combo");
    form.tapText("Dock");
    // Closes the first list, so that the other box can be tapped.
    form.press(Qt::Key_Escape);
    form.tap("ticks");
    form.tapText("Shed");

    // Now the open list has Shed ticked and the closed box holds Dock, and both rows are deleted.
    viewModel.replacePrinters();
    EXPECT_FALSE(form.find("Shed"));
    // These buttons work on the ticks, which must no longer include the deleted Shed.
    form.tapText("Clear All");
    form.tapText("Select");
    form.tap("combo");
    form.tapText("Gate");
    // Only Gate may show: Dock must have left the selection, not just the list.
    EXPECT_EQ(form.text("combo.editText"), "Gate");
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputCombo, RefusedChoiceInAListDoesNotBringADeletedRowBack)
{
    PrinterViewModel viewModel;
    // The first printer is chosen before the form exists, and is then deleted by
    // replacePrinters().
    viewModel.setPrinter(viewModel.getPrinters().first().get());
    InputForm form(R"(
        property var vm
        CardList {
            id: cards; height: 300; selectionMode: CardList.Single
            rows: vm?.Printers; selectedItem: vm?.Printer; onSelected: log.push("refused")
            CaptionLabel { property var row; text: row?.Description }
        })");
    form.give("vm", &viewModel);
    viewModel.replacePrinters();
    form.tapText("Gate");
    // onSelected logs but does not write vm.Printer, so the list has to fall back to the view
    // model's choice. That row is gone, so nothing may be selected.
    EXPECT_EQ(form.takeLog(), "refused");
    EXPECT_EQ(form.get("cards.selectedItems.length"), 0);
}

TEST(InputCombo, InABoxWithACaptionAnotherTapClosesItsList)
{
    InputForm form("HintFrame { id: frame; hint: 'Coolstore'; ComboSelect { id: combo; isEditable: false;"
                   " items: ['HARB', 'HILL'] } }");
    // The same point is tapped twice: the first tap opens the list, the second must close it and
    // not open it anew.
    for (const bool isOpen : {true, false}) {
        form.tap("frame", {60, 35});
        EXPECT_EQ(form.get("combo.isOpen"), isOpen);
    }
    // At y 8 the tap meets the caption above the box, which has to open the list as well.
    form.tap("frame", {60, 8});
    EXPECT_EQ(form.get("combo.isOpen"), true) << "by the caption";
    EXPECT_EQ(form.warnings(), QString());
}
#include "InputComboTest.moc"
#include "support/Eventually.h"
