import QtQuick
import Quorvel.Core
import Quorvel.Design

/// The message or question that the operator has to answer now. Keys never answer it: a scan ends with Return too.
DialogCard {
    id: root

    readonly property DialogRequest request: Dialogs.current

    readonly property bool asks: request.cancelText !== ""
    readonly property bool hasEntry: request.entry !== DialogRequest.NoEntry

    /// Also for a request that has waited behind another one.
    function begin() {
        entry.text = request?.text ?? "";
        if (request && request.entry !== DialogRequest.NoEntry)
            entry.forceActiveFocus();
        else
            forceActiveFocus();
    }
    function takeLine(line: string) {
        if (request.isAnswer(line)) {
            confirm();
            return;
        }
        entry.text = request.text;
        Entries.handOverAsScan(line);
    }
    function confirm() {
        request.confirm(hasEntry ? entry.text : "");
    }

    isAlert: true
    maximumWidth: 400
    title: request.title
    buttons: [
        JexButton {
            buttonType: root.request.deletes ? ControlType.JexButtonType.Delete : ControlType.JexButtonType.Primary
            objectName: "confirm"
            text: root.request.confirmText
            onClicked: root.confirm()
        },
        JexButton {
            buttonType: ControlType.JexButtonType.Secondary
            objectName: "cancel"
            text: root.request.cancelText
            visible: root.asks
            onClicked: root.request.refuse()
        }
    ]

    Component.onCompleted: begin()
    onRequestChanged: begin()

    JexLabel {
        text: root.request.message.trim()
        visible: text !== ""
    }
    JexLabel {
        objectName: "aboutScan"
        text: root.request.aboutScan
        visible: text !== "" && root.request.entry !== DialogRequest.PasswordEntry
    }
    EntryField {
        id: entry

        isPassword: root.request.entry === DialogRequest.PasswordEntry
        numericKeyboard: root.request.entry === DialogRequest.NumberEntry
        placeholder: root.request.entry === DialogRequest.PasswordEntry ? "Enter Password" : ""
        visible: root.hasEntry
        // Or the rest of a password would be a scan.
        onActiveFocusChanged: {
            if (!activeFocus && Dialogs.current && Dialogs.current.entry !== DialogRequest.NoEntry)
                forceActiveFocus();
        }
        onCompleted: line => root.takeLine(line)
    }
}
