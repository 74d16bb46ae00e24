pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Core
import Quorvel.Design

/// Who put a pallet where and when, or what this device has put away lately. Takes PalletLocationHistory (a list of
/// LocationModel), ShowPalletLocationTitle and IsItemNumberHiddenInLocationPopup.
ViewModelPopup {
    id: popup

    footer: AppButton {
        automationId: "cmdSelect"
        text: AppResources.Ok
        onClicked: popup.close()
    }
    title: vm?.ShowPalletLocationTitle
    onBackPressed: close()

    DataGrid {
        id: grid

        /// Texts are smaller then, and the time stands under its date.
        readonly property bool isNarrow: width < 600

        font.pixelSize: isNarrow ? Theme.captionSize : Theme.bodySize
        objectName: "locations"
        rows: popup.vm?.PalletLocationHistory
        selectionMode: DataGrid.Single
        sortable: true
        triStateSorting: true

        GridColumn {
            field: "ItemNumber"
            header: AppResources.PalletorBin
            hidden: popup.vm?.IsItemNumberHiddenInLocationPopup
            sizer: GridColumn.Auto
        }
        GridColumn { field: "SiteCode"; header: AppResources.Coolstore; sizer: GridColumn.Auto }
        GridColumn { field: "LocationAsString"; header: AppResources.Location; sizer: GridColumn.Auto }
        GridColumn {
            field: "LocationTime"
            format: "dd/MM/yyyy HH:mm:ss"
            header: AppResources.Date_Time
            sizer: grid.isNarrow ? GridColumn.Fixed : GridColumn.Auto
            width: 80
            wrap: grid.isNarrow
        }
        GridColumn { field: "Username"; header: AppResources.Username; sizer: grid.isNarrow ? GridColumn.Auto : GridColumn.Fill }
    }
}
