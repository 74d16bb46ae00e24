import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Rework
import Quorvel.Features.Donorrepack

/// Order and reference, and the pallet that is repacked.
ScrollColumn {
    id: panel

    required property DonorRepackViewModel vm

    padding: 0

    Halves {
        OrderSection {
            active: panel.vm.IsOptionsEnabled || panel.vm.Orders.IsGone
            marketId: "txtSelectedMarketCode"
            orderId: "txtSelectedOrderCode"
            vm: panel.vm
        }
        SectionPanel {
            StackBox.expand: true
            active: panel.vm.IsRepackPalletEnabled
            automationId: "borderRepackPallet"
            title: "Repack Pallet"

            RepackPalletEntry {
                automationId: "txtReworkPalletNo"
                material: panel.vm.ReworkPallet_MaterialDescription
                number: panel.vm.ReworkPalletNo
                onCompleted: text => panel.vm.OnRepackPalletEnter(text)
                onEdited: text => panel.vm.ReworkPalletNo = text
            }
            PalletHoldLines {
                afterCaption: ":"
                blockedHolds: panel.vm.BlockedHold
                internalHolds: panel.vm.InternalHold
                marketHolds: panel.vm.MarketHold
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
                    sortable: true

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
}
