import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Rollingrepack

/// Order and reference, and the pallets that are being emptied.
ScrollColumn {
    id: panel

    required property RollingRepackViewModel vm

    padding: 0

    OrderSection {
        active: panel.vm.Step === RollingRepackViewModel.SourcePallet
        busy: panel.vm.IsBusy
        orders: panel.vm.Orders
        reference: panel.vm.ReferenceNo
        onReferenceEdited: text => panel.vm.ReferenceNo = text
    }
    SectionPanel {
        id: sources

        StackBox.expand: true
        active: panel.vm.Step !== RollingRepackViewModel.FruitLoss
        automationId: "borderSourcePallet"
        extras: SectionButton {
            automationId: "btnShowPalletInfo"
            iconSource: "info.png"
            section: sources
            onClicked: panel.vm.OnShowPalletInfo()
        }
        title: "Source Pallets"

        DataGrid {
            fitContent: true
            objectName: "gridSourcePallets"
            rows: panel.vm.SourcePalletHeaders
            selectedItem: panel.vm.SelectedSourcePallet
            selectionMode: DataGrid.Single
            swipeActions: SwipeAction {
                icon: "delete.png"
                text: "Remove Src Pallet."
                onTriggered: row => panel.vm.OnRemoveSourcePallet(row.PalletNumber)
            }
            onSelected: panel.vm.SelectedSourcePallet = selectedItem
            onSwipeEnded: row => panel.vm.SelectedSourcePallet = row

            GridColumn { field: "PalletNumber"; header: "Pallet"; sizer: GridColumn.Fill }
            GridColumn { field: "Packs"; header: "Packs"; sizer: GridColumn.Auto }
            GridColumn { field: "CCStatus"; header: "CC Check"; sizer: GridColumn.Auto }
            GridColumn { field: "DryMatter"; header: "Dry Matter"; sizer: GridColumn.Auto }
        }
        StarGrid {
            columns: "auto,*"

            CaptionLabel { text: "Pallet:" }
            EntryField {
                StarGrid.column: 1
                automationId: "txtPallet"
                numericKeyboard: true
                placeholder: "Enter Pallet"
                text: panel.vm.SourcePalletNo
                onCompleted: text => panel.vm.OnSourcePalletEnter(text)
                onEdited: panel.vm.SourcePalletNo = text
            }
            MaterialStrip {
                StarGrid.columnSpan: 2
                StarGrid.row: 1
                text: panel.vm.SourcePallet_MaterialDescription
            }
            CaptionLabel { StarGrid.row: 2; text: "Internal:" }
            CaptionLabel { StarGrid.column: 1; StarGrid.row: 2; bold: true; text: panel.vm.InternalHolds }
            CaptionLabel { StarGrid.row: 3; text: "Blocked:" }
            CaptionLabel { StarGrid.column: 1; StarGrid.row: 3; bold: true; text: panel.vm.BlockedHold }
            CaptionLabel { StarGrid.row: 4; text: "Market:" }
            CaptionLabel { StarGrid.column: 1; StarGrid.row: 4; bold: true; text: panel.vm.MarketHolds }
        }
    }
}
