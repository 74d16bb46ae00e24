import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Rework
import Quorvel.Features.Packmaintenance

/// The packs that the option works on, and the ways to mark them.
SectionPanel {
    id: panel

    required property PackMaintenanceViewModel vm
    readonly property bool isValidating: vm.UserOptions === PackMaintenanceViewModel.Validate

    active: vm.IsLossPacksEnabled
    automationId: "containerLossPacks"
    extras: SectionButton {
        automationId: "imgSearch"
        iconSource: "search_white_18.png"
        section: panel
        visible: panel.isValidating
        onClicked: panel.vm.OnScannedPack_Viewed()
    }
    title: "PACKS"

    StackBox {
        StackBox.minimumHeight: 40
        orientation: Qt.Horizontal

        TickBox {
            automationId: "chkSelectAllPacks"
            checked: panel.vm.IsAllPacksChecked
            text: "Select All"
            visible: !panel.isValidating
            onEdited: panel.vm.SelectDeselectAllPacks(checked)
        }
        CaptionLabel {
            StackBox.expand: true
            automationId: "lblPacksScanned"
            bold: true
            horizontalAlignment: Text.AlignRight
            text: panel.vm.PacksScannedXofY
        }
    }
    DataGrid {
        StackBox.expand: true
        objectName: "gridLossPacks"
        rowHeight: Window.height < Theme.lowHeight ? 40 : Theme.gridRowHeight
        rows: panel.vm.Packs

        GridColumn { alignment: Qt.AlignHCenter; field: "SeqNumber"; header: "Seq No."; width: 80 }
        GridColumn { alignment: Qt.AlignHCenter; field: "PackNumber"; header: "Pack No."; sizer: GridColumn.Fill }
        GridColumn {
            alignment: Qt.AlignHCenter
            editable: panel.vm.IsLossPacksEnabled
            field: "Selected"
            header: " "
            hidden: panel.isValidating
            kind: GridColumn.Check
            sizer: GridColumn.Fixed
            width: 80
            onEdited: panel.vm.OnPackTicked()
        }
    }
    StarGrid {
        columns: "auto,60,auto,*"

        CaptionLabel { text: "Seq. No." }
        PackNumberEntry {
            StarGrid.column: 1
            automationId: "txtSeqNumber"
            keepsFocus: true
            text: panel.vm.SeqNumber
            onCompleted: text => panel.vm.PackScannedOrSelected(text)
            onEdited: panel.vm.SeqNumber = text
        }
        CaptionLabel { StarGrid.column: 2; text: "Pack No." }
        PackNumberEntry {
            StarGrid.column: 3
            automationId: "txtPackScan"
            keepsFocus: true
            text: panel.vm.ScannedPack
            onCompleted: text => panel.vm.PackScannedOrSelected(text)
            onEdited: panel.vm.ScannedPack = text
        }
    }
}
