import QtQuick
import Quorvel.Design
import Quorvel.Features.Cubing

/// The packs that top up the hi-cube's destination.
CubePackPanel {
    id: panel

    property bool hasFruitColumn: false

    clearId: "btnClearPackMove"
    linesTitle: "Grower Lines"
    saveId: "btnSavePackMove"
    onViewRequested: vm.Packs.CanShowScannedPackPopup = vm.PackScanned > 0

    DataGrid {
        StackBox.expand: true
        objectName: "grdGrowerLines"
        resizableColumns: true
        rowHeight: 30
        rows: (panel.vm as DiZideDeCubeViewModel).DestLinesGroupBy
        selectionMode: DataGrid.Single
        sizer: GridColumn.Star
        sortable: true

        GridColumn { field: "Packrun"; header: "Packrun" }
        GridColumn { field: "Packs"; header: "Packs" }
        GridColumn { field: "Fruit"; header: "Fruit"; hidden: !panel.hasFruitColumn }
    }
}
