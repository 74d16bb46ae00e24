import QtQuick
import Quorvel.Core
import Quorvel.Design

/// The message or question that the operator has to answer now. Keys never answer it: a scan ends with Return too.
DialogCard {
    id: root

    required property DialogRequest request

    readonly property bool asks: request.cancelText !== ""
    readonly property bool hasEntry: request.entry !== DialogRequest.NoEntry

    function confirm() {
        request.confirm(hasEntry ? entry.text : "");
    }

    isAlert: true
    maximumWidth: 400
    title: request.title
    buttons: [
        JexButton {
            objectName: "confirm"
            text: root.request.confirmText
            onClicked: root.confirm()
        },
        JexButton {
            buttonType: ControlType.JexButtonType.Secondary
            objectName: "cancel"
            text: root.request.cancelText
            visible: root.asks
            onClicked: root.request.cancel()
        }
    ]

    Component.onCompleted: if (hasEntry)
        entry.forceActiveFocus()

    JexLabel {
        text: root.request.message
        visible: text !== ""
    }
    EntryField {
        id: entry

        echoMode: root.request.entry === DialogRequest.PasswordEntry ? TextInput.Password : TextInput.Normal
        numericKeyboard: root.request.entry === DialogRequest.NumberEntry
        text: root.request.text
        visible: root.hasEntry
        onCompleted: root.confirm()
    }
}
