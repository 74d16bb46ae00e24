import QtQuick
import Quorvel.Design
import Quorvel.Features.Fruitloss

/// What the booking is about: reference and date, the pallet, and its grower lines.
StackBox {
    id: column

    required property FruitLossViewModel vm
    readonly property bool hasLine: vm.IsUserSelectionEnabled

    enabled: !vm.IsSaveUnfinished

    SectionPanel {
        dimmed: column.hasLine
        title: "OPTIONS"

        StarGrid {
            columns: "122,*"

            CaptionLabel { text: "Reference" }
            EntryField {
                StarGrid.column: 1
                automationId: "txtReference"
                maximumLength: 6
                numericKeyboard: true
                text: column.vm.Reference
                onEdited: column.vm.Reference = text
            }
            CaptionLabel { StarGrid.row: 1; text: "Transaction Date" }
            DateField {
                StarGrid.column: 1
                StarGrid.row: 1
                automationId: "calTransactionDate"
                date: column.vm.TransactionDate
                onEdited: column.vm.TransactionDate = date
            }
        }
    }
    SectionPanel {
        active: column.vm.IsPalletEnabled
        dimmed: column.hasLine
        title: "PALLET DETAILS"

        StarGrid {
            columns: "122,*"

            CaptionLabel { text: "Pallet" }
            EntryField {
                StarGrid.column: 1
                automationId: "txtPallet"
                numericKeyboard: true
                text: column.vm.PalletNumber
                onCompleted: text => column.vm.PalletNumber_CompletedCommand(text)
                onEdited: column.vm.PalletNumber = text
            }
            MaterialStrip {
                StarGrid.columnSpan: 2
                StarGrid.minimumHeight: 40
                StarGrid.row: 1
                text: column.vm.Material
            }
            CaptionLabel { StarGrid.row: 2; text: "Market Hold(s)" }
            CaptionLabel { StarGrid.column: 1; StarGrid.row: 2; text: column.vm.MarketHolds }
            CaptionLabel { StarGrid.row: 3; text: "Blocked Hold(s)" }
            CaptionLabel { StarGrid.column: 1; StarGrid.row: 3; text: column.vm.BlockedHolds }
            CaptionLabel { StarGrid.row: 4; text: "Internal Hold(s)" }
            CaptionLabel { StarGrid.column: 1; StarGrid.row: 4; text: column.vm.InternalHolds }
        }
    }
    DataGrid {
        fitContent: true
        objectName: "gridGrowerLines"
        rows: column.vm.GrowerLines
        selectedItem: column.vm.SelectedGrowerLine
        selectionMode: DataGrid.Single
        sizer: GridColumn.Star
        onSelected: row => {
            column.vm.SelectedGrowerLine = row;
            column.vm.EnableUserSelection();
        }

        GridColumn { alignment: Qt.AlignHCenter; field: "Grower"; header: "Grower"; minimumWidth: 70 }
        GridColumn { alignment: Qt.AlignHCenter; field: "Packrun"; header: "Packrun"; minimumWidth: 76 }
        GridColumn { alignment: Qt.AlignHCenter; field: "Packs"; header: "Packs"; minimumWidth: 40 }
        GridColumn { alignment: Qt.AlignHCenter; field: "Fruit"; header: "Fruit"; minimumWidth: 40 }
    }
}
