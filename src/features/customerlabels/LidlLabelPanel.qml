import QtQuick
import Quorvel.Design
import Quorvel.Features.Customerlabels
import Quorvel.Pallets

/// A retailer's labels for one grower line of a pallet.
StackBox {
    id: panel

    required property PrintCustomerLabelsViewModel vm
    /// Another pallet was typed, but not finished with Return.
    readonly property bool hasTypedPallet: visible && pallet.isUnfinished

    FormGrid {
        columns: "120,*"

        CaptionLabel { text: "Pallet" }
        EntryField {
            id: pallet

            automationId: "txtPallet"
            numberLength: 8
            numericKeyboard: true
            text: panel.vm.PalletNumber
            onCompleted: text => panel.vm.PalletNumber_CompletedCommand(text)
            onEdited: panel.vm.PalletNumber = text
        }
    }
    MaterialControl { context: panel.vm.Pallet }
    CaptionLabel { text: "Grower Line(s): " }
    DataGrid {
        fitContent: true
        objectName: "gridPalletGrowerLines"
        rows: panel.vm.SourceGrowerLines
        selectedItem: panel.vm.SelectedPalletGrowerLine
        selectionMode: DataGrid.Single
        sizer: GridColumn.Star
        onSelected: row => panel.vm.SourceGrowerLineSelected(row)

        GridColumn { alignment: Qt.AlignHCenter; field: "Packrun"; header: "Packrun"; minimumWidth: 60 }
        GridColumn { alignment: Qt.AlignHCenter; field: "Packs"; header: "Packs"; minimumWidth: 40 }
        GridColumn { alignment: Qt.AlignHCenter; field: "Fruit"; header: "Fruit"; minimumWidth: 40 }
    }
}
