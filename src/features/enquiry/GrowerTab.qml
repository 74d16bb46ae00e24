import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Enquiry
import Quorvel.Pallets
import Quorvel.Settings

/// The growers whose fruit is on the pallet, and what holds for the chosen one.
ScrollColumn {
    id: tab

    required property EnquiryViewModel vm
    readonly property bool isWide: Settings.PalletEnquiryLandscapeView

    padding: 10

    DataGrid {
        StackBox.preferredHeight: Math.min(300, headerHeight + rowHeight * tab.vm.Lines.count + 6)
        objectName: "grdAllGrowerLines"
        frozenColumns: 1
        headerHeight: Theme.gridHeaderHeight
        rows: tab.vm.Lines
        selectedItem: tab.vm.SelectedLine
        selectionMode: DataGrid.Single
        sortable: true
        visible: tab.vm.Lines.count > 0
        onSelected: row => tab.vm.SelectedLine = row

        GridColumn { header: AppResources.Grower; field: "Grower"; minimumWidth: 100 }
        GridColumn { header: AppResources.Packrun; field: "Packrun"; minimumWidth: 100; sizer: GridColumn.Fill }
        GridColumn { header: AppResources.MA; field: "MaturityArea" }
        GridColumn { header: "Dry Matter"; field: "DryMatter"; minimumWidth: 100; hidden: !tab.isWide }
        GridColumn { header: "Store Char"; field: "StoringCharacteristic"; minimumWidth: 100; hidden: !tab.isWide }
        GridColumn { header: "Mat Ind"; field: "MaturityIndicator"; minimumWidth: 100; hidden: !tab.isWide }
        GridColumn { header: "OK Until ISO"; field: "OKUntilDate"; minimumWidth: 120; hidden: !tab.isWide }
        GridColumn { header: "LOP"; field: "LOPriority"; minimumWidth: 100; hidden: !tab.isWide }
        GridColumn { header: "Pack Date"; field: "PackDate"; minimumWidth: 120 }
        GridColumn { header: "Fruit Weights"; field: "FruitWeight"; minimumWidth: 100; hidden: tab.vm.Pallet.IsPallet }
        GridColumn { header: AppResources.LPacks; field: "Packs"; minimumWidth: 100; hidden: !tab.vm.Pallet.IsPallet }
        GridColumn { header: "Fruit"; field: "Fruit"; hidden: !tab.vm.Pallet.IsPallet }
    }
    IndicatorControl {
        context: tab.vm.SelectedLine
        objectName: "ctrlGrowerIndicator"
        showEPHolds: tab.isWide
        showHolds: !showEPHolds
        visible: tab.vm.Lines.count > 0
    }
}
