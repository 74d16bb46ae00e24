import QtQuick
import Quorvel.Design
import Quorvel.Features.Partner

/// The docket on which pallets go back to a coolstore.
SectionPanel {
    id: panel

    required property ReceiptTransferViewModel vm
    readonly property bool isWide: width >= 560 && !halves.isLying

    title: "Returns"

    Halves {
        id: halves

        StarGrid {
            columns: panel.isWide ? "70*,30*" : "*"

            StackBox {
                PartnerField {
                    caption: "Produce"

                    PartnerSelect {
                        automationId: "cboProduce"
                        items: panel.vm.Produces
                        selectedItem: panel.vm.SelectedProduce
                        watermark: "Select Produce"
                        onEdited: panel.vm.SelectedProduce = selectedItem
                    }
                }
                PartnerField {
                    caption: "Docket Number"

                    CaptionLabel { fontSize: Theme.microSize; text: "5DRY" }
                    PartnerEntry {
                        automationId: "txtDocketNumber"
                        numericKeyboard: false
                        submits: next
                        text: panel.vm.DocketNumber
                        onCompleted: panel.vm.GetBrenmoNextFreeValidDocketNumber()
                        onEdited: panel.vm.DocketNumber = text
                    }
                    AppButton {
                        id: next

                        StackBox.preferredHeight: Theme.comboHeight
                        StackBox.preferredWidth: Theme.touchHeight
                        automationId: "NextDocketNumber"
                        fontSize: Theme.mediumSize
                        text: "+"
                        onClicked: panel.vm.GetBrenmoNextFreeValidDocketNumber(true)
                    }
                }
                PartnerField {
                    caption: "Coolstore"

                    PartnerSelect {
                        automationId: "cboCoolstore"
                        items: panel.vm.Coolstores
                        selectedItem: panel.vm.SelectedCoolstore
                        watermark: "Select Coolstore"
                        onEdited: panel.vm.SelectedCoolstore = selectedItem
                    }
                }
                PartnerField {
                    caption: "Truck Number"

                    PartnerEntry {
                        automationId: "txtTruckNumber"
                        longestScan: 6
                        text: panel.vm.TruckNumber
                        onEdited: panel.vm.TruckNumber = text
                    }
                }
            }
            InfoTile {
                StarGrid.column: panel.isWide ? 1 : 0
                StarGrid.row: panel.isWide ? 0 : 1
                backColor: "skyblue"
                caption: "Docket Date"
                value: panel.vm.DocketDate
                valueSize: Theme.titleSize
            }
        }
        StackBox {
            StackBox.expand: true

            ScannedItemList {
                countCaption: "Item Count"
                countColor: "gold"
                gridId: "gridReturns"
                lines: panel.vm.TransferItems
            }
            PartnerField {
                caption: "Item Number"

                PartnerEntry {
                    automationId: "txtReturnItemNumber"
                    numberLength: 8
                    text: panel.vm.ReturnItemNumber
                    onCompleted: text => panel.vm.ReturnItemScanned(text)
                    onEdited: panel.vm.ReturnItemNumber = text
                }
            }
            ClearAndSave {
                clearId: "btnReceiptCancel"
                saveId: "btnReturnSendLoad"
                onClearClicked: panel.vm.ClearCoolstoreReturns()
                onSaveClicked: panel.vm.ReturnLoadSend()
            }
        }
    }
}
