import QtQuick
import Quorvel.Design
import Quorvel.Features.Missions
import Quorvel.Locations

/// The pallets of the chosen mission, and where the next one goes.
Halves {
    id: column

    required property MissionRequestViewModel vm

    equal: false
    spacing: 4

    SectionPanel {
        StackBox.expand: true
        StackBox.preferredWidth: 0
        title: "Pallets"

        extras: [
            CaptionLabel {
                bold: true
                sidePadding: 14
                text: column.vm.MissionPalletCollection.count
                textColor: "white"
            },
            AppButton {
                StackBox.preferredHeight: 32
                automationId: "lblClear"
                look: Theme.secondaryButtonStyle
                text: "Clear"
                onClicked: column.vm.MissionPallet_ClearCommand()
            }
        ]

        StarGrid {
            columns: width < 550 ? "62,*,52,*" : "auto,*,auto,*"

            CaptionLabel { text: "Pallet Number" }
            EntryField {
                StarGrid.column: 1
                automationId: "txtPallet"
                numberLength: 8
                numericKeyboard: true
                text: column.vm.PalletNumber
                onCompleted: text => column.vm.PalletNumber_CompletedCommand(text)
                onEdited: column.vm.PalletNumber_EditedCommand(text)
            }
            CaptionLabel { StarGrid.column: 2; text: "Pallet Status" }
            ComboSelect {
                StarGrid.column: 3
                automationId: "ddlPalletStatus"
                isEditable: false
                items: column.vm.PalletStatusCollection
                selectedItem: column.vm.SelectedPalletStatus
                onEdited: column.vm.PalletStatus_SelectionChangedCommand(selectedItem)
            }
        }
        DataGrid {
            id: pallets

            StackBox.expand: true
            StackBox.preferredHeight: 165
            objectName: "grdPallets"
            resizableColumns: true
            rowHeight: 35
            rowStyle: row => row.Status === "Completed" ? { background: "lightgreen", color: "black" } : undefined
            rows: column.vm.MissionPalletCollection
            selectedItem: column.vm.SelectedPallet
            selectionColor: "lightskyblue" // green says that it is done
            selectionMode: DataGrid.Single
            sizer: GridColumn.Star
            sortable: true
            summary: `Pallet Count:${count}`
            onSelected: row => column.vm.OnPallet_Selected(row)
            onTapped: row => column.vm.OnPallet_Selected(row)

            CentredColumn { field: "PalletNumber"; header: "Pallet"; minimumWidth: 78 }
            CentredColumn { field: "CurrentLocation"; header: "Location"; minimumWidth: 96 }
            CentredColumn {
                cellStyle: row => ({ background: row.FruitSizeBackColour, color: row.FruitSizeForeColour })
                field: "FruitSizeCode"
                header: "Size"
                kind: GridColumn.Chip
                minimumWidth: 42
            }
            CentredColumn { field: "PackType"; header: "Pack Type"; minimumWidth: 86 }
            CentredColumn { field: "OrderNumber"; header: "Order"; minimumWidth: 62 }
            CentredColumn { field: "Status"; header: "Status"; minimumWidth: 90 }
        }
    }
    SectionPanel {
        StackBox.preferredWidth: 310
        title: "Locations"

        extras: CaptionLabel {
            automationId: "lblQueued"
            bold: true
            text: queue.LocTransCount
            textColor: "white"
        }

        FormGrid {
            columns: "auto,*,auto,*"

            CaptionLabel { text: "Room" }
            EntryField {
                automationId: "txtRoom"
                enabled: false
                text: column.vm.Room
                upperCase: true
            }
            CaptionLabel { text: "Row" }
            EntryField {
                id: rowEntry

                automationId: "txtRow"
                submits: save
                text: column.vm.Row
                upperCase: true
                onCompleted: text => column.vm.Row_CompletedCommand(text)
                onEdited: column.vm.Row = text
            }
            CaptionLabel { text: "Position" }
            EntryField {
                automationId: "txtPosition"
                submits: save
                text: column.vm.Position
                onCompleted: text => column.vm.Position_CompletedCommand(text)
                onEdited: column.vm.Position = text
            }
            CaptionLabel { text: "Height" }
            EntryField {
                automationId: "txtHeight"
                submits: save
                text: column.vm.Height
                upperCase: true
                onCompleted: text => column.vm.Height_CompletedCommand(text)
                onEdited: column.vm.Height = text
            }
        }
        Item { StackBox.expand: true; visible: column.isLying }
        ActionBar {
            padding: 0

            BoundText {
                automationId: "btnError"
                backgroundColor: queue.LocTransErrCount > 0 ? Theme.danger : Theme.restingSectionHeader
                format: "Error Count : {0:n0}"
                horizontalAlignment: Text.AlignHCenter
                radius: 3
                textColor: queue.LocTransErrCount > 0 ? "white" : Theme.ink
                values: [queue.LocTransErrCount]

                TapHandler { onTapped: queue.OnShowBatches("All") }
            }
            AppButton {
                id: save

                automationId: "btnSaveLocation"
                text: "Save"
                onClicked: column.vm.Location_SaveCommand()
            }
        }
    }
    QueueCounters { id: queue }
    Connections {
        function onChangedSelectedPallet() {
            const place = pallets.placeOf(column.vm.SelectedPallet);
            if (place >= 0)
                pallets.showPlace(place);
        }
        function onTypedPalletFound() {
            pallets.scrollToItem(column.vm.SelectedPallet, true);
            rowEntry.forceActiveFocus();
        }

        target: column.vm
    }

    component CentredColumn: GridColumn { alignment: Qt.AlignHCenter }
}
