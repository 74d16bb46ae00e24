import QtQuick
import Quorvel.Design
import Quorvel.Features.Binaudit

SectionPanel {
    id: panel

    required property BinAuditViewModel vm

    dimmed: vm.IsEnabledSecondPanel
    title: "Bin Audit Summary"

    StarGrid {
        columns: "auto,*,auto,*,auto"

        CaptionLabel { text: "Room" }
        ComboSelect {
            StarGrid.column: 1
            automationId: "ddlRoom"
            displayMember: "RoomCode"
            items: panel.vm.RoomCollection
            listWidth: 300
            selectedItem: panel.vm.SelectedRoom
            onEdited: panel.vm.SelectedRoom = selectedItem
        }
        CaptionLabel { StarGrid.column: 2; text: "Row" }
        ComboSelect {
            StarGrid.column: 3
            automationId: "ddlRow"
            displayMember: "RowCode"
            isEditable: true
            items: panel.vm.RowCollection
            listWidth: 300
            selectedItem: panel.vm.SelectedRow
            onEdited: panel.vm.SelectedRow = selectedItem
        }
        AppButton {
            StarGrid.column: 4
            StarGrid.preferredHeight: Theme.comboHeight
            automationId: "btnSearch"
            look: Theme.linkButtonStyle
            text: "Search"
            onClicked: panel.vm.OnBinAudit_Refreshed()
        }
    }
    DataGrid {
        StackBox.expand: true
        objectName: "grdBinAuditData"
        resizableColumns: true
        rows: panel.vm.AuditCollection
        selectedItem: panel.vm.SelectedBinAudit
        selectionMode: DataGrid.Single
        sizer: GridColumn.Star
        sortable: true
        onSelected: row => panel.vm.SelectLine(row)
        onTapped: row => panel.vm.SelectLine(row)

        swipeActions: [
            SwipeAction {
                color: "#009eda"
                icon: "edit.png"
                text: "EDIT"
                onTriggered: row => {
                    panel.vm.SelectLine(row);
                    panel.vm.OnBinAudit_Edited();
                }
            },
            SwipeAction {
                icon: "delete.png"
                text: "DELETE"
                onTriggered: row => {
                    panel.vm.SelectLine(row);
                    panel.vm.OnBinAudit_Deleted();
                }
            }
        ]

        GridColumn { header: "Room/Row"; field: "Row"; minimumWidth: 95 }
        GridColumn { header: "Bin Lot"; field: "Yard"; minimumWidth: 70 }
        GridColumn { header: "Pick Date"; field: "PickDate"; format: "dd/MM/yyyy"; minimumWidth: 100 }
        GridColumn { header: "Tally"; field: "Tally" }
        GridColumn { header: "Actual"; field: "Actual" }
        GridColumn { header: "Temp"; field: "Temp" }
    }
    ActionBar {
        padding: 0

        AppButton {
            automationId: "btnEdit"
            enabled: panel.vm.IsEnabledEditDelete
            look: Theme.secondaryButtonStyle
            text: "Edit"
            onClicked: panel.vm.OnBinAudit_Edited()
        }
        AppButton {
            automationId: "btnDelete"
            enabled: panel.vm.IsEnabledEditDelete
            look: Theme.secondaryButtonStyle
            text: "Delete"
            onClicked: panel.vm.OnBinAudit_Deleted()
        }
        AppButton {
            automationId: "btnNew"
            enabled: !panel.vm.IsEnabledSecondPanel
            look: Theme.secondaryButtonStyle
            text: "New"
            onClicked: panel.vm.OnBinAudit_Added()
        }
        AppButton {
            automationId: "btnSend"
            enabled: !panel.vm.IsEnabledSecondPanel
            text: "Send"
            onClicked: panel.vm.OnBinAudit_Send()
        }
    }
}
