import QtQuick
import Quorvel.Core
import Quorvel.Design

/// One row of an accordion menu.
Item {
    id: row

    required property AccordionMenuItem item
    required property bool isExpandable
    property bool isExpanded: false
    /// Keeps room for the arrow of rows that open.
    property bool isExpandableIconVisible: true

    signal tapped

    activeFocusOnTab: true
    implicitHeight: texts.height + 28
    objectName: Theme.automationId("mi_", item.Label)
    Accessible.name: item.Label
    Accessible.role: Accessible.Button
    Accessible.onPressAction: tapped()
    Keys.onSpacePressed: tapped()

    SecondTapGuard { shows: row.isExpanded }
    JexIcon {
        id: mark

        anchors.verticalCenter: parent.verticalCenter
        iconSource: "icon_error_16px_red"
        opacity: row.item.IsValidationIconVisible ? 1 : 0
        size: 16
        visible: row.item.CanShowValidationIcon && !row.isExpandable
    }
    Rectangle {
        anchors.fill: parent
        anchors.leftMargin: row.item.CanShowValidationIcon ? 18 : 0
        border.color: row.activeFocus ? Theme.accent : "transparent"
        color: row.item.IsSelected ? Theme.inputFill : "transparent"
        radius: 6

        JexIcon {
            id: arrow

            anchors.left: parent.left
            anchors.leftMargin: 14
            anchors.verticalCenter: parent.verticalCenter
            iconSource: row.isExpandable ? (row.isExpanded ? "icon_arrow_down_16px_grey" : "icon_arrow_right_16px_grey") : ""
            size: 16
            visible: row.isExpandableIconVisible
        }
        Column {
            id: texts

            anchors.left: arrow.visible ? arrow.right : parent.left
            anchors.leftMargin: arrow.visible ? 6 : 14
            anchors.right: chevron.left
            anchors.rightMargin: 12
            anchors.verticalCenter: parent.verticalCenter

            Flow {
                spacing: 16
                width: parent.width

                PlainText {
                    color: !row.item.IsEnabled ? Theme.primaryDisabledBorderColor
                         : row.item.IsSelected && row.isExpanded ? Theme.ink : Theme.dark ? Theme.mutedInk : "dimgray"
                    font.bold: row.item.IsSelected
                    font.pixelSize: 16
                    objectName: "accordion_item_label"
                    text: row.item.Label
                    width: Math.min(implicitWidth, parent.width)
                    wrapMode: Theme.wrapMode
                }
                JexLabel {
                    automationId: "accordion_item_status_text"
                    labelType: ControlType.JexLabelType.HelperLabel
                    text: row.item.StatusText
                    visible: !!text
                }
            }
            JexLabel {
                automationId: "accordion_item_description"
                labelType: ControlType.JexLabelType.HelperLabel
                text: row.item.Description
                visible: !!text
                width: parent.width
            }
        }
        JexIcon {
            id: chevron

            anchors.right: parent.right
            anchors.rightMargin: 20
            anchors.verticalCenter: parent.verticalCenter
            iconSource: row.isExpandable || !row.item.IsEnabled ? "" : "icon_arrow_right_16px_grey"
            size: 16
        }
    }
    TapHandler {
        onTapped: row.tapped()
    }
}
