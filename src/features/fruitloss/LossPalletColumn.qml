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

        FormGrid {
            columns: "122,*"

            CaptionLabel { text: "Reference" }
            EntryField {
                automationId: "txtReference"
                maximumLength: 6
                numericKeyboard: true
                text: column.vm.Reference
                onEdited: column.vm.Reference = text
            }
            CaptionLabel { text: "Transaction Date" }
            DateField {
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

        FormGrid {
            columns: "122,*"

            CaptionLabel { text: "Pallet" }
            EntryField {
                automationId: "txtPallet"
                numberLength: 8
                numericKeyboard: true
                text: column.vm.PalletNumber
                onCompleted: text => column.vm.PalletNumber_CompletedCommand(text)
                onEdited: column.vm.PalletNumber = text
            }
            MaterialStrip {
                StarGrid.columnSpan: 2
                StarGrid.minimumHeight: 40
                text: column.vm.Material
            }
            CaptionLabel { text: "Market Hold(s)" }
            CaptionLabel { text: column.vm.MarketHolds }
            CaptionLabel { text: "Blocked Hold(s)" }
            CaptionLabel { text: column.vm.BlockedHolds }
            CaptionLabel { text: "Internal Hold(s)" }
            CaptionLabel { text: column.vm.InternalHolds }
        }
    }
    DataGrid {
        fitContent: true
        objectName: "gridGrowerLines"
        rows: column.vm.GrowerLines
        selectedItem: column.vm.SelectedGrowerLine
        selectionMode: DataGrid.Single
        sizer: GridColumn.Star
        onSelected: row => column.vm.ChooseGrowerLine(row)
        onTapped: column.vm.EnableUserSelection() // the same line again, after "Clear All"

        GridColumn { alignment: Qt.AlignHCenter; field: "Grower"; header: "Grower"; minimumWidth: 70 }
        GridColumn { alignment: Qt.AlignHCenter; field: "Packrun"; header: "Packrun"; minimumWidth: 76 }
        GridColumn { alignment: Qt.AlignHCenter; field: "Packs"; header: "Packs"; minimumWidth: 40 }
        GridColumn { alignment: Qt.AlignHCenter; field: "Fruit"; header: "Fruit"; minimumWidth: 40 }
    }
}
