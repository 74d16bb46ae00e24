import QtQuick
import Quorvel.Design
import Quorvel.Features.Testpages

WorkScreen {
    id: root

    readonly property MasterdataTestViewModel vm: page.viewModel as MasterdataTestViewModel

    title: "Test"

    ScrollColumn {
        StackBox.expand: true
        padding: 6

        ActionBar {
            padding: 0

            AppButton { automationId: "btnGetLocations"; text: "Get Locations"; onClicked: root.vm.GetLocations() }
            AppButton {
                automationId: "btnDisplayLocations"
                text: "Display Locations"
                onClicked: root.vm.DisplayLocations()
            }
        }
        ActionBar {
            padding: 0

            AppButton { automationId: "btnGetFruitSize"; text: "Get Fruit Size"; onClicked: root.vm.GetFruitSize() }
            AppButton {
                automationId: "btnDisplayFruitSize"
                text: "Display Fruit Size"
                onClicked: root.vm.DisplayFruitSize()
            }
        }
        Striped {
            objectName: "grd"
            rows: root.vm.Rooms
            visible: !root.vm.ShowsFruitSizes

            Whole { field: "RoomID"; header: "RoomID" }
            Whole { field: "RoomCode"; header: "Room Code" }
            Whole { field: "Description"; header: "Description" }
            Whole { field: "IsBinReceiptLocation"; header: "IsBinReceiptLocation" }
            Whole { field: "ColumnMin"; header: "ColumnMin" }
            Whole { field: "ColumnMax"; header: "ColumnMax" }
            Whole { field: "ValidHeight"; header: "ValidHeight" }
            Whole { field: "StorageMethodID"; header: "StorageMethodID" }
        }
        Striped {
            objectName: "grdFruitSize"
            rows: root.vm.FruitSizes
            visible: root.vm.ShowsFruitSizes

            Whole { field: "FruitSizeID"; header: "Fruit Size ID" }
            Whole { field: "FruitSizeCode"; header: "Fruit Size Code" }
            Whole { field: "FruitSizeDescription"; header: "Description" }
            Whole { field: "FruitSizeBackColor"; header: "Back Color" }
            Whole { field: "FruitSizeForeColor"; header: "Fore Color" }
            Whole { field: "MaterialGroup"; header: "Material Group" }
        }
        AppButton { automationId: "btnCameraScan"; text: "Camera Barcode Scan"; onClicked: root.vm.CameraScan() }
        AppButton { automationId: "btnProcess"; text: "Process batched transactions" }
        CaptionLabel { automationId: "lblScan"; fontSize: Theme.mediumSize; text: root.vm.LastScan }
        AppButton { automationId: "btnDownloadAll"; text: "Download All Master Data"; onClicked: root.vm.DownloadAll() }
        AppButton { automationId: "btnPrintPallet"; text: "Print Pallet" }
    }

    component Striped: DataGrid {
        StackBox.expand: true
        StackBox.preferredHeight: 200
        headerHeight: 50
        rowColors: [Theme.dark ? "#3d3d3d" : "#f2f2f2", Theme.page]
        rowHeight: 50
        sizer: GridColumn.Star
    }
    /// Wide enough for its heading.
    component Whole: GridColumn {
        minimumWidth: 180
    }
}
