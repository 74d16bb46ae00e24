pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Quorvel.Design

/// Items in as many columns as have room, each drawn by the component that stands inside; its root gets the item as `row`.
/// In groups, each group of `listItemsSource` is a list of its own under the text of its key. As a single row the items
/// stand side by side and scroll, with a button for a new one at the end where that is wanted.
Item {
    id: list

    property var listItemsSource: undefined
    property real flexColumnMinWidth: 50
    property bool displayAsSingleRow: false
    property bool isGroupingEnabled: false
    /// The field of a group that holds its key, and the one with its items; without the latter, the group is the list.
    property string groupKeyField: "Key"
    property string groupItemsField: ""
    property int groupHeadingSize: Theme.microSize
    property bool allowAddNew: false
    readonly property bool hasAddButton: allowAddNew && displayAsSingleRow && !isGroupingEnabled
    property var flexItemTappedCommand: undefined
    default property Component flexColumnTemplate
    property var flexLastTappedItem: undefined
    readonly property int desiredColumnCount: displayAsSingleRow && !isGroupingEnabled ? Math.max(1, flat.length)
        : Math.max(1, Math.floor(width / (flexColumnMinWidth || width || 1)))
    readonly property var flat: itemsOf(listItemsSource)
    /// What the list scrolls through: headings, and lines of items.
    readonly property var lines: {
        const lines = [];
        for (const group of isGroupingEnabled ? flat : [flat]) {
            const items = isGroupingEnabled ? itemsOf(groupItemsField ? group[groupItemsField] : group) : group;
            if (isGroupingEnabled)
                lines.push({ heading: String(group[groupKeyField] ?? ""), items: [] });
            const count = displayAsSingleRow ? Math.max(1, items.length) : desiredColumnCount;
            for (let i = 0; i < items.length; i += count)
                lines.push({ heading: undefined, items: items.slice(i, i + count) });
        }
        return lines.length === 0 && hasAddButton ? [{ heading: undefined, items: [] }] : lines;
    }

    signal flexItemTapped(item: var)
    signal addButtonClicked

    function itemsOf(source: var): var {
        if (source && typeof source.get === "function")
            return Array.from({ length: source.count }, (_, i) => source.get(i));
        return source ? Array.from(source) : [];
    }
    function scrollToItem(item: var): void {
        const line = lines.findIndex(line => line.items.includes(item));
        if (line < 0)
            return;
        view.positionViewAtIndex(line, ListView.Center);
        flexLastTappedItem = item;
    }
    function tap(item: var): void {
        flexLastTappedItem = item;
        flexItemTapped(item);
        const job = flexItemTappedCommand ?? (() => undefined);
        job(item);
    }

    implicitHeight: view.contentHeight
    implicitWidth: 300

    ListView {
        id: view

        anchors.fill: parent
        boundsBehavior: Flickable.StopAtBounds
        clip: true
        highlightResizeDuration: 0 // or an unseen highlight grows to a row's width for seconds
        interactive: contentHeight > height
        model: list.lines

        T.ScrollBar.vertical: AppScrollBar {}
        delegate: Column {
            id: line

            required property var modelData

            width: view.width

            JexLabel {
                bold: true
                fontSize: list.groupHeadingSize
                height: list.groupHeadingSize + 20
                sidePadding: 6
                text: line.modelData.heading
                visible: text !== undefined
            }
            FlexListRow {
                addButtonVisible: list.hasAddButton
                columnWidth: list.displayAsSingleRow ? list.flexColumnMinWidth : view.width / list.desiredColumnCount
                items: line.modelData.items
                selectedItem: list.flexLastTappedItem
                template: list.flexColumnTemplate
                visible: items.length > 0 || addButtonVisible
                width: parent.width
                onAddButtonClicked: list.addButtonClicked()
                onTapped: item => list.tap(item)
            }
        }
    }
}
