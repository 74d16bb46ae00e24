import QtQuick
import Quorvel.Design
import Quorvel.Features.Roommap

/// The pallets of one location, and the buttons that book the chosen one as lost or damaged.
PopupFrame {
    id: popup

    required property PalletInfoPopupViewModel vm
    readonly property real buttonWidth: (Math.min(popupWidth, Window.width - 20) - 32) / 3

    open: vm.IsOpen
    popupHeight: 720
    popupWidth: 780
    staysOpen: true
    onEdited: vm.IsOpen = open

    header: CaptionLabel {
        anchors.fill: parent
        bold: true
        fontSize: width > 700 ? Theme.subtitleSize : Theme.defaultSize
        lines: 2
        sidePadding: Theme.padding
        text: popup.vm.LocationTitle
    }
    footer: [
        AppButton {
            automationId: "PopupCancel"
            look: Theme.standardButtonStyle
            text: " Close "
            width: popup.buttonWidth - 60
            onClicked: popup.close()
        },
        AppButton {
            automationId: "DamagedPallet"
            fontSize: Theme.bodySize
            look: Theme.secondButtonStyle
            text: " Mark Pallet above as ''Damaged'' "
            width: popup.buttonWidth + 30
            onClicked: popup.vm.OnSetDamagedPallet()
        },
        AppButton {
            automationId: "LostPallet"
            fontSize: Theme.bodySize
            look: Theme.secondButtonStyle
            text: " Mark Pallet above as ''Lost'' "
            width: popup.buttonWidth + 30
            onClicked: popup.vm.OnSetLostPallet()
        }
    ]

    PalletInfoControl {
        StackBox.expand: true
        vm: popup.vm
    }
}
