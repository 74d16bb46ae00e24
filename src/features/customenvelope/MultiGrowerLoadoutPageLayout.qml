import QtQuick
import Quorvel.Design
import Quorvel.Features.Customenvelope
import Quorvel.Pallets

WorkScreen {
    id: root

    readonly property MultiGrowerLoadoutViewModel vm: page.viewModel as MultiGrowerLoadoutViewModel

    choices: [
        BarPicker {
            automationId: "cboMaterialGroup"
            displayMember: "MaterialGroupCode"
            hint: "Material Group"
            items: root.vm.MaterialGroups
            selectedItem: root.vm.SelectedMaterialGroup
            watermark: "Select Material Group"
            onChosen: item => root.vm.ChooseMaterialGroup(item)
        },
        BarPicker {
            automationId: "cboCoolstore"
            displayMember: "CodeWithDescription"
            hint: "Coolstore"
            items: root.vm.Coolstores
            selectedItem: root.vm.SelectedCoolstore
            watermark: "Select Coolstore"
            onChosen: item => root.vm.ChooseCoolstore(item)
        }
    ]

    PanelColumns {
        StackBox.expand: true
        titles: ["Envelope", "Bins"]
        working: root.vm.LoadedHeader ? 1 : 0

        CustomEnvelopePanels { vm: root.vm }
        SectionPanel {
            StarGrid.column: 1
            title: "SCANNED BINS"

            FormGrid {
                columns: "120,*"

                CaptionLabel { text: "Scan Bin" }
                EntryField {
                    automationId: "txtBinScan"
                    lineIsScan: true
                    numberLength: 8
                    placeholder: "Scan or enter bin number"
                    text: root.vm.BinScan
                    upperCase: true
                    onEdited: root.vm.BinScan = text
                }
            }
            DataGrid {
                StackBox.expand: true
                objectName: "gridBins"
                rowHeight: 50
                rows: root.vm.ScannedBins

                GridColumn { alignment: Qt.AlignHCenter; field: "BinNumber"; header: "Bin Number" }
            }
            InfoTile {
                automationId: "boxTotalScanned"
                backColor: "#f5a623"
                caption: "Total Scanned"
                value: root.vm.TotalBinsScanned
                valueHeight: 40
                valueSize: Theme.largeSize
            }
        }
    }
    ActionBar {
        AppButton { look: Theme.secondButtonStyle; text: "Cancel"; onClicked: root.vm.CancelCommand() }
        AppButton { look: Theme.standardButtonStyle; text: "Save"; onClicked: root.vm.SaveCommand() }
        AppButton { look: Theme.standardButtonStyle; text: "Commit"; onClicked: root.vm.CommitCommand() }
    }
    MultiGrowerEnvelopesPopup {
        vm: root.vm
    }
}
