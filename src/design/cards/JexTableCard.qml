pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// A record as a small table of fields to read, the title first.
Rectangle {
    id: card

    property var keyIdentifier: undefined
    /// A list of JexTableCardDisplayModel.
    property var displayDataSource: undefined
    property bool meatballIsVisible: true
    readonly property var fields: displayDataSource ?? []
    readonly property int columns: fields.length > 5 ? 2 : 1
    readonly property var title: fields.find(field => field.IsTitle)
    readonly property var others: fields.filter(field => field !== title)

    signal cardClicked(key: var)
    signal meatballClicked(key: var)

    border.color: Theme.line
    color: Theme.dark ? "#343434" : "white"
    implicitHeight: grid.implicitHeight + 32
    implicitWidth: 300
    radius: 5

    TapHandler {
        onTapped: card.cardClicked(card.keyIdentifier)
    }
    StarGrid {
        id: grid

        anchors.left: parent.left
        anchors.margins: 16
        anchors.right: menu.visible ? menu.left : parent.right
        anchors.rightMargin: menu.visible ? 0 : 16
        anchors.top: parent.top
        columns: card.columns === 2 ? "*,*" : "*"
        rowSpacing: 16

        JexInputReadOnly {
            StarGrid.columnSpan: card.columns
            backgroundHexColor: card.title?.BackgroundHexColor
            heading: card.title?.Heading
            value: card.title?.Value
            visible: !!card.title
        }
        Repeater {
            model: card.others

            delegate: JexInputReadOnly {
                required property int index
                required property var modelData

                StarGrid.column: index % card.columns
                StarGrid.row: Math.floor(index / card.columns) + (card.title ? 1 : 0)
                backgroundHexColor: modelData.BackgroundHexColor
                heading: modelData.Heading
                value: modelData.Value
            }
        }
    }
    IconButton {
        id: menu

        anchors.margins: 16
        anchors.right: parent.right
        anchors.top: parent.top
        automationId: "card_menu"
        iconSource: "menu_16_grey.png"
        size: 20
        visible: card.meatballIsVisible
        onClicked: card.meatballClicked(card.keyIdentifier)
    }
}
