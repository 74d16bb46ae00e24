import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Binreceipt

/// The bins of the docket, the newest in sight. Of a central one those are green that have come. A swipe removes one.
DataGrid {
    id: root

    required property BinReceiptWork vm
    readonly property bool isTickedOff: vm.IsCentral || vm.Scanned.BinValidatedCount < vm.Scanned.BinCount

    followsLast: !vm.IsCentral
    frozenColumns: 1
    objectName: "gridBins"
    rowStyle: isTickedOff ? bin => (bin.ToBeProcessed ? "palegreen" : undefined) : undefined
    rows: vm.Scanned.Bins
    sizer: GridColumn.Star
    swipeActions: SwipeAction {
        icon: "delete.png"
        text: AppResources.Delete
        onTriggered: row => root.vm.OnBinDeleteCommand(row)
    }

    GridColumn { field: "BinNumber"; header: AppResources.Bin_No; minimumWidth: 120 }
    GridColumn { field: "BinType"; header: AppResources.Bin_Type; minimumWidth: 90 }
    GridColumn { field: "PickGang"; header: AppResources.Pick_Gang; minimumWidth: 90 }
}
