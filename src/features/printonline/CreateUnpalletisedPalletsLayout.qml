import QtQuick
import Quorvel.Design
import Quorvel.Features.Printonline
import Quorvel.Pallets

WorkScreen {
    id: root

    readonly property PrintOnlineViewModel vm: page.viewModel as PrintOnlineViewModel

    title: "Create Pallet Base"
    choices: PrinterGroupPicker {
        automationId: "cmbPrinterGroup"
        choice: root.vm.TarselPrinterGroups
        hint: "Tarsel Printer Group"
        watermark: "Select Printer Group"
    }

    ScrollColumn {
        StackBox.expand: true
        padding: 6

        Halves {
            StackBox {
                SectionPanel {
                    title: "DROP SELECTION"

                    GraderDropPanel {
                        choice: root.vm.Choice
                        onDropChosen: root.vm.GetActivePackJobForGraderDropAndDisplayData()
                    }
                }
                SectionPanel {
                    active: root.vm.IsDropDetailsEnabled
                    title: "DROP DETAILS"

                    StarGrid {
                        columns: root.width < 900 ? "3*,3*,3*,5*" : "*,*,*,*"
                        rows: root.width < 900 ? "76" : "104"

                        DropTile {
                            caption: "Variety"
                            ground: "lightsalmon"
                            value: root.vm.DropData.Variety
                        }
                        DropTile {
                            StarGrid.column: 1
                            caption: "Class"
                            ground: "lightgoldenrodyellow"
                            value: root.vm.DropData.FruitClass
                        }
                        FruitSizeTile {
                            StarGrid.column: 2
                            drop: root.vm.DropData
                        }
                        DropTile {
                            StarGrid.column: 3
                            caption: "Label Indicator"
                            ground: "lightgreen"
                            value: root.vm.DropData.LabellingIndicator
                        }
                    }
                }
            }
            SectionPanel {
                StackBox.expand: true
                active: root.vm.IsPalletDetailsEnabled
                title: "PALLET DETAILS"

                DropTile {
                    StackBox.expand: true
                    caption: "Pack Count"
                    ground: "lightblue"
                    value: root.vm.PackCount
                    valueSize: 80
                }
                DropTile {
                    ground: "lightgray"
                    value: root.vm.PalletData
                    valueSize: 40
                }
                ActionBar {
                    padding: 0

                    AppButton {
                        automationId: "btnCreatePallet"
                        enabled: root.vm.CanCreatePallet
                        look: Theme.standardButtonStyle
                        text: "Create Pallet"
                        onClicked: root.vm.CreateNewPallet()
                    }
                    AppButton {
                        automationId: "btnCreateBaseLabel"
                        enabled: root.vm.CanCreateBaseLabel
                        look: Theme.standardButtonStyle
                        text: "Print Base Label"
                        onClicked: root.vm.PrintPalletBaseLabel()
                    }
                }
                FormGrid {
                    CaptionLabel { text: "Pack/Pallet Scan" }
                    EntryField {
                        automationId: "txtScan"
                        keepsFocus: true
                        numberLength: 8
                        numericKeyboard: true
                        text: root.vm.PackNumber
                        onCompleted: text => root.vm.OnScan_Completed(text)
                        onEdited: root.vm.PackNumber = text
                    }
                }
            }
        }
    }
}
