import QtQuick
import Quorvel.Design

WorkScreen {
    id: root

    property var chosenSize: null

    title: "TestNumeric"

    ScrollColumn {
        StackBox.expand: true
        padding: 10
        spacing: 16

        CaptionLabel { fontSize: Theme.mediumSize; text: "Test Adding and Removing items from dropdown list" }
        JexDeleteButton {
            StackBox.align: Qt.AlignHCenter
            automationId: "btnRemoveRow"
            text: "Remove all"
            onClicked: root.chosenSize = null
        }
        ComboSelect {
            automationId: "comboBox"
            isEditable: true
            items: ["854 x 480", "800 x 480", "480 X 640", "480 x 320", "432 x 240", "360 X 640", "320 x 240"]
            selectedItem: root.chosenSize
            onEdited: root.chosenSize = selectedItem
        }
    }
}
