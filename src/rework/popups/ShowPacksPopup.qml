pragma ComponentBehavior: Bound
import Quorvel.Design
import Quorvel.Pallets

/// Lists packs to look at. Takes PackPopUpTitle, CurrentPacksForPopup (Sequence, PackNumber, Packrun, IsDeleted) and,
/// where there is one, the text PackPopUpPackCount. The page binds `open`.
ViewModelPopup {
    id: popup

    footer: AppButton {
        automationId: "btnClose"
        text: "Close"
        onClicked: popup.close()
    }
    popupHeight: vm?.PopupViewMinHeight ?? 540
    popupWidth: vm?.PopupViewMinWidth ?? 600
    title: [vm?.PackPopUpTitle, vm?.PackPopUpPackCount].filter(text => !!text).join("     ")
    onBackPressed: close()

    DataGrid {
        objectName: "gridPacks"
        rows: popup.vm?.CurrentPacksForPopup
        selectionMode: DataGrid.Single

        GridColumn { field: "Sequence"; header: "Seq"; width: 60 }
        GridColumn { field: "PackNumber"; header: "Pack Number"; sizer: GridColumn.Auto }
        GridColumn { field: "Packrun"; header: "Grower line"; sizer: GridColumn.Fill }
        GridColumn { field: "IsDeleted"; header: "Deleted?"; kind: GridColumn.Switch; width: 90 }
    }
}
