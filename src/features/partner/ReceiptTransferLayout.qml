import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Features.Partner

PartnerScreen {
    id: root

    isFirstChosen: vm.IsReceiptOptionChecked
    options: ["Receipt", "Transfer"]
    optionsTitle: "OPTIONS"
    onFirstChosen: vm.EnableReceipts()
    onSecondChosen: vm.EnableTransfers()

    first: StarGrid {
        StackBox.expand: true
        columns: root.isLying ? "5*,6*" : "*"
        rows: root.isLying ? "*,auto" : "auto,*,auto"
        spacing: 4

        SectionPanel {
            active: root.isFirstChosen
            bodySpacing: 4
            title: "RECEIPT DOCKET"

            PartnerField {
                caption: "Produce"

                PartnerSelect {
                    automationId: "cboProduce"
                    items: root.vm.Produces
                    selectedItem: root.vm.SelectedProduce
                    watermark: "Select Produce"
                    onEdited: root.vm.SelectedProduce = selectedItem
                }
            }
            PartnerField {
                caption: "Facility"

                PartnerSelect {
                    automationId: "cboFacility"
                    items: root.vm.Facilities
                    selectedItem: root.vm.SelectedFacility
                    watermark: "Select Facility"
                    onEdited: root.vm.SelectedFacility = selectedItem
                }
            }
            PartnerField {
                caption: "Docket Number"

                PartnerEntry {
                    automationId: "txtDocketNumber"
                    maximumLength: 10
                    numericKeyboard: false
                    text: root.vm.DocketNumber
                    onEdited: root.vm.DocketNumber = text
                }
            }
        }
        SectionPanel {
            StarGrid.column: root.isLying ? 1 : 0
            StarGrid.row: root.isLying ? 0 : 1
            StarGrid.rowSpan: root.isLying ? 2 : 1
            active: root.isFirstChosen
            bodySpacing: 4
            title: "SCANNED ITEMS"

            ScannedItemList { gridId: "gridReceiptLines"; hasPlaces: true; lines: root.vm.ReceiptItems }
            CaptionLabel { bold: true; text: "Place of the next items" }
            StorePlaceFields {
                vm: root.vm
                onRoomChosen: text => root.vm.GetCodeFromDescription(text)
            }
            PartnerField {
                caption: "Item Number"

                AcceptedEntry {
                    StackBox.expand: true
                    StackBox.preferredWidth: 50
                    accepted: root.vm.ItemNumber
                    automationId: "txtItemNumber"
                    numberLength: 8
                    numericKeyboard: true
                    onCompleted: text => root.vm.ItemScanned(text)
                }
            }
        }
        SectionPanel {
            StarGrid.row: root.isLying ? 1 : 2
            active: root.isFirstChosen
            title: "SAVE"

            ClearAndSave {
                clearText: "Clear Load"
                saveText: "Save Load"
                onClearClicked: root.vm.ClearReceiptData()
                onSaveClicked: root.vm.SendReceiptDataToTarsel()
            }
        }
    }
    second: Halves {
        equal: false
        spacing: 4

        SectionPanel {
            StackBox.expand: true
            active: !root.isFirstChosen
            title: "TRANSFER"

            PartnerField {
                caption: "Docket Number"

                PartnerEntry {
                    automationId: "txtTransferIDocketNumber"
                    maximumLength: 10
                    numericKeyboard: false
                    text: root.vm.TransferNumber
                    onEdited: root.vm.TransferNumber = text
                }
            }
            ScannedItemList { gridId: "gridTransferLines"; lines: root.vm.TransferItems }
            PartnerField {
                caption: "Item"

                PartnerEntry {
                    automationId: "txtTransferItemNumber"
                    numberLength: 8
                    text: root.vm.TransferItemNumber
                    onCompleted: text => root.vm.TransferItemScanned(text)
                    onEdited: root.vm.TransferItemNumber = text
                }
            }
        }
        SectionPanel {
            StackBox.preferredWidth: 320
            active: !root.isFirstChosen
            title: "SAVE"

            Item { StackBox.expand: true; visible: root.isLying }
            ClearAndSave {
                clearId: "btnTransferCancel"
                saveId: "btnTransferSave"
                onClearClicked: root.vm.ClearTransferData()
                onSaveClicked: root.vm.SendTransfer()
            }
        }
    }
}
