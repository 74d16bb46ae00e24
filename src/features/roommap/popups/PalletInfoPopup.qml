import QtQuick
import Quorvel.Design
import Quorvel.Features.Roommap

/// The pallets of one location, and the buttons that book the chosen one as lost or damaged.
PopupFrame {
    id: popup

    required property PalletInfoPopupViewModel vm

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
            automationId: "LostPallet"
            fontSize: Theme.bodySize
            lines: 3
            look: Theme.secondButtonStyle
            text: " Mark Pallet above as ''Lost'' "
            onClicked: popup.vm.OnSetLostPallet()

            SecondTapGuard { shows: popup.vm.Pallets.count }
        },
        AppButton {
            automationId: "DamagedPallet"
            fontSize: Theme.bodySize
            lines: 3
            look: Theme.secondButtonStyle
            text: " Mark Pallet above as ''Damaged'' "
            onClicked: popup.vm.OnSetDamagedPallet()

            SecondTapGuard { shows: popup.vm.Pallets.count }
        },
        AppButton {
            automationId: "PopupCancel"
            look: Theme.standardButtonStyle
            text: " Close "
            onClicked: popup.close()
        }
    ]

    PalletInfoControl {
        StackBox.expand: true
        vm: popup.vm
    }
}
