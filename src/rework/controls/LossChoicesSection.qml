import QtQuick
import Quorvel.Design
import Quorvel.Rework

/// How a loss is booked: the page's repack type, the loss codes and the reason. Stands in a section of the page.
FormGrid {
    id: choices

    required property RepackViewModel vm

    columns: "auto,3*,auto,2*"

    CaptionLabel { text: "Repack Type:" }
    RepackTypeSelect { StarGrid.columnSpan: 3; vm: choices.vm }
    CaptionLabel { text: "Loss Code:" }
    LossCodeSelect { losses: choices.vm.LossOptions }
    CaptionLabel { text: "Reason:" }
    LossReasonSelect { losses: choices.vm.LossOptions }
}
