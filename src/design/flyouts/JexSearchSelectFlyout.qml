pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Controls.Basic
import Quorvel.Core
import Quorvel.Design

/// Picks one item of a list that can be searched when it is long.
FlyoutCard {
    id: root

    required property SearchFlyoutModel model

    /// The tapped item, or null when an optional choice was taken back.
    signal itemTapped(item: LookupModelBase)

    cardWidth: 360
    height: Math.min(500, parent.height - 48)
    onOpened: list.positionViewAtIndex(Math.max(0, model.GetItemIndex(model.GetSelectedItem())), ListView.Center)

    Column {
        id: head
        width: parent.width
        spacing: 12

        Row {
            width: parent.width
            JexHeading {
                width: parent.width - cross.width
                text: root.model.Title
                headingType: ControlType.JexHeadingType.SubHeading
            }
            JexIconButton {
                id: cross
                size: 24
                iconSource: "icon_cross_24px_dark_grey"
                onClicked: root.cancel()
            }
        }
        EntryField {
            objectName: "txt_search"
            width: parent.width
            visible: root.model.ShowSearchBar
            placeholder: "Search"
            hasClearButton: true
            text: root.model.SearchTerm
            onEdited: root.model.SearchTerm = text
        }
    }
    Column {
        objectName: "flyout_search_empty_list"
        anchors.centerIn: parent
        visible: root.model.ShowEmptyList
        spacing: 12

        JexIcon {
            anchors.horizontalCenter: parent.horizontalCenter
            size: 48
            iconSource: root.model.EmptyListIcon
        }
        JexLabel {
            text: root.model.EmptyListMessage
        }
    }
    ListView {
        id: list
        anchors.fill: parent
        anchors.topMargin: head.height + 12
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        reuseItems: true
        model: root.model.MatchingItems
        ScrollBar.vertical: ScrollBar {}

        delegate: FlyoutRow {
            required property LookupModelBase modelData
            width: list.width
            text: modelData.Description
            code: root.model.ShowCodeAndDescription ? modelData.Code : ""
            isSelected: modelData.IsSelected
            onTapped: {
                const choice = root.model.ChoiceOf(modelData);
                root.close();
                root.itemTapped(choice);
            }
        }
    }
}
