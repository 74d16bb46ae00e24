pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Core
import Quorvel.Design

/// A labelled field that opens a list to choose one item from, or several.
///
/// Several chosen items are those whose `IsSelected` is set; `selectedValues` has them by description.
JexInputBase {
    id: root

    property alias flyoutDataSource: source.items
    property alias selectedValue: root.value
    property alias selectedValues: root.value
    property bool isMultiSelect: false
    /// The choice can be taken back.
    property bool isOptional: false
    /// A list of one item chooses it.
    property bool isAutoSelect: true
    /// The heading of the list; the label where there is none.
    property var title
    /// A page may bring its own, with a name for the items or their codes shown.
    property SearchFlyoutModel searchFlyoutModel: SearchFlyoutModel {}
    property var flyout: null
    readonly property bool isUsable: !isReadOnly && (isControlEnabled ?? true)
    readonly property bool isEmpty: isMultiSelect ? !value || value.length === 0 : !value
    readonly property string text: isEmpty ? "" : isMultiSelect ? value.map(item => item.Description).join(", ") : textOf(value)

    /// The operator has chosen, be it the same item again; it is in the view model by now.
    signal editValueChanged(newValue: var, oldValue: var)

    function textOf(item: LookupModelBase): string {
        return item.Code.trim() === "" ? item.Description : item.Code + " - " + item.Description;
    }
    function choose(item: var) {
        const oldValue = value;
        enter(item);
        editValueChanged(value, oldValue);
        report(oldValue, value);
    }
    function open() {
        if (!isUsable || flyout)
            return;
        bringToTop();
        const heading = title || labelText || "";
        if (isMultiSelect) {
            show("JexDropdownMultiSelectFlyout.qml", { flyoutTitle: heading, flyoutDataSource: sorted() });
            flyout.finished.connect(() => choose(sorted().filter(item => item.IsSelected)));
        } else {
            if (heading)
                searchFlyoutModel.Title = heading;
            show("JexSearchSelectFlyout.qml", { model: searchFlyoutModel });
            flyout.itemTapped.connect(item => choose(item ?? undefined));
        }
    }
    /// By its file's name, or the first page would wait for a list that most visits never open.
    function show(layout: string, properties: var): void {
        flyout = Qt.createComponent(layout).createObject(root, properties);
        flyout.closed.connect(() => {
            flyout.destroy();
            flyout = null;
        });
        flyout.open();
    }
    function items(): var {
        return Array.from(source.rowsOf(flyoutDataSource));
    }
    function sorted(): var {
        return items().sort((a, b) => a.Description.localeCompare(b.Description));
    }
    /// Drops chosen items that the list doesn't have; one without any items may still be loading.
    function keepKnown() {
        const keys = items().map(item => item.LookupKey);
        if (!isMultiSelect || isEmpty || keys.length === 0)
            return;
        const known = value.filter(item => keys.includes(item.LookupKey));
        if (known.length < value.length)
            enter(known);
    }
    /// Marks the chosen items in the list.
    function mark() {
        if (isMultiSelect) {
            const keys = (value ?? []).map(item => item.LookupKey);
            for (const item of items())
                item.IsSelected = keys.includes(item.LookupKey);
            return;
        }
        searchFlyoutModel.SetSelectedItem(value ?? null);
    }
    /// Chooses the only item of a new list. Who then takes it back has no choice.
    function settle() {
        if (!isMultiSelect && isEmpty && isAutoSelect && source.count === 1)
            enter(source.at(0));
        mark();
    }

    activeFocusOnTab: isUsable || activeFocus
    automationPrefix: "ddl_"
    isOpen: flyout !== null
    displayValue: text
    Component.onCompleted: settle()
    onValueChanged: {
        keeper.restart();
        mark();
    }
    Keys.onDownPressed: open()
    Keys.onSpacePressed: open()

    ChoiceList {
        id: source
        displayMember: "Description"
        onItemsChanged: root.settle()
    }
    Timer {
        id: keeper
        interval: 0 // whoever gave the value can take another one by then
        onTriggered: root.keepKnown()
    }
    Binding {
        target: root.searchFlyoutModel
        property: "ItemsSource"
        value: root.flyoutDataSource
    }
    Binding {
        target: root.searchFlyoutModel
        property: "IsOptional"
        value: root.isOptional
    }

    FieldFace {
        labelId: "ddl_input_label"
        text: root.text
        iconSource: root.isOpen ? "arrow_up" : "arrow_down"
        iconSize: 16
        hasClearButton: root.isOptional && !root.isEmpty
        onCleared: root.choose(root.isMultiSelect ? [] : undefined)
        onTapped: {
            root.forceActiveFocus();
            root.open();
        }
    }
}
