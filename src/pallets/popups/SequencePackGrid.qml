import QtQuick
import Quorvel.Design

/// Packs with their place in the packrun. Takes SequencePacks, SelectedSequencePack and IsPalletNumberHiden.
DataGrid {
    id: grid

    property var vm: undefined
    property bool showsSequence: true

    multiSorting: true
    objectName: "gridPacks"
    rows: vm?.SequencePacks
    selectedItem: vm?.SelectedSequencePack
    selectionMode: DataGrid.Single
    sortable: true
    triStateSorting: true
    onSelected: vm.SelectedSequencePack = selectedItem

    GridColumn {
        field: "PalletNumber"
        header: "Pallet Number"
        hidden: grid.vm?.IsPalletNumberHiden
        sizer: GridColumn.Auto
    }
    GridColumn { field: "Sequence"; header: "Sequence"; hidden: !grid.showsSequence; sizer: GridColumn.Auto }
    GridColumn { field: "PackNumber"; header: "Pack Number"; sizer: GridColumn.Auto }
    GridColumn { field: "Packrun"; header: "Packrun"; sizer: GridColumn.Fill }
}
