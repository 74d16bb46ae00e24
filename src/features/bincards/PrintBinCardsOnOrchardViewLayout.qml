import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Features.Bincards

WorkScreen {
    id: root

    readonly property PrintBinCardsOnOrchardViewModel vm: page.viewModel as PrintBinCardsOnOrchardViewModel
    readonly property bool isNarrow: width < 600

    choices: StarGrid {
        StackBox.expand: true
        columns: root.isNarrow ? "*,2*" : "3*,5*,5*,3*"

        BarPicker {
            automationId: "cboProduce"
            displayMember: "ProduceCode"
            hint: "Produce "
            items: root.vm.Produces
            selectedItem: root.vm.SelectedProduce
            watermark: "Select Produce"
            onChosen: item => root.vm.SelectedProduce = item
        }
        BarPicker {
            StarGrid.column: 1
            automationId: "cboPHs"
            hint: "Packhouse "
            items: root.vm.Packhouses
            selectedItem: root.vm.SelectedPackhouse
            watermark: "Select Packhouse"
            onChosen: item => root.vm.SelectedPackhouse = item
        }
        BarPicker {
            StarGrid.column: root.isNarrow ? 1 : 2
            StarGrid.row: root.isNarrow ? 1 : 0
            automationId: "cboPrinter"
            displayMember: ""
            hint: "Bin Card Printer "
            items: root.vm.BinCardPrinters
            selectedItem: root.vm.SelectedPrinterName
            watermark: "Select a printer"
            onChosen: item => root.vm.SelectedPrinterName = item
        }
        HintFrame {
            StarGrid.column: root.isNarrow ? 0 : 3
            StarGrid.row: root.isNarrow ? 1 : 0
            hint: "Max cards "
            isOnBar: true

            NumberField {
                automationId: "txtMaxBinCards"
                number: root.vm.MaxBinCards
                placeholder: "Max Bin Cards to print per day"
                onEdited: root.vm.MaxBinCards = number
            }
        }
    }

    TabPages {
        StackBox.expand: true
        current: root.vm.CurrentTabPage
        hasHeaders: false

        TabPage {
            BinCardSetup { anchors.fill: parent; vm: root.vm }
        }
        TabPage {
            PrintBinCards { anchors.fill: parent; vm: root.vm }
        }
    }
}
