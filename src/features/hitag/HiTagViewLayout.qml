import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Features.Hitag

WorkScreen {
    id: root

    readonly property HiTagViewModel vm: page.viewModel as HiTagViewModel

    choices: CoolstorePickers { choice: root.vm.Header }

    ScrollColumn {
        StackBox.expand: true
        padding: 10
        spacing: 10

        StackBox {
            orientation: Qt.Horizontal
            spacing: 10

            CaptionLabel { text: "Pallet / HiTag" }
            EntryField {
                StackBox.expand: true
                automationId: "txtItem"
                numericKeyboard: true
                placeholder: Platform.isHandheld ? "" : "Enter a Pallet or a HiTag"
                text: root.vm.ItemScan
                onCompleted: text => root.vm.OnScan(text.toUpperCase())
                onEdited: root.vm.ItemScan = text
            }
        }
        Halves {
            StackBox.expand: false
            spacing: 10

            HiTagSlot {
                attachedCaption: "Attached HiTag:"
                attachedId: "txtPalletHiTag"
                attachedNumber: root.vm.PalletHiTag
                caption: "Pallet/Bin:"
                color: "palegreen"
                number: root.vm.Pallet
                numberId: "txtPallet"
                title: "Pallet scanned"
            }
            HiTagSlot {
                attachedCaption: "Attached Pallet/Bin:"
                attachedId: "txtHiTagPallet"
                attachedNumber: root.vm.HiTagPallet
                caption: "HiTag:"
                color: "lightcyan"
                number: root.vm.HiTag
                numberId: "txtHiTag"
                title: "HiTag scanned"
            }
        }
        HiTagSavePopup { vm: root.vm }
    }
    StarGrid {
        columnSpacing: 10
        columns: "1*,3*"
        padding: [10, 6]

        AppButton {
            automationId: "btnReset"
            look: Theme.secondButtonStyle
            text: "Reset"
            onClicked: root.vm.OnReset()
        }
        AppButton {
            StarGrid.column: 1
            automationId: "btnSave"
            look: Theme.standardButtonStyle
            text: "Save HiTag"
            onClicked: root.vm.OnSaveClicked()
        }
    }
}
