import QtQuick
import Quorvel.Design

/// A small caption over a value that may stand on a colour. Whatever is blank takes no room.
Item {
    id: cell

    property var headerText: undefined
    property var headerValue: undefined
    property var boxBackColour: undefined
    property int boxCornerRadius: 2
    property real headerFontSize: 16
    property bool isHeaderBold: false
    property bool isValueBold: false
    property bool isValueItalic: false
    property bool iconVisible: false
    property var iconImage: undefined

    function isBlank(text: var): bool {
        return String(text ?? "").trim() === "";
    }

    implicitHeight: parts.height
    implicitWidth: parts.x + Math.max(caption.visible ? caption.implicitWidth : 0, box.visible ? box.implicitWidth : 0)

    JexIcon {
        id: icon

        iconSource: cell.iconImage
        size: 22
        visible: cell.iconVisible
    }
    Column {
        id: parts

        width: cell.width - x
        x: icon.visible ? icon.width + 6 : 0

        JexLabel {
            id: caption

            bold: cell.isHeaderBold
            fontSize: cell.headerFontSize
            labelType: ControlType.JexLabelType.HelperLabel
            text: cell.headerText
            visible: !cell.isBlank(text)
            width: parent.width
        }
        JexFramedCellLabel {
            id: box

            boxBackColour: cell.boxBackColour
            boxCornerRadius: cell.boxCornerRadius
            headerFontSize: cell.headerFontSize
            headerText: cell.headerValue
            isHeaderBold: cell.isValueBold
            isHeaderItalic: cell.isValueItalic
            visible: !cell.isBlank(headerText)
            width: parent.width
        }
    }
}
