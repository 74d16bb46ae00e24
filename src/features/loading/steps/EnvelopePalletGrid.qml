import QtQuick
import Quorvel.Design
import Quorvel.Features.Loading

/// The pallets of the envelope. One that isn't OK stands out, and a long press says what that means.
DataGrid {
    id: grid

    required property PalletLoadPreLoadViewModel vm
    readonly property bool isSelectionNotOk: !!vm.SelectedPallet && vm.IsNotOk(vm.SelectedPallet) === true

    objectName: "grdPallets"
    rowHeight: 36
    rowStyle: pallet => grid.vm.IsNotOk(pallet) ? { background: "orangered", color: "white" } : undefined
    rows: vm.Pallets
    selectedItem: vm.SelectedPallet
    selectionColor: isSelectionNotOk ? "orangered" : "silver"
    selectionMode: DataGrid.Single
    sizer: GridColumn.Star

    onLongPressed: pallet => grid.vm.TellReadiness(pallet)
    onSelected: pallet => grid.vm.SelectedPallet = pallet
}
