import QtQml
import QtQuick.Dialogs
import Quorvel.Device

FileDialog {
    id: dialog

    required property FileChoice choice

    acceptLabel: fileMode === FileDialog.SaveFile ? "Save" : "Open"
    onAccepted: choice.choose(selectedFiles)
    onRejected: choice.cancel()
    Component.onCompleted: open()
}
