import QtQuick
import Quorvel.Design
import Quorvel.Features.Fruitloss
import Quorvel.Pallets

/// Which packs are lost.
StackBox {
    id: column

    required property FruitLossViewModel vm

    SectionPanel {
        active: column.vm.IsLossPacksEnabled && !column.vm.IsSaveUnfinished
        title: "LOSS PACKS"

        StackBox {
            orientation: Qt.Horizontal

            TickBox {
                StackBox.expand: true
                automationId: "chkSelectAllPacks"
                checked: column.vm.IsAllPacksChecked
                text: "Select All"
                onEdited: column.vm.SelectDeselectAllPacks(checked)
            }
            CaptionLabel { text: column.vm.PacksScannedXofY }
        }
    }
    DataGrid {
        StackBox.expand: true
        StackBox.preferredHeight: 80
        objectName: "gridLossPacks"
        rows: column.vm.Packs
        onTapped: row => column.vm.PackScannedOrSelected(row.PackNumber)

        GridColumn { alignment: Qt.AlignHCenter; field: "SeqNumber"; header: "Seq No."; sizer: GridColumn.Auto }
        GridColumn { alignment: Qt.AlignHCenter; field: "PackNumber"; header: "Pack No."; sizer: GridColumn.Fill }
        GridColumn { field: "Selected"; kind: GridColumn.Check; sizer: GridColumn.Fixed; width: 44 }
    }
    FormGrid {
        columns: "30*,70*"
        rowSpacing: 2

        CaptionLabel { text: "Seq. No." }
        CaptionLabel { text: "Pack No." }
        PackNumberEntry {
            automationId: "txtSeqNumber"
            text: column.vm.SeqNumber
            onCompleted: text => column.vm.PackScannedOrSelected(text)
            onEdited: column.vm.SeqNumber = text
        }
        PackNumberEntry {
            automationId: "txtPackScan"
            text: column.vm.ScannedPack
            onCompleted: text => column.vm.PackScannedOrSelected(text)
            onEdited: column.vm.ScannedPack = text
        }
    }
}
