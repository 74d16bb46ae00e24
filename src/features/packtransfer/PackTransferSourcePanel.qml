import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Packtransfer

/// Order and reference, and the pallet whose fruit is packed anew.
ScrollColumn {
    id: panel

    required property PackTransferViewModel vm

    padding: 0

    Halves {
        OrderSection { active: panel.vm.IsOptionsEnabled || panel.vm.Orders.IsGone; vm: panel.vm }
        SectionPanel {
            StackBox.expand: true
            active: panel.vm.IsSourcePalletGridEnabled
            automationId: "borderSourcePallet"
            title: "Source Pallet"

            RepackPalletEntry {
                automationId: "txtSourcePalletNo"
                isOpen: panel.vm.IsSourcePalletEnabled
                material: panel.vm.SourcePallet_MaterialDescription
                number: panel.vm.SourcePalletNo
                onCompleted: text => panel.vm.OnSourcePalletEnter(text)
                onEdited: text => panel.vm.SourcePalletNo = text
            }
            StarGrid {
                StackBox.expand: true
                columns: "*,116"
                rows: "auto,auto,*"

                DataGrid {
                    StarGrid.rowSpan: 3
                    objectName: "gridSourceLines"
                    rowStyle: row => row.IsCarryOverLine ? { background: "yellow", color: "black" } : undefined
                    rows: panel.vm.SourcePallet_GrowerLines
                    selectedItem: panel.vm.SelectedSourceGrowerLine
                    selectionMode: DataGrid.Single
                    sortable: true
                    triStateSorting: true
                    onSelected: row => panel.vm.OnChooseSourceGrowerLine(row.GrowerLineId)

                    GridColumn { field: "Packrun"; header: "Grower Line"; sizer: GridColumn.Fill }
                    GridColumn { field: "PackCount"; header: "Packs"; width: 64 }
                    GridColumn { field: "FruitCount"; header: "Fruit"; width: 64 }
                }
                PackTransferFigure {
                    StarGrid.column: 1
                    caption: "Pack Style "
                    color: "#d8ead7"
                    note: panel.vm.SourceFruitPerPackHR
                    value: panel.vm.SourcePallet_PackStyle
                }
                PackTransferFigure {
                    StarGrid.column: 1
                    StarGrid.row: 1
                    caption: "Total Fruit "
                    color: "#f7dea3"
                    value: panel.vm.SourcePallet_RemainingFruit
                }
            }
        }
    }
}
