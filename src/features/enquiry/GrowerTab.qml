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
    /// On a handheld the columns take no more room than their texts need.
    readonly property bool isNarrow: width < 640
    readonly property int shortText: isNarrow ? 0 : 100
    readonly property int longText: isNarrow ? 0 : 120

    padding: 10

    DataGrid {
        StackBox.preferredHeight: Math.min(300, headerHeight + rowHeight * tab.vm.Lines.count + 6)
        objectName: "grdAllGrowerLines"
        frozenColumns: 1
        headerHeight: Theme.gridHeaderHeight
        rows: tab.vm.Lines
        selectedItem: tab.vm.SelectedLine
        selectionMode: DataGrid.Single
        sizer: tab.isNarrow ? GridColumn.Auto : GridColumn.Fixed
        sortable: true
        visible: tab.vm.Lines.count > 0
        onSelected: row => tab.vm.SelectedLine = row

        GridColumn { header: AppResources.Grower; field: "Grower"; minimumWidth: tab.shortText }
        GridColumn {
            header: AppResources.Packrun
            field: "Packrun"
            minimumWidth: tab.isNarrow ? 75 : 100
            sizer: GridColumn.Fill
        }
        GridColumn { header: AppResources.MA; field: "MaturityArea" }
        GridColumn { header: "Dry Matter"; field: "DryMatter"; minimumWidth: tab.shortText; hidden: !tab.isWide }
        GridColumn {
            header: "Store Char"
            field: "StoringCharacteristic"
            minimumWidth: tab.shortText
            hidden: !tab.isWide
        }
        GridColumn { header: "Mat Ind"; field: "MaturityIndicator"; minimumWidth: tab.shortText; hidden: !tab.isWide }
        GridColumn { header: "OK Until ISO"; field: "OKUntilDate"; minimumWidth: tab.longText; hidden: !tab.isWide }
        GridColumn { header: "LOP"; field: "LOPriority"; minimumWidth: tab.shortText; hidden: !tab.isWide }
        GridColumn { header: "Pack Date"; field: "PackDate"; minimumWidth: tab.longText }
        GridColumn {
            header: "Fruit Weights"
            field: "FruitWeight"
            minimumWidth: tab.shortText
            hidden: tab.vm.Pallet.IsPallet
        }
        GridColumn {
            header: AppResources.LPacks
            field: "Packs"
            minimumWidth: tab.shortText
            hidden: !tab.vm.Pallet.IsPallet
        }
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
