import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Binreceipt

/// What the last send left undone.
PopupFrame {
    id: root

    required property DocketSender sender
    readonly property int inset: sender.IsErrorPopupSmall ? 350 : 100

    open: sender.CanShowErrorPopup
    popupHeight: Math.max(400, Window.height - inset)
    popupWidth: Math.max(400, Window.width - inset)
    title: "Errors"
    footer: AppButton {
        automationId: "btnClosePopup"
        look: Theme.standardButtonStyle
        text: AppResources.Close
        onClicked: root.sender.CanShowErrorPopup = false
    }

    onEdited: sender.CanShowErrorPopup = open

    CardList {
        StackBox.expand: true
        objectName: "lstErrors"
        rows: root.sender.ErrorCollection

        StackBox {
            id: error

            property var row

            CaptionLabel { bold: true; text: error.row.Title; visible: !!text }
            CaptionLabel { bold: true; fontSize: Theme.largeSize; text: error.row.Title2; visible: !!text }
            CaptionLabel { text: error.row.Header; visible: !!text }
            CaptionLabel { text: error.row.Message; visible: !!text }
            CaptionLabel { fontSize: Theme.mediumSize; text: error.row.Message2; visible: !!text }
        }
    }
}
