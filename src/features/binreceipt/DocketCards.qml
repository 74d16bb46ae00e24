pragma ComponentBehavior: Bound

import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Binreceipt

/// The finished dockets, of which the operator may tick several.
CardList {
    id: root

    required property BinReceiptWork vm
    /// Else only the note of a problem load.
    property bool showsAllNotes: false

    objectName: "docketsListView"
    rows: vm.Dockets
    selectedItems: vm.SelectedDockets
    selectionMode: CardList.Multiple

    onSelected: vm.SelectedDockets = selectedItems

    StarGrid {
        id: card

        property var row

        columnSpacing: 6
        columns: "auto,*,auto,auto"
        rowSpacing: 2

        StackBox {
            StarGrid.columnSpan: 4
            orientation: Qt.Horizontal

            CaptionLabel { lines: 1; text: AppResources.Docket_ }
            Value { values: card.row.DocketNumber }
            Value { format: "({0:n0} Bins)"; values: card.row.ExpectedQty }
            Value { format: "on {0:d}"; values: card.row.ReceivedDate }
        }
        CaptionLabel { StarGrid.row: 1; text: "Dest. Site:" }
        Value { StarGrid.column: 1; StarGrid.row: 1; values: card.row.MReceivingSite?.Description }
        CaptionLabel { StarGrid.row: 2; text: "Truck Co:" }
        Value { StarGrid.column: 1; StarGrid.row: 2; values: card.row.MTruckingCompany?.Description }
        CaptionLabel { StarGrid.column: 2; StarGrid.row: 1; text: "TempMin:" }
        Value { StarGrid.column: 3; StarGrid.row: 1; format: "{0} °C"; values: card.row.TempMin }
        CaptionLabel { StarGrid.column: 2; StarGrid.row: 2; text: "TempAvg:" }
        Value { StarGrid.column: 3; StarGrid.row: 2; format: "{0}°C"; values: card.row.TempAvg }
        CaptionLabel { StarGrid.column: 2; StarGrid.row: 3; text: "TempMax:" }
        Value { StarGrid.column: 3; StarGrid.row: 3; format: "{0}°C"; values: card.row.TempMax }
        CaptionLabel { StarGrid.row: 3; text: "Notes:" }
        Value {
            StarGrid.column: 1
            StarGrid.row: 3
            values: root.showsAllNotes ? card.row.AllNotes : card.row.ProblemLoadNote
        }
    }

    component Value: BoundText {
        bold: true
    }
}
