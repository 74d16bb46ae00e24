import QtQuick
import Quorvel.Design

DialogCard {
    id: root

    required property JexPopupDialog page

    readonly property int buttonWidth: Platform.isPhone ? 140 : 160
    readonly property bool asks: page.DialogType === ControlType.JexDialogType.Confirm
                                 || page.DialogType === ControlType.JexDialogType.Delete

    dialog: page
    maximumWidth: Platform.isPhone ? 328 : 440
    padding: Platform.isPhone ? [16, 24] : [48, 24]
    titleSize: Platform.isPhone ? 18 : 26
    buttons: Row {
        spacing: Platform.isPhone ? 8 : 16

        JexButton {
            buttonType: root.page.DialogType === ControlType.JexDialogType.Delete ? ControlType.JexButtonType.Delete
                                                                                  : ControlType.JexButtonType.Primary
            text: root.page.PrimaryButtonText
            visible: root.asks
            width: root.buttonWidth
            onClicked: root.page.HandlePrimaryButtonTapped()
        }
        JexButton {
            buttonType: ControlType.JexButtonType.Secondary
            text: root.page.SecondaryButtonText
            width: root.buttonWidth
            onClicked: root.page.HandleSecondaryButtonTapped()
        }
    }

    JexLabel {
        fontSize: Platform.isPhone ? 16 : 20
        text: root.page.DialogText
        visible: root.page.DialogText !== ""
    }
}
