import QtQuick
import Quorvel.Design

ActionBar {
    id: bar

    property alias clearId: clearButton.automationId
    property alias clearText: clearButton.text
    property alias saveId: saveButton.automationId
    property alias saveText: saveButton.text

    signal clear
    signal save

    padding: 0

    AppButton { id: clearButton; look: Theme.secondButtonStyle; text: "Clear All"; onClicked: bar.clear() }
    AppButton { id: saveButton; look: Theme.standardButtonStyle; text: "Save"; onClicked: bar.save() }
}
