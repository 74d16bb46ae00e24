import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Donorrepack

/// Order and reference, and the pallet that is repacked.
ScrollColumn {
    id: panel

    required property DonorRepackViewModel vm

    padding: 0

    OrderSection {
        active: panel.vm.IsOptionsEnabled
        busy: panel.vm.IsBusy
        orders: panel.vm.Orders
        reference: panel.vm.ReferenceNo
        onReferenceEdited: text => panel.vm.ReferenceNo = text
    }
    SectionPanel {
        StackBox.expand: true
        active: panel.vm.IsRepackPalletEnabled
        automationId: "borderRepackPallet"
        title: "Repack Pallet"

        StarGrid {
            columns: "auto,*"

            CaptionLabel { text: "Pallet:" }
            EntryField {
                StarGrid.column: 1
                automationId: "txtReworkPalletNo"
                numericKeyboard: true
                placeholder: "Enter Pallet"
                text: panel.vm.ReworkPalletNo
                onCompleted: text => panel.vm.OnRepackPalletEnter(text)
                onEdited: panel.vm.ReworkPalletNo = text
            }
            MaterialStrip {
                StarGrid.columnSpan: 2
                StarGrid.row: 1
                text: panel.vm.ReworkPallet_MaterialDescription
            }
            CaptionLabel { StarGrid.row: 2; text: "Internal:" }
            CaptionLabel { StarGrid.column: 1; StarGrid.row: 2; bold: true; text: panel.vm.InternalHold }
            CaptionLabel { StarGrid.row: 3; text: "Blocked:" }
            CaptionLabel { StarGrid.column: 1; StarGrid.row: 3; bold: true; text: panel.vm.BlockedHold }
            CaptionLabel { StarGrid.row: 4; text: "Market:" }
            CaptionLabel { StarGrid.column: 1; StarGrid.row: 4; bold: true; text: panel.vm.MarketHold }
        }
        StarGrid {
            columns: "*,76"
            rows: "auto,auto,*"

            DataGrid {
                StarGrid.rowSpan: 3
                fitContent: true
                objectName: "gridGrowerLines"
                rowHeight: 30
                rows: panel.vm.ReworkPallet_GrowerList

                GridColumn { field: "Packrun"; header: "Grower Line"; sizer: GridColumn.Fill }
                GridColumn { field: "PackCount"; header: "Packs"; width: 60 }
                GridColumn { field: "FruitCount"; header: "Fruit"; width: 60 }
            }
            InfoTile { StarGrid.column: 1; backColor: "skyblue"; caption: "Rpk.: "; value: panel.vm.RepackStatus }
            InfoTile {
                StarGrid.column: 1
                StarGrid.row: 1
                backColor: "turquoise"
                caption: "CC.: "
                value: panel.vm.CCStatus
            }
        }
    }
}
