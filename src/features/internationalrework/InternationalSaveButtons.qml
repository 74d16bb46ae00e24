import QtQuick
import Quorvel.Core
import Quorvel.Design

/// The last line of a section.
StackBox {
    id: root

    property alias clearId: clear.automationId
    property alias clearText: clear.text
    property alias saveId: save.automationId
    property alias saveText: save.text
    property alias canSave: save.enabled

    signal clearClicked
    signal saveClicked

    equal: true
    orientation: Qt.Horizontal

    AppButton {
        id: clear

        automationId: "btnCancel"
        look: Theme.secondButtonStyle
        text: AppResources.Clear
        onClicked: root.clearClicked()
    }
    AppButton {
        id: save

        automationId: "btnSave"
        look: Theme.standardButtonStyle
        text: AppResources.LSave
        onClicked: root.saveClicked()
    }
}
