import QtQuick
import Quorvel.Design
import Quorvel.Features.Conditioncheck
import Quorvel.Pallets

/// Who checks and for which order, the pallet, and its grower lines.
ScrollColumn {
    id: column

    required property ConditionCheckViewModel vm

    /// A masked entry keeps the focus after Return, which the page wants back for what comes next.
    signal pinEntered

    SectionPanel {
        automationId: "containerReference"
        title: "OPTIONS"

        StarGrid {
            columns: "auto,*,84,48"

            CaptionLabel { text: "Reference" }
            EntryField {
                StarGrid.column: 1
                automationId: "txtReference"
                keptLength: 6
                numericKeyboard: true
                text: column.vm.Reference
                onEdited: column.vm.Reference = text
            }
            CaptionLabel { StarGrid.row: 1; text: "QC Pin" }
            EntryField {
                StarGrid.column: 1
                StarGrid.row: 1
                automationId: "txtQCPin"
                isPassword: true
                numericKeyboard: true
                text: column.vm.QCPin
                onCompleted: {
                    column.pinEntered();
                    column.vm.ValidateQCPin();
                }
                onEdited: column.vm.QCPin = text
            }
            CaptionLabel { StarGrid.column: 2; StarGrid.columnSpan: 2; StarGrid.row: 1; text: column.vm.QCName }
            CaptionLabel { StarGrid.row: 2; text: "Order" }
            EntryField {
                StarGrid.column: 1
                StarGrid.row: 2
                automationId: "txtOrderCode"
                placeholder: "Enter Order"
                text: column.vm.Orders.SelectedOrderCode
                upperCase: true
                onCompleted: column.vm.Orders.ProcessOrderEnteredCommand()
                onEdited: column.vm.Orders.SelectedOrderCode = text
            }
            ComboSelect {
                StarGrid.column: 2
                StarGrid.row: 2
                automationId: "cmbMarketHold"
                displayMember: "Code"
                items: column.vm.MarketHoldCollection
                selectedItem: column.vm.SelectedMarketHold
                onEdited: column.vm.MarketHold_SelectionChangeCommand(selectedItem)
            }
            RoundBox {
                StarGrid.column: 3
                StarGrid.row: 2
                borderColor: Theme.primaryBackColor
                borderWidth: 2
                color: "white"
                radius: 3

                IconButton {
                    automationId: "btnGetOrder"
                    enabled: column.vm.IsNotBusy
                    iconSource: "data_find"
                    ink: undefined
                    size: 30
                    onClicked: column.vm.Orders.ProcessGetOrdersCommand()
                }
            }
        }
    }
    Halves {
        SectionPanel {
            id: details

            active: column.vm.IsPalletEnabled
            automationId: "containerPallet"
            extras: CaptionLabel { bold: true; text: column.vm.SourceDryMatter; textColor: details.headerInk }
            title: "PALLET DETAILS"

            CheckPalletEntry {
                automationId: "txtPallet"
                holdsId: "btnSourceHold"
                material: column.vm.Material
                number: column.vm.PalletNumber
                onCompleted: text => column.vm.PalletNumber_CompletedCommand(text)
                onEdited: text => column.vm.PalletNumber = text
                onHoldsRequested: column.vm.SourcePallet_HoldCommand()
            }
            StarGrid {
                columns: "*,*"

                InfoTile {
                    backColor: "gold"
                    caption: "Pack ISO"
                    value: column.vm.PackISO
                    valueHeight: 36
                    valueSize: 26
                }
                InfoTile {
                    StarGrid.column: 1
                    backColor: "palegreen"
                    caption: "OK Until ISO"
                    value: column.vm.OkUntilISO
                    valueSize: 26
                }
            }
        }
        CheckedLinesGrid {
            StackBox.expand: true
            color: column.vm.IsPalletEnabled ? Theme.activeSectionFill : Theme.restingSectionFill
            objectName: "gridPalletGrowerLines"
            rows: column.vm.SourceGrowerLines
            selectedItem: column.vm.SelectedPalletGrowerLine
            onSelected: row => column.vm.SourceGrowerLineSelected(row)
        }
    }
}
