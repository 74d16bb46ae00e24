import QtQuick
import Quorvel.Design
import Quorvel.Features.Bincards

/// Where cards are printed from the ranges on the device.
StackBox {
    id: tab

    required property PrintBinCardsOnOrchardViewModel vm
    readonly property bool isNarrow: width < 780

    padding: 4

    SectionPanel {
        StackBox.expand: true
        title: "Print Details"

        StarGrid {
            columnSpacing: 10
            columns: tab.isNarrow ? "auto,*" : "auto,250"

            CaptionLabel { text: "Picking Gang" }
            ComboSelect {
                StarGrid.column: 1
                automationId: "cboPickGang"
                displayMember: "Lookup"
                items: tab.vm.PickingGangs
                selectedItem: tab.vm.SelectedPickingGang
                watermark: "Select"
                onEdited: tab.vm.SelectedPickingGang = selectedItem
            }
        }
        StarGrid {
            columns: tab.isNarrow ? "*,200" : "*,auto"

            CaptionLabel { look: Theme.defaultBoldLabelStyle; text: "Bin Lots set to print" }
            AppButton {
                StarGrid.column: 1
                automationId: "btnRemoveFinished"
                look: Theme.secondaryButtonStyle
                text: "Remove growers with No cards to print"
                onClicked: tab.vm.ClearGrowerWithZeroQty()
            }
        }
        CardList {
            StackBox.expand: true
            objectName: "lstRanges"
            padding: 8
            rows: tab.vm.GrowersReadyToPrint
            selectedItem: tab.vm.SelectedBinLotProductionAreaToPrint
            selectionMode: CardList.Single
            onSelected: tab.vm.SelectedBinLotProductionAreaToPrint = selectedItem

            BinCardRangeCard {}
        }
    }
    StarGrid {
        columnSpacing: 10
        columns: tab.isNarrow ? "*,*" : "*,auto,*"
        rowSpacing: tab.isNarrow ? 6 : 0

        StackBox {
            StarGrid.column: tab.isNarrow ? 0 : 1
            StarGrid.columnSpan: tab.isNarrow ? 2 : 1
            orientation: Qt.Horizontal

            CaptionLabel { StackBox.expand: true; text: "No of Bin Cards to print:" }
            QuantityField {
                automationId: "txtBinCardsToPrint"
                from: 1
                number: tab.vm.BinCardsToPrint
                // A number beyond the limits becomes the limit, and not what its first digits say.
                read: text => Numbers.read(text)
                to: tab.vm.MaxBinCards
                onEdited: tab.vm.BinCardsToPrint = number
            }
        }
        AppButton {
            StarGrid.row: tab.isNarrow ? 1 : 0
            automationId: "btnBackToSetup"
            look: Theme.secondButtonStyle
            text: "Back to Setup"
            onClicked: tab.vm.NavigateToFirstPage()
        }
        AppButton {
            StarGrid.column: tab.isNarrow ? 1 : 2
            StarGrid.row: tab.isNarrow ? 1 : 0
            automationId: "btnPrint"
            look: Theme.standardButtonStyle
            text: "Print Bin Cards"
            onClicked: tab.vm.PrintBinCards()
        }
    }
}
