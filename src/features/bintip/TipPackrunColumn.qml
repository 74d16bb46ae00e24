import QtQuick
import Quorvel.Design
import Quorvel.Features.Bintip

ScrollColumn {
    id: column

    required property BinTipViewModel vm
    readonly property var packrun: vm.SelectedPackrun

    spacing: 4

    SectionPanel {
        automationId: "containerOptions"
        title: "OPTIONS"

        FormGrid {
            columns: "90,*"

            CaptionLabel { text: "Grader: " }
            ComboSelect {
                automationId: "cmbGrader"
                displayMember: "Description"
                items: column.vm.Graders
                selectedItem: column.vm.SelectedGrader
                watermark: "Select Grader"
                onEdited: column.vm.SelectedGrader = selectedItem
            }
            CaptionLabel { text: "Tip Date: " }
            DateField {
                automationId: "dtpTipDate"
                enabled: false // bins are tipped today
                format: "d MMMM, yyyy"
                date: column.vm.TipDate
            }
        }
    }
    SectionPanel {
        StackBox.expand: true
        active: column.vm.IsPackrunDetailsEnabled
        automationId: "containerPackrunDetails"
        title: "Packrun Details"

        FormGrid {
            columns: "90,*,50"

            CaptionLabel { text: "Packrun: " }
            ComboSelect {
                automationId: "cmbPackrun"
                columns: [
                    { member: "PackrunDescription", width: 80 },
                    { member: "GrowingSiteName", width: (listWidth - 50) * 0.6 - 80 },
                    { member: "PickDate", format: "dd/MM/yyyy hh:mm tt" }
                ]
                displayMember: "PackrunDescription"
                emptyText: 'Tap "..." for the packruns'
                items: column.vm.Packruns
                listWidth: Math.min(550, column.Window.width - 8)
                selectedItem: column.packrun
                watermark: "Select Packrun"
                onEdited: column.vm.SelectedPackrun = selectedItem
            }
            AppButton {
                StarGrid.preferredHeight: Theme.comboHeight
                automationId: "btnPackruns"
                text: "..."
                onClicked: column.vm.GetPackrunBatches()
            }
            CaptionLabel { text: "Batch: " }
            ComboSelect {
                StarGrid.columnSpan: 2
                automationId: "cmbBatch"
                displayMember: "Description"
                items: column.vm.FilteredBatches
                selectedItem: column.vm.SelectedBatch
                watermark: "Select Batch"
                onEdited: column.vm.SelectedBatch = selectedItem
            }
        }
        StarGrid {
            StackBox.expand: true
            columns: "70*,30*"
            rows: "*"

            TipTile {
                borderColor: "#afa766"
                caption: "Bin Lot"
                color: "#f9f4ce"
                value: column.packrun?.BinLot ?? ""
            }
            TipTile {
                StarGrid.column: 1
                borderColor: "gainsboro"
                caption: "Variety"
                color: "whitesmoke"
                value: column.packrun?.VarietyCode ?? ""
            }
        }
        TipTile {
            StackBox.expand: true
            borderColor: "goldenrod"
            caption: "Grower/Maturity Area"
            color: "gold"
            footnote: column.packrun?.GrowingSiteName
            value: column.packrun?.HarvestAreaDescription ?? ""
        }
        TipTile {
            StackBox.expand: true
            borderColor: "green"
            caption: "Packrun Pick Date"
            color: "lightgreen"
            value: column.packrun ? column.packrun.PickDate.format("dd/MM/yyyy") : ""
        }
    }
}
