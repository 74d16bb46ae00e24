import QtQuick
import Quorvel.Design

DialogCard {
    id: root

    required property NumericInputDialog page

    closeButtonVisible: page.CloseButtonVisible
    title: page.Title
    buttons: JexButton {
        text: root.page.ButtonText
        width: 160
        onClicked: root.page.HandlePrimaryButtonTapped()
    }

    onDismissed: page.OnDismissButtonClicked()

    JexLabel {
        fontSize: 16
        text: root.page.Text
        width: root.bodyWidth
    }
    EntryField {
        focus: true
        numericKeyboard: true
        text: root.page.Number
        width: root.bodyWidth
        onCompleted: root.page.HandlePrimaryButtonTapped()
        onEdited: root.page.Number = text
    }
}
