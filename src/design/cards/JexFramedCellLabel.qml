import QtQuick
import Quorvel.Design

/// A text in a small round box. On a colour it turns black or white, whichever stands out.
Item {
    id: box

    property var headerText: undefined
    property var boxBackColour: undefined
    property int boxCornerRadius: 2
    property real headerFontSize: 16
    property bool isHeaderBold: false
    property bool isHeaderItalic: false
    property var foreColor: undefined
    property int labelType: ControlType.JexLabelType.ControlLabel
    property bool iconVisible: false
    property var iconImage: undefined
    readonly property color fill: boxBackColour ?? "transparent"
    readonly property bool isFilled: fill.a > 0

    implicitHeight: ground.height
    implicitWidth: label.implicitWidth

    Rectangle {
        id: ground

        color: box.isFilled ? Qt.rgba(box.fill.r, box.fill.g, box.fill.b, 1) : "transparent"
        height: label.y + label.height
        radius: box.boxCornerRadius
        width: Math.min(label.implicitWidth, label.width)
    }
    JexIcon {
        id: icon

        iconSource: box.iconImage
        size: 22
        visible: box.iconVisible
    }
    PlainText {
        id: label

        bottomPadding: 3
        color: box.foreColor ?? (!box.isFilled ? Theme.ink
                                 : box.fill.r + box.fill.g + box.fill.b <= 381 / 255 ? "white" : "black")
        font.bold: box.isHeaderBold
        font.italic: box.isHeaderItalic
        font.pixelSize: box.headerFontSize
        leftPadding: box.isFilled ? 6 : 0
        rightPadding: leftPadding
        text: box.headerText ?? ""
        topPadding: 1
        width: box.width
        wrapMode: Theme.wrapMode
        y: icon.visible ? icon.height : 0
    }
}
