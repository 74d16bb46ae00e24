import QtQuick
import Quorvel.Design
import Quorvel.Features.Radidar

WorkScreen {
    id: root

    readonly property PrintingViewModel vm: page.viewModel as PrintingViewModel

    // On the bar's own green the chosen option would look like the empty one.
    choices: RoundBox {
        color: Theme.page
        padding: [12, 2]
        radius: Theme.radius

        StackBox {
            orientation: Qt.Horizontal
            spacing: 30

            OptionButton {
                automationId: "chkPrint"
                checked: root.vm.PrintIsChecked
                text: "Print"
                onEdited: root.vm.PrintIsChecked = checked
            }
            OptionButton {
                automationId: "chkReprint"
                checked: root.vm.ReprintIsChecked
                text: "Reprint"
                onEdited: root.vm.ReprintIsChecked = checked
            }
        }
    }

    Connections {
        function onReprintScanned() {
            if (!sections.showsBoth)
                root.vm.ReprintIsChecked = true;
        }
        target: root.vm
    }
    StackBox {
        id: sections

        // A narrow display has room for the chosen one only.
        readonly property bool showsBoth: root.width >= 680

        StackBox.expand: true
        equal: true
        orientation: Qt.Horizontal
        padding: 6

        SectionPanel {
            active: root.vm.PrintIsChecked
            title: "PRINT"
            visible: sections.showsBoth || isActive

            RadidarLine {
                caption: "Material:"

                ComboSelect {
                    StackBox.expand: true
                    automationId: "cboMaterial"
                    displayMember: "Description"
                    isEditable: true
                    items: root.vm.Materials
                    selectedItem: root.vm.SelectedMaterial
                    watermark: "Select Material"
                    onEdited: root.vm.SelectedMaterial = selectedItem
                }
            }
            RadidarLine {
                caption: "Kpin:"

                ComboSelect {
                    StackBox.expand: true
                    automationId: "cboKpin"
                    columns: [{ member: "AdjustedDescription", width: 0.75 * width }, { member: "RadidarDestination" }]
                    displayMember: "AdjustedDescription"
                    isEditable: true
                    items: root.vm.FilteredKpins
                    selectedItem: root.vm.SelectedKpin
                    // The orchard that the page was opened with may be none of those that the list offers.
                    watermark: root.vm.SelectedKpin?.AdjustedDescription ?? "Select Kpin"
                    onEdited: root.vm.SelectedKpin = selectedItem
                }
            }
            RadidarValue { automationId: "lblRegion"; caption: "Region:"; text: root.vm.Region }
            RadidarLine {
                caption: "Harvest Date"

                DateField {
                    StackBox.expand: true
                    automationId: "txtHarvestDate"
                    date: root.vm.HarvestDate
                    format: "dd/MMM/yyyy"
                    onEdited: root.vm.HarvestDate = Dates.dayOf(date)
                }
            }
            RadidarValue {
                automationId: "lblDestination"
                caption: "Radidar Destination:"
                text: root.vm.RadidarDestinationDescription
            }
            RadidarLine {
                caption: "No. Labels to Print"

                NumberField {
                    StackBox.expand: true
                    automationId: "txtLabelsToPrint"
                    number: root.vm.LabelsToPrint
                    onEdited: root.vm.LabelsToPrint = number
                }
                AppButton {
                    automationId: "btnPrint"
                    look: Theme.standardButtonStyle
                    text: "Print Labels"
                    onClicked: root.vm.PrintLabels()
                }
            }
        }
        SectionPanel {
            active: root.vm.ReprintIsChecked
            title: "REPRINT"
            visible: sections.showsBoth || isActive

            RadidarLine {
                caption: "Sleeve/Bin No. to Reprint"

                EntryField {
                    id: reprintEntry

                    StackBox.expand: true
                    automationId: "txtLabelsToReprint"
                    numberLength: 8
                    upperCase: true
                    onCompleted: text => root.vm.SleeveScanned(text.toUpperCase())
                }
            }
            DataGrid {
                StackBox.expand: true
                objectName: "gridSleeves"
                rowHeight: 36
                rows: root.vm.SleevesToReprint
                selectionMode: DataGrid.Single
                onLongPressed: row => root.vm.RemoveSleeve(row)

                GridColumn { alignment: Qt.AlignHCenter; field: "SleeveNumber"; header: "Sleeve/Bin Number" }
            }
            ActionBar {
                padding: 0

                AppButton {
                    automationId: "btnClear"
                    look: Theme.secondButtonStyle
                    text: "Clear"
                    onClicked: {
                        root.vm.ClearSleevesToReprint();
                        reprintEntry.clear();
                    }
                }
                AppButton {
                    automationId: "btnReprint"
                    look: Theme.standardButtonStyle
                    text: "Reprint Labels"
                    onClicked: root.vm.ReprintSleeves()
                }
            }
        }
    }
}
