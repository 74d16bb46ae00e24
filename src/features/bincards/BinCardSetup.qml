import QtQuick
import Quorvel.Design
import Quorvel.Features.Bincards

/// Where ranges of card numbers are asked for.
StackBox {
    id: tab

    required property PrintBinCardsOnOrchardViewModel vm
    /// A handheld has room only for what a request needs.
    readonly property bool isNarrow: width < 780

    padding: 4
    spacing: 0

    SectionPanel {
        StackBox.expand: true
        title: "Orchard Details"

        StarGrid {
            columnSpacing: tab.isNarrow ? 4 : 10
            columns: tab.isNarrow ? "auto,55*,auto,45*" : "auto,250,auto,250"

            CaptionLabel { text: "Grower " }
            ComboSelect {
                StarGrid.column: 1
                automationId: "cboGrower"
                items: tab.vm.Growers
                selectedItem: tab.vm.SelectedGrower
                watermark: "Select"
                onEdited: tab.vm.SelectedGrower = selectedItem
            }
            CaptionLabel { StarGrid.column: 2; text: "Harvest Area " }
            ComboSelect {
                StarGrid.column: 3
                automationId: "cboMaturityAreas"
                items: tab.vm.MaturityAreas
                selectedItem: tab.vm.SelectedMaturityArea
                watermark: "Select"
                onEdited: tab.vm.SelectedMaturityArea = selectedItem
            }
        }
        CaptionLabel { look: Theme.defaultBoldLabelStyle; text: "Bin Lots" }
        DataGrid {
            StackBox.expand: true
            headerHeight: 44
            objectName: "dataGrid"
            rows: tab.vm.BinLots
            selectionMode: DataGrid.Single
            sizer: GridColumn.Star

            GridColumn { header: "Bin Lot"; field: "BinLotCode"; bold: true }
            GridColumn { header: "Production Area"; field: "ProductionArea"; minimumWidth: 66 }
            GridColumn { header: "Variety"; field: "VarietyCode"; hidden: tab.isNarrow }
            GridColumn { header: "Growing Method"; field: "GrowingMethodCode"; hidden: tab.isNarrow }
            GridColumn {
                alignment: Qt.AlignHCenter
                field: "LastCardPrinted"
                header: "Last Card Printed"
                hidden: tab.isNarrow
            }
            GridColumn {
                alignment: Qt.AlignHCenter
                field: "CardsRequested"
                header: "Requested"
                minimumWidth: 62
            }
            GridColumn { header: "Available to print"; field: "CardsToGo"; alignment: Qt.AlignHCenter }
            GridColumn {
                alignment: Qt.AlignHCenter
                cellStyle: () => "greenyellow"
                field: "NewRequest"
                header: "New Request"
                kind: GridColumn.Entry
            }
        }
    }
    ActionBar {
        padding: [0, 6, 0, 2]

        AppButton {
            automationId: "btnRequestRange"
            look: Theme.secondButtonStyle
            text: "Request Bin Card Number range"
            onClicked: tab.vm.RequestBinCardNumberRange()
        }
        AppButton {
            automationId: "btnToPrintTab"
            look: Theme.standardButtonStyle
            text: "Print Bin Cards"
            onClicked: tab.vm.NavigateToPrintBinCardPage()
        }
    }
}
