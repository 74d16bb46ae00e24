import QtQuick
import Quorvel.Design

/// The last line of a section: one button drops what was entered, the other books it.
ActionBar {
    id: bar

    property alias clearId: clear.automationId
    property alias clearText: clear.text
    property alias canClear: clear.enabled
    property alias saveId: save.automationId
    property alias saveText: save.text
    property alias canSave: save.enabled

    signal clearClicked
    signal saveClicked

    padding: 0

    AppButton {
        id: clear

        automationId: "btnCancel"
        look: Theme.secondButtonStyle
        text: "Clear All"
        onClicked: bar.clearClicked()
    }
    AppButton {
        id: save

        automationId: "btnSave"
        look: Theme.standardButtonStyle
        text: "Save"
        onClicked: bar.saveClicked()
    }
}
