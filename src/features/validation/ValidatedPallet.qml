import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Features.Validation

/// The mode, and the pallet that is carded and printed.
ScrollColumn {
    id: panel

    required property PalletValidatorViewModel vm

    padding: 0

    StackBox {
        orientation: Qt.Horizontal
        padding: [6, 0]
        spacing: 20

        OptionButton {
            automationId: "rdoPackhouse"
            checked: panel.vm.IsPackhouse
            text: "Packhouse"
            onEdited: panel.vm.IsPackhouse = checked
        }
        OptionButton {
            automationId: "rdoCoolstore"
            checked: !panel.vm.IsPackhouse
            text: "Coolstore"
            onEdited: panel.vm.IsPackhouse = !checked
        }
    }
    SectionPanel {
        active: panel.vm.IsPackhouse
        collapse: isActive ? SectionPanel.Free : SectionPanel.Never
        extras: PalletFullness { count: panel.vm.PalletPacksCount; image: panel.vm.PalletPackStatusImage }
        hasIcon: false
        title: "Pallet Details"

        StarGrid {
            columns: "auto,*,44"

            CaptionLabel { text: "Reference" }
            EntryField {
                StarGrid.column: 1
                automationId: "txtReference"
                keptLength: 6
                numericKeyboard: true
                text: panel.vm.Reference
                onEdited: panel.vm.Reference = text
            }
            CaptionLabel { StarGrid.row: 1; text: "Pallet Number" }
            EntryField {
                StarGrid.column: 1
                StarGrid.row: 1
                automationId: "txtPalletNumber"
                numberLength: 8
                numericKeyboard: true
                text: panel.vm.PalletNumber
                onCompleted: text => panel.vm.OnPallet_Completed(text)
                onEdited: panel.vm.PalletNumber = text
            }
            IconButton {
                StarGrid.column: 2
                StarGrid.row: 1
                automationId: "imgPrinter"
                iconSource: "printer.png"
                size: 30
                onClicked: panel.vm.Print_PalletCard()
            }
        }
        StackBox {
            equal: true
            orientation: Qt.Horizontal

            Tile { backColor: "lightgreen"; caption: "Pack Type"; value: panel.vm.Pallet?.Pack_Type }
            Tile { backColor: "orange"; caption: "Status"; value: panel.vm.PalletStatus }
            Tile { backColor: "lightblue"; caption: "Packs"; value: panel.vm.PackCountSummary }
        }
        MaterialStrip { text: panel.vm.PalletMaterialDesc }
        PalletHoldLines { pallet: panel.vm.Pallet }
    }
    DataGrid {
        StackBox.expand: true
        fitContent: true
        headerHeight: width < 540 ? 44 : 30
        objectName: "gridGrowerLines"
        rows: panel.vm.LineCollection
        selectionMode: DataGrid.Single
        sizer: GridColumn.Star

        GridColumn { field: "ProductionRunBatch"; header: "Packrun"; minimumWidth: 74 }
        GridColumn { field: "DryMatter"; header: "Dry Matter"; minimumWidth: 66 }
        GridColumn { field: "Protocol"; header: "Protocol"; minimumWidth: 76 }
        GridColumn { field: "MaturityIndicatorCode"; header: "Maturity Ind."; minimumWidth: 80 }
        GridColumn { field: "Packs"; header: "Packs" }
    }

    component Tile: InfoTile {
        valueHeight: 44
        valueSize: Theme.subtitleSize
    }
}
