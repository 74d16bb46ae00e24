import QtQuick
import Quorvel.Design
import Quorvel.Features.Bintip

/// Chooses the bin type, at once. Its buttons do nothing and its list has no orders: a tap beside it closes it.
PopupFrame {
    id: popup

    required property BinTipViewModel vm

    busy: vm.IsBusy
    open: vm.IsWeightsDialogOpen
    popupWidth: 500
    title: "Available Orders"
    onEdited: vm.IsWeightsDialogOpen = open

    footer: [
        AppButton { automationId: "btnCancel"; look: Theme.secondaryButtonStyle; text: " Cancel " },
        AppButton { automationId: "btnSave"; look: Theme.primaryButtonStyle; text: " Select " }
    ]

    FormGrid {
        CaptionLabel { text: "Market:" }
        ComboSelect {
            automationId: "cmbBinType"
            columns: [{ member: "PalletTypeDescription" }]
            items: popup.vm.BinTypes
            selectedItem: popup.vm.SelectedBinType
            onEdited: popup.vm.SelectedBinType = selectedItem
        }
    }
    DataGrid {
        StackBox.preferredHeight: 150
        selectionMode: DataGrid.Single

        GridColumn { header: "OrderNo"; field: "Order"; width: 100 }
        GridColumn { header: "Market"; field: "Market"; sizer: GridColumn.Auto }
        GridColumn { header: "Ship Name"; field: "Ship" }
    }
}
