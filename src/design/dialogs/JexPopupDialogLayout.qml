import QtQuick
import Quorvel.Design

DialogCard {
    id: root

    required property JexPopupDialog page
    readonly property bool deletes: page.DialogType === ControlType.JexDialogType.Delete
    readonly property bool asks: deletes || page.DialogType === ControlType.JexDialogType.Confirm

    dialog: page
    maximumWidth: Platform.isPhone ? 328 : 440
    padding: Platform.isPhone ? [16, 24] : [48, 24]
    titleSize: Platform.isPhone ? 18 : 26
    buttons: [
        JexButton {
            buttonType: root.deletes ? ControlType.JexButtonType.Delete : ControlType.JexButtonType.Primary
            text: root.page.PrimaryButtonText
            visible: root.asks
            onClicked: root.page.HandlePrimaryButtonTapped()
        },
        JexButton {
            buttonType: ControlType.JexButtonType.Secondary
            text: root.page.SecondaryButtonText
            onClicked: root.page.HandleSecondaryButtonTapped()
        },
        Item {
            implicitWidth: 1 // a single button is no wider than one of two
            visible: !root.asks
        }
    ]

    JexLabel {
        fontSize: Platform.isPhone ? 16 : 20
        text: root.page.DialogText
        visible: root.page.DialogText !== ""
    }
}
