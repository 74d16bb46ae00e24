import QtQuick
import Quorvel.Design

DialogCard {
    id: root

    required property NotificationDialog page

    dialog: page
    maximumWidth: 330
    buttons: JexButton {
        text: root.page.ButtonText
        onClicked: root.page.HandlePrimaryButtonTapped()
    }

    JexLabel {
        labelType: ControlType.JexLabelType.HelperLabel
        text: root.page.Text
    }
}
