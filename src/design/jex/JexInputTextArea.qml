import QtQuick
import Quorvel.Design

/// Labelled lines of text. With a `maxLength` the hint counts the letters; a longer text is refused as a whole.
JexInputBase {
    id: root

    property alias text: root.value
    property alias placeholder: area.placeholder
    property string lastText: ""
    readonly property bool isCounted: maxLength !== 2147483647

    boxHeight: Math.max(144, area.implicitHeight)
    shownHelper: isCounted ? (text ?? "").length + "/" + maxLength : helperText
    onValueChanged: {
        const newText = text ?? "";
        if (newText.length > maxLength && lastText.length <= maxLength) {
            Qt.callLater(enter, lastText);
            return;
        }
        const oldText = lastText;
        lastText = newText;
        if (newText !== oldText)
            report(oldText, newText);
    }

    JexTextArea {
        id: area
        anchors.fill: parent
        focus: true
        isBare: true
        text: root.text
        onEdited: if (text.length <= root.maxLength) root.enter(text)
    }
}
