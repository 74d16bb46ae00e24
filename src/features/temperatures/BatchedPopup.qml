import QtQuick
import Quorvel.Design
import Quorvel.Features.Temperatures

/// The temperature batches on the device, and the pallets of the chosen one.
PopupFrame {
    id: root

    required property PalletTemperatureViewModel vm

    open: vm.CanShowBatchedPopup
    popupHeight: 500
    popupWidth: 800
    title: "Batched Header/Pallets"
    footer: AppButton {
        automationId: "btnClosePopup"
        look: Theme.primaryButtonStyle
        text: "Close"
        onClicked: root.vm.CanShowBatchedPopup = false
    }

    onEdited: vm.CanShowBatchedPopup = open

    StarGrid {
        StackBox.expand: true
        rows: "40*,60*"

        TemperatureGrid {
            objectName: "grdBatch"
            headerHeight: 44
            rows: root.vm.HeaderList
            selectedItem: root.vm.SelectedBatch
            selectionMode: DataGrid.Single
            onDeleted: row => root.vm.OnBatchDeleteCommand(row)
            onSelected: row => root.vm.SelectedBatch = row

            GridColumn { field: "Id"; header: "Id"; sizer: GridColumn.Fixed; width: 50 }
            GridColumn { field: "MaterialGroupCode"; header: "Material Group"; minimumWidth: 95 }
            GridColumn { field: "RoomCode"; header: "Room Code" }
            GridColumn { field: "PalletCount"; header: "Pallet Count" }
            GridColumn {
                field: "CreatedDateTime"
                format: "dd/MM/yyyy HH:mm:ss"
                header: "Create Date"
                minimumWidth: 160
            }
        }
        TemperatureGrid {
            StarGrid.row: 1
            objectName: "grdBatchPallet"
            rows: root.vm.BatchPalletCollection
            selectedItem: root.vm.SelectedBatchPallet
            selectionMode: DataGrid.Single
            onDeleted: row => root.vm.OnBatchPalletDeleteCommand(row)
            onSelected: row => root.vm.SelectedBatchPallet = row

            GridColumn { field: "PalletNumber"; header: "PalletNumber"; minimumWidth: 114 }
            GridColumn { header: "External"; minimumWidth: 74; value: row => Numbers.show(row.ExternalTemperature) }
            GridColumn { header: "Internal"; minimumWidth: 72; value: row => Numbers.show(row.InternalTemperature) }
            GridColumn { field: "LocationRow"; header: "Row" }
            GridColumn { field: "LocationColumn"; header: "Column"; minimumWidth: 70 }
            GridColumn { field: "LocationHeight"; header: "Height"; minimumWidth: 62 }
        }
    }
}
