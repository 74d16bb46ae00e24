import QtQuick

/// A text in one of the looks of the theme. It wraps where it must; `lines: 1` cuts it with dots instead. Whatever is
/// left undefined takes what the look says.
Rectangle {
    id: label

    property var text: undefined
    property LabelStyle look: Theme.defaultLabelStyle
    property var textColor: undefined
    property var backgroundColor: undefined
    property var fontSize: undefined
    property var bold: undefined
    property var underline: undefined
    /// 0 for as many as it takes.
    property int lines: 0
    property alias fontSizeMode: content.fontSizeMode
    property int horizontalAlignment: look.horizontalAlignment
    property int verticalAlignment: look.verticalAlignment
    property int sidePadding: look.sidePadding
    property string automationId: ""
    property string derivedPrefix: "lbl_"
    property string derivedId: ""

    color: backgroundColor ?? look.background ?? "transparent"
    implicitHeight: content.implicitHeight
    implicitWidth: content.implicitWidth + 2 * sidePadding
    objectName: automationId || derivedId

    onTextChanged: derivedId = derivedId || Theme.automationId(derivedPrefix, String(text ?? ""))

    PlainText {
        id: content

        anchors.fill: parent
        anchors.leftMargin: label.sidePadding
        anchors.rightMargin: label.sidePadding
        color: label.textColor ?? label.look.color ?? palette.windowText
        elide: label.lines > 0 ? Text.ElideRight : Text.ElideNone
        font.bold: label.bold ?? label.look.bold
        font.pixelSize: label.fontSize ?? label.look.fontSize
        font.underline: label.underline ?? false
        horizontalAlignment: label.horizontalAlignment
        maximumLineCount: label.lines > 0 ? label.lines : 1000
        text: label.text ?? ""
        verticalAlignment: label.verticalAlignment
        wrapMode: label.lines === 1 ? Text.NoWrap : Theme.wrapMode
    }
}
