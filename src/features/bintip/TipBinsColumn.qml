import QtQuick
import Quorvel.Design
import Quorvel.Features.Bintip

/// The packrun's bins, with their counts beside them or, where there is no room for that, above them.
StarGrid {
    id: column

    required property BinTipViewModel vm
    readonly property bool isWide: width >= 600

    columnSpacing: isWide ? 4 : 0
    columns: isWide ? "42*,18*" : "*,0"
    rowSpacing: isWide ? 0 : 4
    rows: isWide ? "0,*" : "auto,*"

    SectionPanel {
        StarGrid.row: 1
        active: column.vm.IsBinsEnabled
        automationId: "containerBins"
        title: "BINS"

        DataGrid {
            StackBox.expand: true
            objectName: "gridBins"
            rows: column.vm.TippedBins
            selectionMode: DataGrid.Single

            swipeActions: SwipeAction {
                icon: "delete.png"
                text: "Untip Bin"
                onTriggered: row => column.vm.UntipBin(row.PalletNumber)
            }

            GridColumn { header: "Bin Number"; field: "PalletNumber"; bold: true; width: 110 }
            GridColumn { header: "Batch"; field: "BatchCode"; alignment: Qt.AlignHCenter; width: 60 }
            GridColumn { header: "Pick Date"; field: "PickDate"; format: "dd/MM/yyyy"; width: 100 }
            GridColumn { header: "Tipped Date Time"; field: "TippedDate"; minimumWidth: 60 }
        }
        FormGrid {
            columns: "33*,66*"

            CaptionLabel { text: "Bin Number" }
            EntryField {
                automationId: "txtBinNumber"
                keepsFocus: true
                numberLength: 10
                text: column.vm.BinNumber
                onCompleted: text => column.vm.OnBinNumber_Completed(text)
                onEdited: column.vm.BinNumber = text
            }
        }
    }
    SectionPanel {
        StarGrid.column: column.isWide ? 1 : 0
        StarGrid.row: column.isWide ? 1 : 0
        automationId: "containerSummary"
        dimmed: !column.vm.IsBinsEnabled
        title: "SUMMARY"

        StackBox {
            StackBox.expand: true
            equal: true
            orientation: column.isWide ? Qt.Vertical : Qt.Horizontal

            TipTile {
                automationId: "lblExpected"
                borderColor: "#775800"
                caption: "Expected"
                color: "orange"
                isCount: true
                value: column.vm.BinsExpected
            }
            TipTile {
                automationId: "lblTipped"
                borderColor: "#afa766"
                caption: "Tipped"
                color: "#f9f4ce"
                isCount: true
                value: column.vm.BinsTipped
            }
            TipTile {
                automationId: "lblToTip"
                borderColor: "#667f87"
                caption: "To Tip"
                color: "lightblue"
                isCount: true
                value: column.vm.BinsToTip
            }
        }
    }
}
