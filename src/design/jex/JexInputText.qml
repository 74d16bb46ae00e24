import QtQuick
import Quorvel.Design

/// A labelled line of text.
JexInputBase {
    id: root

    property alias text: root.value
    property alias numericKeyboard: entry.numericKeyboard
    property alias inputMethodHints: entry.inputMethodHints
    property alias placeholder: entry.placeholder
    property alias keepsFocus: entry.keepsFocus
    property alias nextField: entry.nextField
    property string initialText: ""
    property string lastText: ""

    function finish() {
        completed();
    }

    onActiveFocusChanged: if (activeFocus) initialText = text ?? ""
    onValueChanged: {
        const oldText = lastText;
        lastText = text ?? "";
        if (activeFocus && lastText !== initialText)
            isDirty = true;
        if (lastText !== oldText)
            report(oldText, lastText);
    }

    JexEntry {
        id: entry
        anchors.fill: parent
        focus: true
        isBare: true
        sidePadding: 14
        text: root.text
        maximumLength: Math.min(root.maxLength, 32767)
        isPassword: root.isPassword
        onEdited: root.enter(text)
        onCompleted: root.finish()
    }
}
