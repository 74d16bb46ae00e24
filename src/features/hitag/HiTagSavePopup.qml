import QtQuick
import Quorvel.Design
import Quorvel.Features.Hitag

PopupFrame {
    id: popup

    required property HiTagViewModel vm

    headerHeight: 70
    open: vm.IsConfirming
    popupWidth: 540
    staysOpen: true
    onBackPressed: vm.OnSaveCancelled()

    header: CaptionLabel {
        anchors.fill: parent
        horizontalAlignment: Text.AlignHCenter
        look: Theme.defaultPopupTitle
        sidePadding: Theme.padding
        text: "Pallet / HiTag transaction confirmation"
    }
    footer: [
        AppButton {
            automationId: "btnCancel"
            look: Theme.secondButtonStyle
            text: " Cancel "
            onClicked: popup.vm.OnSaveCancelled()
        },
        AppButton {
            automationId: "btnSave"
            look: Theme.standardButtonStyle
            text: " Save "
            onClicked: popup.vm.OnSaveHiTagTransaction()
        }
    ]

    StarGrid {
        columnSpacing: 12
        columns: "auto,auto,*"
        padding: Theme.padding
        rows: "auto,auto,10,auto,auto,10,auto"

        CaptionLabel { bold: true; text: "Scanned HiTag" }
        CaptionLabel { StarGrid.column: 1; bold: true; text: popup.vm.HiTag }
        CaptionLabel { StarGrid.row: 1; text: "Pallet/Bin" }
        CaptionLabel { StarGrid.column: 1; StarGrid.row: 1; text: popup.vm.HiTagPallet }
        CaptionLabel { StarGrid.row: 3; bold: true; text: "Scanned Pallet/Bin" }
        CaptionLabel { StarGrid.column: 1; StarGrid.row: 3; bold: true; text: popup.vm.Pallet }
        CaptionLabel { StarGrid.row: 4; text: "HiTag" }
        CaptionLabel { StarGrid.column: 1; StarGrid.row: 4; text: popup.vm.PalletHiTag }
        JexIcon {
            StarGrid.align: Qt.AlignCenter
            StarGrid.column: 2
            StarGrid.rowSpan: 5
            automationId: "imgOpIcon"
            iconSource: popup.vm.PopupImageSource
            size: 80
        }
        CaptionLabel {
            StarGrid.columnSpan: 3
            StarGrid.row: 6
            fontSize: Theme.smallSize
            text: popup.vm.ConfirmNote
        }
    }
}
