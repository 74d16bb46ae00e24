import QtQuick
import Quorvel.Design
import Quorvel.Features.Validation

/// A pack, a pallet card, and whether they belong together.
StackBox {
    id: panel

    required property PalletValidatorViewModel vm
    /// On a handheld on its side the verdict and its tiles share one row, so that it shows without scrolling.
    readonly property bool isLow: Window.height < Theme.lowHeight

    ScrollColumn {
        StackBox.expand: true

        SectionPanel {
            collapse: SectionPanel.Free
            extras: PalletFullness { count: panel.vm.DestPalletPacksCount; image: panel.vm.DestPalletPackStatusImage }
            hasIcon: false
            title: "Pallet Check"

            StarGrid {
                columns: "130,*"

                CaptionLabel { text: "Pack Number" }
                EntryField {
                    StarGrid.column: 1
                    automationId: "txtPackNumber"
                    numberLength: 14
                    numericKeyboard: true
                    text: panel.vm.PackNumber
                    onCompleted: text => panel.vm.OnPack_Completed(text)
                    onEdited: panel.vm.PackNumber = text
                }
                CaptionLabel { StarGrid.row: 1; text: "Packs Pallet No." }
                EntryField {
                    StarGrid.column: 1
                    StarGrid.row: 1
                    automationId: "txtPackPalletNumber"
                    readOnly: true
                    text: panel.vm.PackPalletNumber
                }
            }
        }
        SectionPanel {
            StackBox.expand: expanded
            collapse: SectionPanel.Free
            hasIcon: false
            title: "Pallet Card"

            StarGrid {
                columns: "130,*"

                CaptionLabel { text: "Pallet Number" }
                EntryField {
                    StarGrid.column: 1
                    automationId: "txtDestPalletNumber"
                    numberLength: 8
                    numericKeyboard: true
                    text: panel.vm.DestPalletNumber
                    onCompleted: text => panel.vm.OnDestPallet_Completed(text)
                    onEdited: panel.vm.DestPalletNumber = text
                }
            }
            StarGrid {
                columns: panel.isLow ? "*,*,*" : "*,*"
                rows: panel.isLow ? "76" : "120,120"

                RoundBox {
                    StarGrid.rowSpan: panel.isLow ? 1 : 2
                    borderColor: Theme.line
                    borderWidth: 1
                    color: panel.vm.ImageBackColor
                    radius: 6

                    JexIcon {
                        automationId: "imgResult"
                        iconSource: panel.vm.ImageResult
                        size: panel.isLow ? 52 : 120
                    }
                }
                InfoTile {
                    StarGrid.column: 1
                    backColor: "gold"
                    caption: "Carded"
                    value: panel.vm.DestPalletCarded
                    valueSize: Theme.largeSize
                }
                InfoTile {
                    StarGrid.column: panel.isLow ? 2 : 1
                    StarGrid.row: panel.isLow ? 0 : 1
                    backColor: "tan"
                    caption: "Owned By"
                    value: panel.vm.DestPalletOwnedBy
                    valueSize: panel.isLow ? Theme.subtitleSize : Theme.largeSize
                }
            }
        }
    }
    ActionBar {
        padding: 0
        visible: panel.vm.IsPackhouse

        AppButton {
            automationId: "btnTransferAndKeep"
            enabled: panel.vm.IsEnabledTransferAndKeep
            look: Theme.secondButtonStyle
            text: "Transfer and Keep"
            onClicked: panel.vm.OnTransfer_and_Keep()
        }
        AppButton {
            automationId: "btnTransferToCoolstore"
            look: Theme.standardButtonStyle
            text: "Transfer to Coolstore"
            onClicked: panel.vm.OnTransfer_to_Coolstore()
        }
    }
}
