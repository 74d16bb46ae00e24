import QtQuick
import Quorvel.Design
import Quorvel.Rework

/// How a loss is booked: the page's repack type, the loss codes and the reason. Stands in a section of the page.
StarGrid {
    id: choices

    required property RepackViewModel vm

    columns: "auto,3*,auto,2*"

    CaptionLabel { text: "Repack Type:" }
    RepackTypeSelect { StarGrid.column: 1; StarGrid.columnSpan: 3; vm: choices.vm }
    CaptionLabel { StarGrid.row: 1; text: "Loss Code:" }
    LossCodeSelect { StarGrid.column: 1; StarGrid.row: 1; hasTokens: false; losses: choices.vm.LossOptions }
    CaptionLabel { StarGrid.column: 2; StarGrid.row: 1; text: "Reason:" }
    LossReasonSelect { StarGrid.column: 3; StarGrid.row: 1; losses: choices.vm.LossOptions }
}
