import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Features.Packmaintenance

/// The pallet that is worked on, and the source of the packs that are moved onto it.
ScrollColumn {
    id: panel

    required property PackMaintenanceViewModel vm
    readonly property bool isMoving: vm.UserOptions === PackMaintenanceViewModel.Move
    /// Where the source is seen with as many of its lines as there is room for.
    readonly property real restingPlace: isMoving ? Math.max(0, Math.min(source.y, contentHeight - height)) : 0

    padding: 0
    onRestingPlaceChanged: contentY = restingPlace

    SectionPanel {
        automationId: "containerPallet"
        title: "PALLET DETAILS"

        Halves {
            StackBox {
                StarGrid {
                    columns: "auto,*,30,40"

                    CaptionLabel { text: "Pallet" }
                    PalletNumberEntry {
                        StarGrid.column: 1
                        automationId: "txtPallet"
                        text: panel.vm.PalletNumber
                        onCompleted: text => panel.vm.OnPalletNumber_Completed(text)
                        onEdited: panel.vm.PalletNumber = text
                    }
                    JexIcon { StarGrid.column: 2; automationId: "imgPackStatus"; iconSource: panel.vm.PackStatusImage }
                    IconButton {
                        StarGrid.column: 3
                        automationId: "imgPrinter"
                        iconSource: "printer.png"
                        onClicked: panel.vm.OnPrinterTapped()
                    }
                }
                MaterialStrip { text: panel.vm.Material }
                StarGrid {
                    columns: "auto,*"
                    rowSpacing: 2

                    CaptionLabel { text: "Market Hold(s)" }
                    CaptionLabel { StarGrid.column: 1; bold: true; text: panel.vm.MarketHolds }
                    CaptionLabel { StarGrid.row: 1; text: "Blocked Hold(s)" }
                    CaptionLabel { StarGrid.column: 1; StarGrid.row: 1; bold: true; text: panel.vm.BlockedHolds }
                    CaptionLabel { StarGrid.row: 2; text: "Internal Hold(s)" }
                    CaptionLabel { StarGrid.column: 1; StarGrid.row: 2; bold: true; text: panel.vm.InternalHolds }
                }
            }
            Lines {
                objectName: "gridGrowerLines"
                rowStyle: row => row.Packrun === "TOTAL"
                    ? { background: "whitesmoke", color: "black", bold: true } : undefined
                rows: panel.vm.GrowerLines
                selectedItem: panel.vm.SelectedGrowerLine
                onSelected: panel.vm.SelectedGrowerLine = selectedItem
            }
        }
    }
    SectionPanel {
        id: source

        StackBox.expand: true
        active: panel.isMoving
        automationId: "containerSourcePallet"
        title: "SOURCE PALLET DETAILS"

        StarGrid {
            columns: "auto,*"

            CaptionLabel { text: "Pallet" }
            PalletNumberEntry {
                StarGrid.column: 1
                automationId: "txtSourcePallet"
                text: panel.vm.SourcePalletNumber
                onCompleted: text => panel.vm.OnSourcePalletNumber_Completed(text)
                onEdited: panel.vm.SourcePalletNumber = text
            }
        }
        Lines {
            objectName: "gridSourceGrowerLines"
            rows: panel.vm.SourceGrowerLines
            selectedItem: panel.vm.SelectedSourceGrowerLine
            onSelected: panel.vm.SelectedSourceGrowerLine = selectedItem
        }
    }

    component Lines: DataGrid {
        fitContent: true
        rowHeight: 44
        selectionMode: DataGrid.Single
        sizer: GridColumn.Star

        GridColumn { alignment: Qt.AlignHCenter; field: "Packrun"; header: "Packrun"; minimumWidth: 60 }
        GridColumn { alignment: Qt.AlignHCenter; field: "Packs"; header: "Packs"; minimumWidth: 40 }
        GridColumn { alignment: Qt.AlignHCenter; field: "Fruit"; header: "Fruit"; minimumWidth: 40 }
        GridColumn { alignment: Qt.AlignHCenter; field: "PackRecords"; header: "Pack Records"; minimumWidth: 110 }
    }
}
