import QtQuick
import Quorvel.Design
import Quorvel.Features.Customerlabels
import Quorvel.Pallets

/// Labels for a shipment to India: its order tells the dates and the quantity.
StackBox {
    id: panel

    required property PrintCustomerLabelsViewModel vm

    PackhouseChoiceRow { vm: panel.vm }
    StarGrid {
        columns: "120,3*,2*,auto"

        CaptionLabel { text: "Order" }
        EntryField {
            StarGrid.column: 1
            automationId: "txtOrderCode"
            placeholder: "Order Number"
            readOnly: true
            text: panel.vm.SelectedOrderCode
            upperCase: true
        }
        EntryField {
            StarGrid.column: 2
            automationId: "txtMarketCode"
            placeholder: "Market"
            readOnly: true
            text: panel.vm.SelectedMarketCode
            upperCase: true
        }
        IconButton {
            StarGrid.align: Qt.AlignCenter
            StarGrid.column: 3
            automationId: "btnGetOrder"
            enabled: panel.vm.IsNotBusy
            iconSource: "data_find"
            size: 36
            onClicked: panel.vm.ProcessGetOrdersCommand()
        }

        GetOrderPopup { vm: panel.vm }
    }
    LabelChoiceRow {
        automationId: "cmbImporter"
        caption: "Importer"
        displayMember: "ImporterCode"
        items: panel.vm.Importers
        selectedItem: panel.vm.SelectedImporter
        watermark: "Select Importer"
        onChosen: item => panel.vm.SelectedImporter = item
    }
    LabelChoiceRow {
        automationId: "cmbCustomerLabelType"
        caption: "Label Type"
        displayMember: "CustomerLabelTypeCode"
        items: panel.vm.CustomerLabelTypes
        selectedItem: panel.vm.SelectedCustomerLabelType
        watermark: "Select Label Type"
        onChosen: item => panel.vm.SelectedCustomerLabelType = item
    }
    StarGrid {
        columns: "120,*,*"

        InfoTile { StarGrid.column: 1; caption: "Pack Date"; value: panel.vm.PackDate }
        InfoTile { StarGrid.column: 2; caption: "Best Before"; value: panel.vm.BestBefore }
    }
}
