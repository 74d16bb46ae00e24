import QtQuick
import Quorvel.Design

DialogCard {
    id: root

    required property NotificationDialog page

    maximumWidth: 330
    title: page.Title
    buttons: JexButton {
        text: root.page.ButtonText
        width: root.bodyWidth
        onClicked: root.page.HandlePrimaryButtonTapped()
    }

    JexLabel {
        fontSize: 16
        labelType: ControlType.JexLabelType.HelperLabel
        text: root.page.Text
        width: root.bodyWidth
    }
}
