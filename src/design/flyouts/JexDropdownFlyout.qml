pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Core
import Quorvel.Design

/// Picks one item of a list, or "None" where the choice is optional. The chosen item is marked by its `IsSelected`.
FlyoutCard {
    id: flyout

    property alias flyoutTitle: flyout.title
    property alias flyoutDataSource: choices.items
    property LookupModelBase selectedValue: null
    property bool isOptional: false
    readonly property var items: choices.rowsOf(flyoutDataSource)
    readonly property int chosenRow: rowOf(selectedValue)

    /// The chosen item, or null for "None".
    signal itemChosen(item: LookupModelBase)

    function rowOf(item: LookupModelBase): int {
        return item ? items.findIndex(other => other.LookupKey === item.LookupKey) : -1;
    }
    function choose(item: LookupModelBase): void {
        if (!isOpen)
            return;
        const row = rowOf(item);
        items.forEach((other, index) => other.IsSelected = index === row);
        close();
        itemChosen(item);
    }

    cardWidth: items.some(item => item.Description.length > 40) ? Math.max(300, 3 * Math.floor(width / 5)) : 300
    objectName: "flyout_dropdown"
    buttons: FlyoutCancelButton {
        onClicked: flyout.cancel()
    }

    ChoiceList {
        id: choices
    }
    FlyoutRow {
        id: none

        KeyNavigation.down: list
        activeFocusOnTab: true
        isSelected: !flyout.selectedValue
        objectName: "flyout_dropdown_item_none"
        text: "None"
        visible: flyout.isOptional
        onTapped: flyout.choose(null)

        Rectangle {
            anchors.bottom: parent.bottom
            color: "#d2d5dc"
            height: 1
            width: parent.width
        }
    }
    FlyoutList {
        id: list

        KeyNavigation.up: none
        chosenRow: flyout.chosenRow
        model: choices
        mostHeight: Math.ceil(flyout.height / (flyout.isSheet ? 2.6 : 2.5)) - (flyout.isOptional ? 50 : 0)

        delegate: FlyoutRow {
            required property int index
            required property LookupModelBase item

            isSelected: index === flyout.chosenRow
            objectName: "flyout_dropdown_item"
            text: item.Description
            width: list.width
            onTapped: if (item !== flyout.selectedValue) flyout.choose(item)
        }
    }
}
