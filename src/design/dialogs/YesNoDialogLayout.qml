import QtQuick
import Quorvel.Design

DialogCard {
    id: root

    required property YesNoDialog page

    closeButtonVisible: page.CloseButtonVisible
    maximumWidth: 400
    title: page.Title
    buttons: [
        JexButton {
            buttonType: root.page.PrimaryButtonType
            text: root.page.PrimaryButtonText
            width: (root.bodyWidth - 12) / 2
            onClicked: root.page.HandlePrimaryButtonTapped()
        },
        JexButton {
            buttonType: ControlType.JexButtonType.Secondary
            text: root.page.SecondaryButtonText
            width: (root.bodyWidth - 12) / 2
            onClicked: root.page.HandleSecondaryButtonTapped()
        }
    ]

    onDismissed: page.OnDismissButtonClicked()

    JexLabel {
        fontSize: 16
        labelType: ControlType.JexLabelType.HelperLabel
        text: root.page.Text
        width: root.bodyWidth
    }
}
