import QtQuick
import Quorvel.Design
import Quorvel.Features.Conditioncheck
import Quorvel.Pallets

/// What the sample of the selected line showed.
ScrollColumn {
    id: column

    required property ConditionCheckViewModel vm
    readonly property SampleChoices sample: vm.Sample

    SectionPanel {
        active: column.vm.IsLineOpen
        automationId: "containerNotes"
        collapse: SectionPanel.Free
        enabled: isActive
        expanded: false
        title: "Notes"

        TextArea {
            automationId: "notesEditor"
            text: column.vm.Notes
            onEdited: column.vm.Notes = text
        }
    }
    SectionPanel {
        id: options

        StackBox.expand: true
        active: column.vm.IsLineOpen
        automationId: "containerDefectOptions"
        extras: CheckedLineLabel { section: options; vm: column.vm }
        title: "Defect Options"

        Halves {
            FormGrid {
                CaptionLabel { text: "Sample Size" }
                ComboSelect {
                    automationId: "cmbSampleSize"
                    displayMember: "Description"
                    items: column.sample.FilteredSampleSizes
                    selectedItem: column.sample.SampleSizeFilter
                    watermark: "Select Sample Size"
                    onEdited: column.sample.SampleSizeFilter = selectedItem
                }
                CaptionLabel { text: "Manual Qty" }
                NumberField {
                    automationId: "txtLessThanTwoHundred"
                    enabled: column.vm.LessThanTwoHundredEnabled
                    maximumLength: 3
                    number: column.vm.LessThanTwoHundred
                    onEdited: column.vm.LessThanTwoHundred = number
                }
                CaptionLabel { text: "Defect Groups" }
                ComboSelect {
                    automationId: "cmbDefectGroup"
                    displayMember: "Description"
                    items: column.sample.FilteredDefectGroups
                    selectedItem: column.sample.DefectGroupFilter
                    watermark: "Select Defect Group"
                    onEdited: column.sample.DefectGroupFilter = selectedItem
                }
                CaptionLabel { text: "Defect" }
                ComboSelect {
                    automationId: "cmbDefect"
                    displayMember: "Description"
                    items: column.sample.FilteredDefects
                    selectedItem: column.sample.DefectFilter
                    watermark: "Select Defect"
                    onEdited: column.sample.DefectFilter = selectedItem
                }
                CaptionLabel { text: "Defect Count" }
                DefectSteps { tally: column.vm.Defects }
            }
            DefectList { StackBox.expand: true; tally: column.vm.Defects }
        }
    }
}
