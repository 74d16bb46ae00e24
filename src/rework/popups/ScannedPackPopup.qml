pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// Lists the packs that were scanned. Takes:
///
///     PROPERTY(bool, CanShowScannedPackPopup)
///     LIST(Line, PackScannedCollection)
///     Q_INVOKABLE void ScannedPack_CloseCommand();  // closes it
///     Q_INVOKABLE void PackMove_ClearedCommand(const QString &packNumber);  // only with this a swipe offers "Delete"
ReworkPopup {
    id: popup

    readonly property SwipeAction deletion: SwipeAction {
        icon: "delete"
        text: "Delete"
        onTriggered: row => popup.vm.PackMove_ClearedCommand(row.PackNumber)
    }

    open: !!vm?.CanShowScannedPackPopup
    title: "Scanned Packs"
    onButtonClicked: vm.ScannedPack_CloseCommand()
    onEdited: vm.CanShowScannedPackPopup = open

    StackBox {
        CaptionLabel {
            StackBox.align: Qt.AlignRight
            text: `Number of packs scanned: ${grid.count}`
        }
        DataGrid {
            id: grid

            StackBox.expand: true
            objectName: "gridScannedPack"
            rows: popup.vm?.PackScannedCollection
            selectionMode: DataGrid.Single
            sortable: true
            swipeActions: popup.vm?.PackMove_ClearedCommand ? [popup.deletion] : []

            GridColumn { field: "SeqNo"; header: "Seq #"; width: 70 }
            GridColumn { field: "PackNumber"; header: "Pack Number"; width: 150 }
            GridColumn { field: "Packrun"; header: "Packrun"; sizer: GridColumn.Auto }
            GridColumn { field: "SourcePalletNumber"; header: "Source Pallet"; sizer: GridColumn.Fill }
        }
    }
}
