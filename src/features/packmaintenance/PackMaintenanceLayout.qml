pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Rework
import Quorvel.Features.Packmaintenance

WorkScreen {
    id: root

    readonly property PackMaintenanceViewModel vm: page.viewModel as PackMaintenanceViewModel
    readonly property int option: vm.UserOptions
    readonly property bool isCreating: option === PackMaintenanceViewModel.Create

    onOptionChanged: panels.shown = panels.working
    choices: PrinterGroupPicker {
        automationId: "cmbVireloPrinterGroup"
        choice: root.vm.VireloPrinterGroups
        hint: "Virelo Printer Group "
        watermark: "Select Virelo Printer Group"
    }

    PanelColumns {
        id: panels

        StackBox.expand: true
        shares: [35, 30, 35]
        // A scan may bring another pallet while its panel is out of sight.
        titles: [root.vm.ShownPalletNumber || "Pallet", "Options", "Packs"]
        working: root.isCreating ? 1 : root.vm.IsLossPacksEnabled ? 2 : 0

        MaintainedPallets { vm: root.vm }
        SectionPanel {
            StarGrid.column: 1
            active: root.vm.IsUserSelectionEnabled
            automationId: "containerUserSelection"
            title: "OPTIONS"

            ScrollColumn {
                StackBox.expand: true
                padding: [10, 0]

                StarGrid {
                    id: options

                    readonly property int columnCount: Window.height < Theme.lowHeight && width >= 700 ? 2 : 1
                    readonly property int perColumn: Math.ceil(root.vm.Options.length / columnCount)

                    columns: columnCount > 1 ? "*,*" : "*"

                    Repeater {
                        model: root.vm.Options

                        OptionButton {
                            required property int index
                            required property string modelData

                            StarGrid.column: Math.floor(index / options.perColumn)
                            StarGrid.minimumHeight: 48
                            StarGrid.row: index % options.perColumn
                            automationId: "chk" + modelData
                            checked: root.vm.CheckedOption === modelData
                            fontSize: Theme.microSize
                            text: modelData
                            onEdited: if (checked) root.vm.ChooseOption(modelData)
                        }
                    }
                    StarGrid {
                        StarGrid.column: options.columnCount - 1
                        StarGrid.row: options.perColumn
                        columns: "auto,100"
                        enabled: root.isCreating
                        padding: [32, 0]

                        CaptionLabel { text: "Quantity" }
                        NumberField {
                            StarGrid.column: 1
                            automationId: "txtCreate"
                            number: root.vm.CreateCount
                            onEdited: root.vm.CreateCount = number
                        }
                    }
                }
            }
            MaintenanceButtons { visible: !panels.isNarrow; vm: root.vm }
        }
        MaintainedPacks { StarGrid.column: 2; vm: root.vm }
    }
    // A handheld shows one panel at a time, and Save under each of them.
    MaintenanceButtons { padding: 4; visible: panels.isNarrow; vm: root.vm }
    ScannedPackPopup { popupHeight: 350; popupWidth: 800; vm: root.vm }
    PackSelectionPopup { vm: root.vm.Selection }
}
