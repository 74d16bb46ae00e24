pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Controls.Basic
import Quorvel.Design

/// The menu of a table card.
FlyoutCard {
    id: menu

    enum OptionIndex { SendEmail, Print, Delete, Edit, Duplicate }

    /// What is offered, whatever the order here.
    property var actions: []
    readonly property var options: [
        { action: JexTableCardFlyout.SendEmail, text: "Send Email", icon: "platform_email.png" },
        { action: JexTableCardFlyout.Print, text: "Print", icon: "platform_print.png" },
        { action: JexTableCardFlyout.Delete, text: "Delete", icon: "platform_delete.png" },
        { action: JexTableCardFlyout.Edit, text: "Edit", icon: "card_popup_edit.png" },
        { action: JexTableCardFlyout.Duplicate, text: "Duplicate", icon: "card_popup_duplicate.png" }
    ]

    signal actionClicked(action: int)

    Column {
        width: parent.width

        JexLabel {
            bold: true
            fontSize: 20
            height: 40
            horizontalAlignment: Text.AlignHCenter
            text: "More Options"
            width: parent.width
        }
        Repeater {
            model: menu.options.filter(option => menu.actions.includes(option.action))

            delegate: AbstractButton {
                id: row

                required property var modelData

                height: 50
                objectName: Theme.automationId("mi_", modelData.text)
                width: parent?.width ?? 0
                background: Rectangle {
                    color: row.down ? Theme.inputFill : "transparent"
                    radius: 6
                }
                onClicked: {
                    menu.close();
                    menu.actionClicked(modelData.action);
                }

                JexLabel {
                    anchors.left: parent.left
                    anchors.leftMargin: 12
                    anchors.verticalCenter: parent.verticalCenter
                    bold: true
                    text: row.modelData.text
                }
                JexIcon {
                    anchors.right: parent.right
                    anchors.rightMargin: 12
                    anchors.verticalCenter: parent.verticalCenter
                    iconSource: row.modelData.icon
                    size: 20
                }
            }
        }
        JexTertiaryButton {
            anchors.horizontalCenter: parent.horizontalCenter
            text: "Cancel"
            width: 140
            onClicked: menu.cancel()
        }
    }
}
