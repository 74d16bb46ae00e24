pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Packtransfer

/// The labels of the new packs, their scans, the line's loss, and what is done with them.
StackBox {
    id: panel

    required property PackTransferViewModel vm
    /// Without the destination beside it, the panel names it.
    property bool isAlone

    component MoreLabels: AppButton {
        required property string step

        automationId: `btnAdd${step}`
        look: Theme.secondButtonStyle
        releasesFocus: true
        text: step === "All" ? step : `+${step}`
        onClicked: panel.vm.OnAddLabelsToPrint(step)
    }
    component Action: AppButton {
        look: Theme.secondaryButtonStyle
        releasesFocus: true
    }

    spacing: 0

    ScrollColumn {
        StackBox.expand: true
        padding: 0

        Halves {
            SectionPanel {
                active: panel.vm.IsScanPacksEnabled
                automationId: "borderLabels"
                title: "Labels to print"

                StarGrid {
                    columns: "*,*,1.3*,1.3*"

                    MoreLabels { step: "1" }
                    MoreLabels { StarGrid.column: 1; step: "5" }
                    MoreLabels { StarGrid.row: 1; step: "10" }
                    MoreLabels { StarGrid.column: 1; StarGrid.row: 1; step: "All" }
                    CaptionLabel { StarGrid.column: 2; horizontalAlignment: Text.AlignRight; text: "Labels Qty:" }
                    NumberField {
                        StarGrid.column: 3
                        automationId: "txtLabelQtyToPrint"
                        number: panel.vm.LabelQtyToPrint
                        onEdited: panel.vm.LabelQtyToPrint = number
                    }
                    AppButton {
                        StarGrid.column: 2
                        StarGrid.columnSpan: 2
                        StarGrid.row: 1
                        automationId: "btnPrintLabels"
                        iconSource: "printer.png"
                        look: Theme.secondSFButtonStyle
                        releasesFocus: true
                        text: "Print labels"
                        onClicked: panel.vm.OnPrintLabels()
                    }
                    PackTransferFigure {
                        StarGrid.columnSpan: 2
                        StarGrid.row: 2
                        caption: "Max Dest. Packs"
                        color: "#ede6ba"
                        note: panel.vm.DestPallet_GrowerLineMaxFruit
                        value: Numbers.show(panel.vm.DestPallet_GrowerLineMaxPacks)
                    }
                    PackTransferFigure {
                        StarGrid.column: 2
                        StarGrid.row: 2
                        caption: "Printed"
                        color: "lightskyblue"
                        value: panel.vm.DestinationPalletHeader_PrintedLabels
                    }
                    PackTransferFigure {
                        StarGrid.column: 3
                        StarGrid.row: 2
                        caption: "Scanned"
                        color: "lightgreen"
                        value: panel.vm.DestinationPalletHeader_ScannedLabels
                    }
                }
            }
            StackBox {
                StackBox.expand: true

                ScanPacksSection {
                    id: scans

                    active: panel.vm.IsScanPacksEnabled
                    automationId: "borderScanPacks"
                    entry: panel.vm.Packs
                    keepsFocus: true
                    palletNumber: panel.isAlone ? panel.vm.NewPalletNumber : ""
                    extras: RoundBox {
                        color: Theme.page
                        enabled: scans.isActive
                        padding: [6, 0]
                        radius: 6
                        visible: panel.vm.IsOrvanesUser

                        StackBox {
                            orientation: Qt.Horizontal
                            spacing: 2

                            CaptionLabel { text: "[Pack range" }
                            ToggleSwitch {
                                automationId: "swPackTransfers_OrvanesPackRange"
                                checked: panel.vm.PackTransfers_OrvanesPackRange
                                onEdited: panel.vm.PackTransfers_OrvanesPackRange = checked
                            }
                            CaptionLabel { text: "]" }
                        }
                    }
                    title: panel.vm.IsReconcileMode ? "Scan source Packs (reconcile)" : "Scan Packs"
                }
                SectionPanel {
                    StackBox.expand: true
                    active: panel.vm.IsFruitLossEnabled && !panel.vm.IsSaveUnfinished
                    automationId: "borderLossSetup"
                    title: "Fruit Losses"

                    FormGrid {
                        columns: "auto,3*,auto,2*"

                        CaptionLabel { text: "Loss Code:" }
                        LossCodeSelect { losses: panel.vm.LossOptions }
                        CaptionLabel { text: "Reason:" }
                        LossReasonSelect { enabled: true; losses: panel.vm.LossOptions }
                        CaptionLabel { text: "Repack Type:" }
                        RepackTypeSelect { StarGrid.columnSpan: 3; vm: panel.vm }
                        CaptionLabel {
                            text: "Transfer reason:"
                            visible: panel.vm.IsPackTransferReasonRequired
                        }
                        ComboSelect {
                            StarGrid.columnSpan: 3
                            automationId: "cboPackTransferReason"
                            displayMember: "Description"
                            items: panel.vm.PackTransferReasons
                            listWidth: 300
                            selectedItem: panel.vm.SelectedPackTransferReason
                            visible: panel.vm.IsPackTransferReasonRequired
                            watermark: "Select transfer reason"
                            onEdited: panel.vm.SelectedPackTransferReason = selectedItem
                        }
                        CaptionLabel { text: "Fruit on Src:" }
                        CaptionLabel {
                            bold: true
                            text: panel.vm.FruitPiecesOnSource
                        }
                        CaptionLabel { text: "Fruit Loss:" }
                        EntryField {
                            automationId: "txt_FruitLoss_FruitPieces"
                            numericKeyboard: true
                            text: panel.vm.FruitLoss_AsString
                            onEdited: panel.vm.OnFruitLossEdited(text)
                        }
                    }
                }
            }
        }
    }
    StackBox {
        padding: [6, 6, 6, 0]
        visible: panel.vm.FruitWithoutPacks !== ""

        JexLabel {
            labelType: ControlType.JexLabelType.ErrorLabel
            text: panel.vm.FruitWithoutPacks
        }
    }
    ActionBar {
        equal: Theme.isCramped // else "Save" would have no room
        padding: [0, 6]
        spacing: 6

        Action {
            automationId: "btnRemove"
            enabled: panel.vm.IsRemoveEnabled
            text: "Remove"
            onClicked: panel.vm.OnClearAllPacks()
        }
        Action {
            automationId: "btnClearPacks"
            enabled: panel.vm.IsClearPacksEnabled
            text: "Clear Packs"
            onClicked: panel.vm.OnClearPacks()
        }
        Action {
            automationId: "btnReconcile"
            enabled: panel.vm.IsReconcileEnabled
            text: "Reconcile"
            onClicked: panel.vm.OnReconcile()
        }
        Action {
            StackBox.expand: panel.width >= 400 // beside two panels it would be what gives way
            automationId: "btnSaveLosses"
            enabled: panel.vm.IsSaveEnabled
            look: Theme.primaryButtonStyle
            text: "Save"
            onClicked: panel.vm.OnSavePacks()
        }
    }
}
