import QtQuick
import Quorvel.Design
import Quorvel.Features.Loading
import Quorvel.Settings

/// The pallet step of the loadout: what is still to be scanned onto the truck.
StackBox {
    id: step

    required property PalletLoadPreLoadViewModel vm

    padding: 10

    StackBox {
        orientation: Qt.Horizontal

        CaptionLabel { look: Theme.defaultBoldLabelStyle; text: "Pallet" }
        EnvelopePalletEntry { StackBox.expand: true; vm: step.vm }
        AppButton {
            StackBox.preferredWidth: 52
            automationId: "imgSearch"
            iconSource: "search_white_18.png"
            look: Theme.standardButtonStyle

            onClicked: step.vm.CanShowScannedPalletPopup = true
        }
    }
    EnvelopePalletGrid {
        StackBox.expand: true
        vm: step.vm

        GridColumn { field: "PalletNumber"; header: "Pallet"; minimumWidth: 100 }
        GridColumn { field: "Status"; header: "Status"; minimumWidth: 90 }
        GridColumn { field: "TSS"; header: "TSS"; hidden: Settings.ForcePalletScanning }
        GridColumn { field: "Room"; header: "Room" }
        GridColumn { field: "Row"; header: "Row" }
    }
    InfoTile {
        automationId: "boxPalletsScanned"
        backColor: "orange"
        caption: "Pallets Scanned"
        value: step.vm.PalletsToScanText
        valueHeight: 40
        valueSize: Theme.largeSize
    }
}
