import QtQuick
import Quorvel.Design
import Quorvel.Features.Radidar

WorkScreen {
    id: root

    readonly property ScanInViewModel vm: page.viewModel as ScanInViewModel

    commands: [{ Description: "Print Labels", action: () => root.vm.OnPrintLabels() }]

    PanelColumns {
        StackBox.expand: true
        // The bin that sleeves go to is named also while its panel is out of sight.
        titles: [root.vm.OpenBin || "Bin", "Sleeve"]
        working: root.vm.SleeveMaterial !== "" ? 1 : 0

        SectionPanel {
            title: "Current Bin"

            ScrollColumn {
                StackBox.expand: true

                RadidarEntry {
                    automationId: "txtBin"
                    caption: "Bin Number:"
                    numberLength: 8
                    text: root.vm.BinNumber
                    onCompleted: text => root.vm.OnBinEntered(text)
                    onEdited: text => root.vm.BinNumber = text
                }
                RadidarValue { automationId: "txtBinMaterial"; caption: "Material:"; text: root.vm.BinMaterial }
                RadidarValue {
                    automationId: "txtBinReceiptDate"
                    caption: "Receipt Date:"
                    text: Dates.show(root.vm.BinReceiptDate)
                }
                RadidarValue {
                    automationId: "txtBinHarvestDate"
                    caption: "Harvest Date:"
                    text: Dates.show(root.vm.BinHarvestDate)
                }
                RadidarValue { automationId: "txtBinRegion"; caption: "Region:"; text: root.vm.BinRegion }
                RadidarValue {
                    automationId: "txtRadidarDestination"
                    caption: "Radidar Destination:"
                    text: root.vm.RadidarDestination
                }
                RadidarLine {
                    StackBox.preferredHeight: 150
                    caption: "Kpins:"

                    KpinSummary { StackBox.expand: true; rows: root.vm.KPins }
                }
            }
        }
        SectionPanel {
            StarGrid.column: 1
            title: "Current Sleeve"

            ScrollColumn {
                StackBox.expand: true

                RadidarEntry {
                    automationId: "txtSleeve"
                    caption: "Sleeve Number:"
                    numberLength: 10
                    text: root.vm.SleeveNumber
                    onCompleted: text => root.vm.OnSleeveEntered(text)
                    onEdited: text => root.vm.SleeveNumber = text
                }
                RadidarValue { automationId: "txtSleeveMaterial"; caption: "Material:"; text: root.vm.SleeveMaterial }
                RadidarValue {
                    automationId: "txtSleeveHarvestDate"
                    caption: "Harvest Date:"
                    text: Dates.show(root.vm.SleeveHarvestDate, "dd MMM yyyy")
                }
                RadidarValue {
                    automationId: "txtSleevePackDate"
                    caption: "Pack Date:"
                    text: Dates.show(root.vm.SleevePackDate, "dd MMM yyyy")
                }
                StackBox {
                    orientation: Qt.Horizontal

                    StackBox {
                        StackBox.align: Qt.AlignVCenter
                        StackBox.expand: true
                        padding: [10, 0]
                        visible: root.vm.IsProgressBarVisible

                        SegmentedProgress {
                            implicitHeight: 16
                            progress: root.vm.ScanInProgress
                            segments: root.vm.MaxSleeveCount
                        }
                        CaptionLabel {
                            automationId: "lblProgress"
                            horizontalAlignment: Text.AlignHCenter
                            text: root.vm.ProgressText
                        }
                    }
                    RadidarCount {
                        StackBox.expand: !root.vm.IsProgressBarVisible
                        StackBox.preferredWidth: 120
                        automationId: "lblSleeveCount"
                        caption: "Sleeve count:"
                        value: root.vm.SleeveCount
                    }
                }
            }
        }
    }
    ActionBar {
        AppButton {
            automationId: "btnNewBin"
            look: Theme.secondButtonStyle
            text: "  New Bin  "
            onClicked: root.vm.OnNewBin()
        }
        AppButton {
            automationId: "btnPrintCard"
            look: Theme.standardButtonStyle
            text: "  Print Bin Card  "
            onClicked: root.vm.OnPrintCard()
        }
    }
}
