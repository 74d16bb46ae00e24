import QtQuick
import Quorvel.Design

/// What a list page shows while there is nothing to list.
Item {
    id: display

    property var imageSource: undefined
    /// What the list would hold, such as "Pallets".
    property var entityName: undefined
    readonly property string displayMessage: entityName ? "No " + entityName + ". Please create your first one" : ""

    signal addButtonClicked

    implicitHeight: column.height
    implicitWidth: 300

    Column {
        id: column

        anchors.centerIn: parent
        spacing: 20
        width: Math.min(400, parent.width - 40)

        JexIcon {
            anchors.horizontalCenter: parent.horizontalCenter
            iconSource: display.imageSource
            size: 80
        }
        JexLabel {
            bold: true
            fontSize: 22
            horizontalAlignment: Text.AlignHCenter
            text: display.displayMessage
            width: parent.width
        }
        JexButton {
            anchors.horizontalCenter: parent.horizontalCenter
            text: "Create"
            width: Math.min(328, parent.width)
            onClicked: display.addButtonClicked()
        }
    }
}
