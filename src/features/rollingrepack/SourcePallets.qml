import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Rework
import Quorvel.Features.Rollingrepack

/// Order and reference, and the pallets that are being emptied.
ScrollColumn {
    id: panel

    required property RollingRepackViewModel vm

    padding: 0

    Halves {
        OrderSection {
            active: panel.vm.Step === RollingRepackViewModel.SourcePallet || panel.vm.Orders.IsGone
            vm: panel.vm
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
            RepackPalletEntry {
                automationId: "txtPallet"
                material: panel.vm.SourcePallet_MaterialDescription
                number: panel.vm.SourcePalletNo
                onCompleted: text => panel.vm.OnSourcePalletEnter(text)
                onEdited: text => panel.vm.SourcePalletNo = text
            }
            PalletHoldLines {
                afterCaption: ":"
                blockedHolds: panel.vm.BlockedHold
                internalHolds: panel.vm.InternalHolds
                marketHolds: panel.vm.MarketHolds
            }
        }
    }
}
