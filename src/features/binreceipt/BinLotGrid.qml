import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Binreceipt

/// The lots of the docket. What the operator enters in it is stored at once.
DataGrid {
    id: root

    required property BinReceiptWork vm
    property string endOfAreaHeader: AppResources.End_Of_MA

    objectName: "gridBinLotSmy"
    entryCell: GridCellTextViewRendererExt {}
    rows: vm.Scanned.BinLotSmys
    sizer: GridColumn.Star

    GridColumn { alignment: Qt.AlignHCenter; field: "BinLot"; header: AppResources.Bin_Lot }
    GridColumn { alignment: Qt.AlignHCenter; field: "BinCount"; header: AppResources.Bin_Count }
    GridColumn {
        alignment: Qt.AlignHCenter
        editable: true
        field: "EndOfMA"
        header: root.endOfAreaHeader
        kind: GridColumn.Switch
        onEdited: row => root.vm.OnBinLotSmy_ValueChanged(row)
    }
    GridColumn {
        alignment: Qt.AlignHCenter
        field: "BinTemperature"
        header: AppResources.Temp
        kind: GridColumn.Entry
        onEdited: row => root.vm.OnBinLotSmy_ValueChanged(row)
    }
}
