import QtQuick
import Quorvel.Design
import Quorvel.Features.Customerlabels
import Quorvel.Pallets

WorkScreen {
    id: root

    readonly property PrintCustomerLabelsViewModel vm: page.viewModel as PrintCustomerLabelsViewModel
    readonly property int labelType: vm.SelectedLabelType?.LabelTypeID ?? 0
    /// Beside the form, so that it is no wider than can be read at a glance.
    readonly property real margin: Math.max(6, (width - 800) / 2)

    choices: CoolstorePickers {
        choice: root.vm.Header
        groupMember: "MaterialGroupCode"

        PrinterGroupPicker {
            automationId: "cmbVireloPrinterGroup"
            choice: root.vm.VireloPrinterGroups
            hint: "Virelo Printer Group"
            watermark: "Select Virelo Printer Group"
        }
    }

    Halves {
        id: halves

        equal: false
        padding: [root.margin, 6]

        ScrollColumn {
            StackBox.expand: true

            SectionPanel {
                StackBox.expand: true
                bodyPadding: 10
                bodySpacing: 16
                title: "LABEL TYPE"

                LabelChoiceRow {
                    automationId: "cmbLabelType"
                    caption: "Label Type: "
                    displayMember: "Type"
                    items: root.vm.LabelTypes
                    selectedItem: root.vm.SelectedLabelType
                    watermark: "Select Label Type"
                    onChosen: item => root.vm.SelectedLabelType = item
                }
                LidlLabelPanel {
                    id: lidl

                    visible: root.labelType === PrintCustomerLabelsViewModel.LIDL
                    vm: root.vm
                }
                KoreanLabelPanel {
                    visible: root.labelType === PrintCustomerLabelsViewModel.Korean
                    vm: root.vm
                }
                IndianLabelPanel {
                    visible: root.labelType === PrintCustomerLabelsViewModel.Indian
                    vm: root.vm
                }
                KoreanFacilityLabelPanel {
                    visible: root.labelType === PrintCustomerLabelsViewModel.KoreanFacility
                    vm: root.vm
                }
            }
        }
        SectionPanel {
            StackBox.preferredWidth: halves.isLying ? 310 : halves.width - 2 * root.margin
            active: root.vm.IsLabelOptionsEnabled
            bodyPadding: 10
            title: "PRINTING OPTIONS"

            StarGrid {
                columns: "120,*,*"

                CaptionLabel { text: "Label Quantity" }
                NumberField {
                    StarGrid.column: 1
                    automationId: "txtLabelQty"
                    isOptional: true
                    number: root.vm.LabelQty || undefined
                    onEdited: root.vm.LabelQty = number ?? 0
                }
                AppButton {
                    StarGrid.column: 2
                    automationId: "btnPrint"
                    enabled: (root.vm.LabelQty !== 0 || lidl.hasTypedPallet) && root.vm.IsNotBusy
                    look: Theme.standardButtonStyle
                    text: "Print"
                    onClicked: root.vm.Print()
                }
            }
        }
    }
}
