import QtQuick
import Quorvel.Core
import Quorvel.Design

/// The message or question that the operator has to answer now. Keys never answer it: a scan ends with Return too.
DialogCard {
    id: root

    required property DialogRequest request

    readonly property bool asks: request.cancelText !== ""
    readonly property bool hasEntry: request.entry !== DialogRequest.NoEntry
    readonly property real buttonWidth: asks ? (bodyWidth - 12) / 2 : bodyWidth

    function confirm() {
        request.confirm(hasEntry ? entry.text : "");
    }

    closeButtonVisible: false
    maximumWidth: 400
    title: request.title
    buttons: [
        JexButton {
            objectName: "confirm"
            text: root.request.confirmText
            width: root.buttonWidth
            onClicked: root.confirm()
        },
        JexButton {
            buttonType: ControlType.JexButtonType.Secondary
            objectName: "cancel"
            text: root.request.cancelText
            visible: root.asks
            width: root.buttonWidth
            onClicked: root.request.cancel()
        }
    ]

    Component.onCompleted: if (hasEntry)
        entry.forceActiveFocus()

    JexLabel {
        fontSize: 16
        text: root.request.message
        visible: text !== ""
        width: root.bodyWidth
    }
    EntryField {
        id: entry

        echoMode: root.request.entry === DialogRequest.PasswordEntry ? TextInput.Password : TextInput.Normal
        numericKeyboard: root.request.entry === DialogRequest.NumberEntry
        text: root.request.text
        visible: root.hasEntry
        width: root.bodyWidth
        onCompleted: root.confirm()
    }
}
