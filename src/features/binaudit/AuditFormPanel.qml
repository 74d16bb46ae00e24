import QtQuick
import Quorvel.Design
import Quorvel.Features.Binaudit

SectionPanel {
    id: panel

    required property BinAuditViewModel vm

    active: vm.IsEnabledSecondPanel
    title: "Bin Audit Summary"

    ScrollColumn {
        StackBox.expand: true

        StarGrid {
            columns: "auto,*"

            CaptionLabel { text: "Bin Lot" }
            NumberField {
                StarGrid.column: 1
                automationId: "txtYard"
                maximumLength: 4
                number: panel.vm.Yard
                onEdited: panel.vm.Yard = number
            }
            CaptionLabel { StarGrid.row: 1; text: "Pick Date" }
            DateField {
                StarGrid.column: 1
                StarGrid.row: 1
                automationId: "dtpTipDate"
                date: panel.vm.PickDate
                onEdited: if (!Dates.isNone(date)) panel.vm.PickDate = date
            }
            CaptionLabel { StarGrid.row: 2; text: "Tally" }
            NumberField {
                StarGrid.column: 1
                StarGrid.row: 2
                automationId: "txtTally"
                enabled: false
                number: panel.vm.Tally
            }
            CaptionLabel { StarGrid.row: 3; text: "Actual" }
            NumberField {
                StarGrid.column: 1
                StarGrid.row: 3
                automationId: "txtActual"
                number: panel.vm.Actual
                onEdited: panel.vm.Actual = number
            }
            CaptionLabel { StarGrid.row: 4; text: "Temperature" }
            EntryField {
                StarGrid.column: 1
                StarGrid.row: 4
                automationId: "txtTemp"
                numericKeyboard: true
                text: panel.vm.Temp
                onEdited: panel.vm.Temp = text
            }
        }
        ActionBar {
            padding: [0, 6]

            AppButton {
                automationId: "btnCancel"
                look: Theme.secondaryButtonStyle
                text: "Cancel"
                onClicked: panel.vm.OnBinAudit_Cancelled()
            }
            AppButton {
                automationId: "btnSave"
                text: "Save"
                onClicked: panel.vm.OnBinAudit_Saved()
            }
        }
    }
}
