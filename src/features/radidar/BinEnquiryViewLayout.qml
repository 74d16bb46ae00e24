import QtQuick
import Quorvel.Design
import Quorvel.Features.Radidar

WorkScreen {
    id: root

    readonly property RadidarBinEnquiryViewModel vm: page.viewModel as RadidarBinEnquiryViewModel
    readonly property var bin: vm.Bin

    component CountColumn: GridColumn {
        alignment: Qt.AlignHCenter
        summary: GridColumn.Sum
    }
    component SleeveColumn: CountColumn {
        cellStyle: () => ({ background: "#c9fad3", color: "black" })
        group: "Sleeve Count"
    }
    component BudColumn: CountColumn {
        cellStyle: () => ({ background: "lightcyan", color: "black" })
        group: "Bud Count"
    }

    ScrollColumn {
        StackBox.expand: true
        padding: 10

        Halves {
            equal: false

            StackBox {
                StackBox.preferredWidth: 310

                RadidarEntry {
                    automationId: "txtScanItem"
                    caption: "Bin or Sleeve:"
                    numberLength: 8
                    text: root.vm.ItemScanned
                    onCompleted: text => root.vm.OnProcessScanned(text)
                    onEdited: text => root.vm.ItemScanned = text
                }
                RadidarValue { automationId: "lblBinNumber"; caption: "Bin Number:"; text: root.bin?.BinNumber }
                RadidarValue { caption: "Material:"; fill: "#f9f4ce"; ink: "black"; text: root.bin?.MaterialMnemonic }
                RadidarValue {
                    automationId: "lblLocation"
                    caption: "Bin Location: "
                    fill: "dodgerblue"
                    ink: "white"
                    text: root.bin?.FullLocation
                }
                RadidarValue {
                    automationId: "lblDestination"
                    caption: "Radidar Destination: "
                    fill: "orchid"
                    ink: "white"
                    text: root.vm.RadidarDestination
                }
                RadidarValue { caption: "Region:"; fill: "sandybrown"; ink: "black"; text: root.bin?.RegionDescription }
            }
            DataGrid {
                StackBox.expand: true
                StackBox.minimumHeight: 220
                objectName: "grdKPinCount"
                columnLines: true
                headerHeight: 44
                rows: root.bin?.KPinCounts
                selectionMode: DataGrid.Single
                sizer: GridColumn.Star
                sortable: true
                summary: "Total"

                GridColumn { field: "KPin"; header: "KPin" }
                SleeveColumn { field: "InstoreCount"; header: "Instore"; minimumWidth: 68 }
                SleeveColumn { field: "LoadedOutCount"; header: "Loaded Out"; minimumWidth: 70 }
                SleeveColumn { field: "CaneLossCount"; header: "Loss" }
                BudColumn { field: "BudInstoreCount"; header: "Instore"; minimumWidth: 68 }
                BudColumn { field: "BudLoadedOutCount"; header: "Loaded Out"; minimumWidth: 70 }
                BudColumn { field: "BudCaneLossCount"; header: "Loss" }
            }
        }
    }
}
