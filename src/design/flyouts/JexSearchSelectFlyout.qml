pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Core
import Quorvel.Design

/// Picks one item of a list that can be searched when it is long.
FlyoutCard {
    id: flyout

    required property SearchFlyoutModel model

    /// The tapped item, or null when an optional choice was taken back.
    signal itemTapped(item: LookupModelBase)

    function choose(item: LookupModelBase): void {
        if (!isOpen)
            return;
        const choice = model.ChoiceOf(item);
        close();
        itemTapped(choice);
    }

    cardHeight: height > 500 ? 500 : 0
    cardWidth: 360
    hasCross: true
    isSheet: Platform.isPhone || width < 400
    objectName: Theme.automationId("flyout_search_", model.Title)
    pageInSight: 0
    radius: 8
    title: model.Title
    veil: "#80000000"

    JexInputText {
        id: search

        KeyNavigation.down: list
        actionButtonVisible: true
        automationId: "txt_search"
        text: flyout.model.SearchTerm
        visible: flyout.model.ShowSearchBar
        onEdited: flyout.model.SearchTerm = text
    }
    Item {
        StackBox.expand: true
        implicitHeight: nothing.height + 40
        objectName: "flyout_search_empty_list"
        visible: flyout.model.ShowEmptyList

        Column {
            id: nothing

            anchors.centerIn: parent
            spacing: 15
            width: parent.width

            JexIcon {
                anchors.horizontalCenter: parent.horizontalCenter
                iconSource: flyout.model.EmptyListIcon
                size: 48
            }
            CaptionLabel {
                fontSize: Theme.subtitleSize
                horizontalAlignment: Text.AlignHCenter
                text: flyout.model.EmptyListMessage
                width: parent.width
            }
        }
    }
    FlyoutList {
        id: list

        KeyNavigation.up: search
        chosenRow: Array.from(flyout.model.MatchingItems).findIndex(item => item.IsSelected)
        model: flyout.model.MatchingItems
        reuseItems: true
        visible: !flyout.model.ShowEmptyList

        delegate: FlyoutRow {
            required property LookupModelBase modelData

            code: flyout.model.ShowCodeAndDescription ? modelData.Code : ""
            isSelected: modelData.IsSelected
            objectName: "flyout_search_item"
            text: modelData.Description
            width: list.width
            onTapped: flyout.choose(modelData)
        }
    }
}
