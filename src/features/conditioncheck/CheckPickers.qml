import QtQuick
import Quorvel.Design
import Quorvel.Features.Conditioncheck
import Quorvel.Pallets

/// The five choices of the title bar; in two lines where one is too short to read them.
StarGrid {
    id: pickers

    required property ConditionCheckViewModel vm
    readonly property SampleChoices sample: vm.Sample
    readonly property bool isOneLine: Window.width >= 700

    StackBox.expand: true
    columns: isOneLine ? "2*,3*" : "*"
    rowSpacing: isOneLine ? 0 : 4

    CoolstorePickers { choice: pickers.vm.Header }
    StackBox {
        StarGrid.column: pickers.isOneLine ? 1 : 0
        StarGrid.row: pickers.isOneLine ? 0 : 1
        orientation: Qt.Horizontal

        BarPicker {
            automationId: "cboSampleTeam"
            displayMember: "TeamName"
            hint: "Sample Team"
            items: pickers.sample.SampleTeams
            selectedItem: pickers.sample.SelectedSampleTeam
            watermark: "Select Sample Team"
            onChosen: item => pickers.sample.SelectedSampleTeam = item
        }
        BarPicker {
            automationId: "cboSampleTypeGroup"
            displayMember: "SampleTypeGroupName"
            hint: "Sample Group"
            items: pickers.sample.SampleTypeGroups
            selectedItem: pickers.sample.SampleTypeGroupFilter
            watermark: "Select Sample Group"
            onChosen: item => pickers.sample.SampleTypeGroupFilter = item
        }
        BarPicker {
            automationId: "cboSampleType"
            hint: "Sample Type"
            items: pickers.sample.FilteredSampleTypes
            selectedItem: pickers.sample.SampleTypeFilter
            watermark: "Select Sample Type"
            onChosen: item => pickers.sample.SampleTypeFilter = item
        }
    }
}
