pragma ComponentBehavior: Bound
import Quorvel.Design

/// Asks which of several packs is meant. Takes:
///
///     PROPERTY(bool, CanShowPackSelectionPopup)
///     LIST(wire::Pack, PackCollection)
///     OPTIONAL_PROPERTY(wire::Pack, SelectedPack)
///     Q_INVOKABLE void PackSelection_CloseCommand();  // closes it and goes on with the selected pack, if there is one
ReworkPopup {
    id: popup

    buttonText: "SELECT"
    open: !!vm?.CanShowPackSelectionPopup
    title: "Pack Selection"
    onButtonClicked: {
        // A pack that was chosen for an earlier number must not be taken for this one.
        if (shown.placeOf(vm.SelectedPack) < 0)
            vm.SelectedPack = null;
        vm.PackSelection_CloseCommand();
    }
    onEdited: vm.CanShowPackSelectionPopup = open

    DataGrid {
        objectName: "gridPackSelection"
        rows: popup.vm?.PackCollection
        selectedItem: popup.vm?.SelectedPack
        selectionMode: DataGrid.Single
        sizer: GridColumn.Star
        sortable: true
        onSelected: popup.vm.SelectedPack = selectedItem

        GridColumn { field: "Packrun"; header: "Packrun" }
        GridColumn { field: "PackNumber"; header: "PackNumber"; minimumWidth: 150 }
        GridColumn { field: "PalletNumber"; header: "Pallet Number" }
    }
}
