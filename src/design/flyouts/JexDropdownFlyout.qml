pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Controls.Basic
import Quorvel.Core
import Quorvel.Design

/// Picks one item of a short list, or "None" where the choice is optional.
FlyoutCard {
    id: root

    property var flyoutTitle
    property alias flyoutDataSource: choices.items
    property LookupModelBase selectedValue: null
    property bool isOptional: false

    /// The chosen item, or null for "None".
    signal itemChosen(item: LookupModelBase)

    function choose(item: LookupModelBase) {
        for (let row = 0; row < choices.count; ++row) {
            const other = choices.at(row) as LookupModelBase;
            other.IsSelected = other === item;
        }
        close();
        itemChosen(item);
    }

    cardWidth: 340
    onOpened: list.positionViewAtIndex(Math.max(0, choices.rowOf(selectedValue)), ListView.Center)

    ChoiceList {
        id: choices
    }

    Column {
        width: parent.width
        spacing: 8

        JexHeading {
            width: parent.width
            headingType: ControlType.JexHeadingType.SubHeading
            horizontalAlignment: Text.AlignHCenter
            text: root.flyoutTitle
        }
        FlyoutRow {
            objectName: "flyout_dropdown_item_none"
            width: parent.width
            visible: root.isOptional
            text: "None"
            isSelected: !root.selectedValue
            onTapped: root.choose(null)
        }
        ListView {
            id: list
            width: parent.width
            height: Math.min(contentHeight, Math.ceil((root.parent?.height ?? 800) / 2.5))
            clip: true
            boundsBehavior: Flickable.StopAtBounds
            model: choices
            ScrollBar.vertical: ScrollBar {}

            delegate: FlyoutRow {
                required property LookupModelBase item
                width: list.width
                text: item.Description
                isSelected: item.LookupKey === root.selectedValue?.LookupKey
                onTapped: if (item !== root.selectedValue) root.choose(item)
            }
        }
        JexSecondaryButton {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 140
            text: "Cancel"
            onClicked: root.cancel()
        }
    }
}
