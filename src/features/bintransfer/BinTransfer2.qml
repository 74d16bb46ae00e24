import QtQuick
import Quorvel.Design
import Quorvel.Features.Bintransfer

/// The bins on the docket.
StackBox {
    id: step

    required property BinTransferViewModel vm
    /// Where the details are out of sight: any scan that is no bin changes the number.
    property bool showsDocketNumber: false

    padding: 10
    spacing: 10

    FormGrid {
        columns: "35*,65*"

        CaptionLabel { text: "Docket Number"; visible: step.showsDocketNumber }
        CaptionLabel {
            automationId: "lblDocketNumber"
            bold: true
            text: step.vm.DocketNumber
            visible: step.showsDocketNumber
        }
        CaptionLabel { text: "Bin Number" }
        EntryField {
            automationId: "txtBinNumber"
            keepsFocus: true
            numberLength: 10
            numericKeyboard: true
            text: step.vm.BinNumber
            onCompleted: text => step.vm.ProcessAddBin(text)
            onEdited: step.vm.BinNumber = text
        }
    }
    DataGrid {
        StackBox.expand: true
        objectName: "dgBins"
        followsLast: true
        rows: step.vm.BinsCollection
        summary: `Bins Scanned: ${step.vm.BinsCollection.count}`

        swipeActions: SwipeAction {
            icon: "delete.png"
            text: "Delete"
            onTriggered: row => step.vm.ProcessDeleteBin(row.BinNumber)
        }

        GridColumn { header: "Bin Number"; field: "BinNumber"; width: 110 }
        GridColumn { header: "Bin Lot"; field: "BinLot"; width: 70 }
        GridColumn { header: "Remark"; field: "Remark"; wrap: true }
    }
    ClearAndSave {
        clearId: "btnClear"
        clearText: "Clear"
        saveId: "btnSend"
        saveText: "Send"
        onClearClicked: step.vm.ProcessClear()
        onSaveClicked: step.vm.ProcessSend()
    }
}
