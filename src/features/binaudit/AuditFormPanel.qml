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

        FormGrid {
            CaptionLabel { text: "Bin Lot" }
            NumberField {
                automationId: "txtYard"
                maximumLength: 4
                number: panel.vm.Yard
                onEdited: panel.vm.Yard = number
            }
            CaptionLabel { text: "Pick Date" }
            DateField {
                automationId: "dtpTipDate"
                date: panel.vm.PickDate
                format: "d MMMM, yyyy"
                onEdited: if (!Dates.isNone(date)) panel.vm.PickDate = date
            }
            CaptionLabel { text: "Tally" }
            NumberField {
                automationId: "txtTally"
                enabled: false
                number: panel.vm.Tally
            }
            CaptionLabel { text: "Actual" }
            NumberField {
                automationId: "txtActual"
                number: panel.vm.Actual
                onEdited: panel.vm.Actual = number
            }
            CaptionLabel { text: "Temperature" }
            EntryField {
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
