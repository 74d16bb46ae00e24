import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Rollingrepack

/// What is left on the sources, and the losses of the one that is being given up.
StackBox {
    id: panel

    required property RollingRepackViewModel vm
    /// It is shown alone, and so has the entry of packs itself.
    property bool isCompact: false
    readonly property bool isLosing: vm.Step === RollingRepackViewModel.FruitLoss

    spacing: 0

    ScrollColumn {
        StackBox.expand: true
        padding: 0

        Halves {
            StackBox {
                SectionPanel {
                    active: panel.isLosing
                    automationId: "borderLosses"
                    title: "Fruit Loss"

                    DataGrid {
                        fitContent: true
                        headerHeight: 46
                        objectName: "grdLossLines"
                        rowHeight: 30
                        rowStyle: row => row.IsOkToLoss ? { background: "palevioletred", color: "white" } : undefined
                        rows: panel.vm.FruitLossPalletLines

                        GridColumn { field: "PalletNumber"; header: "Pallet Number"; sizer: GridColumn.Auto }
                        GridColumn { field: "Packrun"; header: "Grower Line"; sizer: GridColumn.Fill }
                        GridColumn {
                            alignment: Qt.AlignHCenter
                            field: "PacksToLoss"
                            header: "Packs To Loss"
                            width: 76
                        }
                        GridColumn {
                            alignment: Qt.AlignHCenter
                            field: "FruitToLoss"
                            header: " Fruit  To Loss"
                            width: 76
                        }
                    }
                }
                ScanPacksSection { entry: panel.vm.Packs; visible: panel.isCompact && panel.isLosing }
            }
            SectionPanel {
                id: losses

                StackBox.expand: true
                active: panel.isLosing
                automationId: "borderLossSetup"
                extras: SectionButton {
                    automationId: "btnShowPackInfo"
                    iconSource: "info.png"
                    section: losses
                    onClicked: panel.vm.OnShowPackInfo()
                }
                title: "Fruit Losses"

                LossChoicesSection { vm: panel.vm }
                PackTally {
                    active: panel.isLosing
                    caption: "Pack Loss:"
                    entry: panel.vm.Packs
                    gridId: "grdLossSmy"
                    lines: panel.vm.LossPalletLinesSmy
                    progress: panel.vm.ScannedPackLossProgressAsString
                    tileId: "tileLossPacks"
                }
            }
        }
    }
    ActionBar {
        enabled: panel.isLosing

        AppButton {
            automationId: "btnRemove"
            look: Theme.secondaryButtonStyle
            text: "Remove"
            onClicked: panel.vm.OnClearAllLossPacks()
        }
        AppButton {
            automationId: "btnClearPacks"
            look: Theme.secondaryButtonStyle
            text: "Clear Packs"
            onClicked: panel.vm.OnClearLossPacks()
        }
        AppButton {
            automationId: "btnSaveLosses"
            look: Theme.primaryButtonStyle
            text: "Save Losses"
            onClicked: panel.vm.OnSaveLossPacks()
        }
    }
}
