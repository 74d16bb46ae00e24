pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Controls.Basic
import Quorvel.Core
import Quorvel.Design

/// Ticks any number of items. The ticks stand on the items themselves; leaving by the cross puts the old ones back.
FlyoutCard {
    id: root

    property var flyoutTitle
    property alias flyoutDataSource: choices.items
    property var before: []

    /// The ticks are the operator's choice now.
    signal finished

    function items(): var {
        return Array.from({ length: choices.count }, (_, row) => choices.at(row));
    }

    cardWidth: 360
    onAboutToShow: before = items().map(item => item.IsSelected)
    onCancelled: {
        items().forEach((item, row) => item.IsSelected = before[row] ?? false);
        finished();
    }

    ChoiceList {
        id: choices
    }

    Column {
        width: parent.width
        spacing: 12

        Row {
            width: parent.width
            JexHeading {
                width: parent.width - cross.width
                text: root.flyoutTitle
                headingType: ControlType.JexHeadingType.SubHeading
            }
            JexIconButton {
                id: cross
                size: 24
                automationId: "ico_close"
                iconSource: "icon_cross_24px_dark_grey"
                onClicked: root.cancel()
            }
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
                hasBox: true
                isSelected: item.IsSelected
                onTapped: item.IsSelected = !item.IsSelected
            }
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 20

            JexSecondaryButton {
                width: 140
                text: "Clear All"
                onClicked: root.items().forEach(item => item.IsSelected = false)
            }
            JexPrimaryButton {
                width: 140
                text: "Select"
                onClicked: {
                    root.close();
                    root.finished();
                }
            }
        }
    }
}
