pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Pallets

/// The four buttons that count a defect.
StarGrid {
    id: steps

    required property DefectTally tally

    component Step: AppButton {
        required property int step

        automationId: `btn${step > 0 ? "Plus" : "Minus"}${Math.abs(step)}`
        look: Theme.secondButtonStyle
        text: step > 0 ? `+${step}` : `${step}`
        onClicked: steps.tally.AdjustDefectQuantity(step)
    }

    columns: "*,*,*,*"
    enabled: tally.ChosenDefect !== undefined || tally.SelectedRow !== undefined

    Step { step: 1 }
    Step { StarGrid.column: 1; step: -1 }
    Step { StarGrid.column: 2; step: 5 }
    Step { StarGrid.column: 3; step: -5 }
}
