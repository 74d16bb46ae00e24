import QtQuick
import Quorvel.Design
import Quorvel.Features.Transfers

/// The entry for a pallet, the list of pallets and how far the work has come. Those who send see what is on the
/// transfer, those who receive what is still on the truck.
StackBox {
    id: load

    required property PalletTransferViewModel vm
    readonly property bool sends: !vm.ReceiptData
    readonly property bool isLow: Window.height < Theme.lowHeight

    StackBox.expand: true

    TransferLine {
        caption: load.sends ? "Pallet Number" : "Pallet No."

        EntryField {
            StackBox.expand: true
            automationId: "txtPalletNumber"
            numberLength: 8
            numericKeyboard: !load.sends
            text: load.vm.PalletNumber
            onCompleted: line => load.vm.OnPalletNumber_Completed(line)
            onEdited: load.vm.PalletNumber = text
        }
    }
    DataGrid {
        StackBox.expand: true
        StackBox.preferredHeight: 100
        objectName: "gridBins"
        followsLast: load.sends
        font.pixelSize: load.isLow ? Theme.captionSize : Theme.bodySize
        headerHeight: 44
        rowHeight: load.isLow ? 30 : load.sends ? 40 : 50
        rowStyle: pallet => pallet.HasWarning ? { background: "orangered", color: "white" } : undefined
        rows: load.sends ? load.vm.ScannedPalletList : load.vm.ReceivedPalletList
        sizer: GridColumn.Star
        sortable: load.sends

        GridColumn { field: "PalletNumber"; header: "Pallet"; minimumWidth: load.isLow ? 96 : 108 }
        GridColumn {
            alignment: Qt.AlignHCenter
            field: "PackQty"
            header: "Pack Qty"
            hidden: !load.sends
            minimumWidth: 46
        }
        GridColumn {
            alignment: Qt.AlignHCenter
            field: "StoringCharacteristicCode"
            header: "Store Char"
            minimumWidth: 52
        }
        GridColumn { alignment: Qt.AlignHCenter; field: "PackCategoryCode"; header: "Pack Category"; minimumWidth: 78 }
        GridColumn {
            alignment: Qt.AlignHCenter
            cellStyle: pallet => ({ background: pallet.FruitSizeBackColor, color: pallet.FruitSizeForeColor })
            field: "FruitSizeCode"
            header: "Size"
        }
        GridColumn {
            alignment: Qt.AlignHCenter
            cellStyle: pallet => pallet.HasWarning ? undefined : { color: pallet.VarietyColour, bold: true }
            field: "VarietyCode"
            header: "Variety"
            minimumWidth: 66
        }
    }
    StackBox {
        orientation: load.isLow ? Qt.Horizontal : Qt.Vertical

        SegmentedProgress {
            StackBox.align: Qt.AlignVCenter
            StackBox.expand: true
            objectName: "linearProgress"
            progress: load.vm.Progress
        }
        CaptionLabel {
            StackBox.align: Qt.AlignHCenter
            look: Theme.defaultBoldLabelStyle
            text: (load.sends ? load.vm.ScannedPalletCount : load.vm.ReceivedPalletCount) + " of " + load.vm.PalletCount
        }
    }
}
