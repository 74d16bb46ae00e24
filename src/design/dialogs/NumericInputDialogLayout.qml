import QtQuick
import Quorvel.Design

DialogCard {
    id: root

    required property NumericInputDialog page

    dialog: page
    buttons: Item {
        implicitHeight: button.implicitHeight

        JexButton {
            id: button

            anchors.horizontalCenter: parent.horizontalCenter
            text: root.page.ButtonText
            width: 160
            onClicked: root.page.HandlePrimaryButtonTapped()
        }
    }

    JexLabel {
        text: root.page.Text
    }
    JexInputText {
        focus: true
        numericKeyboard: true
        text: root.page.Number
        onEdited: root.page.Number = text
        onCompleted: root.page.HandlePrimaryButtonTapped()
    }
}
