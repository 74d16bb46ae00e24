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
        text: root.page.Text
    }
}
