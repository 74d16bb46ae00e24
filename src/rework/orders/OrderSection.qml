import QtQuick
import Quorvel.Design
import Quorvel.Pallets
import Quorvel.Rework

/// The "Options" of a piece of work: order, market and reference, with the popup of the open orders.
///
///     OrderSection { active: root.vm.IsOptionsEnabled; vm: root.vm }
SectionPanel {
    id: section

    required property RepackViewModel vm
    readonly property OrderChoice orders: vm.Orders
    property alias orderId: order.automationId
    property alias marketId: market.automationId

    automationId: "borderOptions"
    extras: CaptionLabel {
        text: `Current Order ${section.orders.CurrentOrderNumber}`
        textColor: section.headerInk
        visible: section.orders.CurrentOrderNumber !== ""
    }
    title: "Options"

    StarGrid {
        columns: "auto,*,64,auto,auto"

        CaptionLabel { text: "Order:" }
        EntryField {
            id: order

            StarGrid.column: 1
            automationId: "txtOrderNumber"
            placeholder: "Enter Order"
            text: section.orders.SelectedOrderCode
            upperCase: true
            onCompleted: section.orders.ProcessOrderEnteredCommand()
            onEdited: section.orders.SelectedOrderCode = text
        }
        EntryField {
            id: market

            StarGrid.column: 2
            automationId: "txtMarketerCode"
            horizontalAlignment: Text.AlignHCenter
            placeholder: "Mkt"
            text: section.orders.SelectedMarketCode
            upperCase: true
            onCompleted: section.orders.ProcessMarketEnteredCommand()
            onEdited: section.orders.SelectedMarketCode = text.toUpperCase()
        }
        IconButton {
            StarGrid.align: Qt.AlignCenter
            StarGrid.column: 3
            automationId: "btnClearOrder"
            enabled: !section.vm.IsBusy
            iconSource: "clear"
            size: 32
            onClicked: section.orders.ProcessClearOrdersCommand()
        }
        IconButton {
            StarGrid.align: Qt.AlignCenter
            StarGrid.column: 4
            automationId: "btnGetOrder"
            enabled: !section.vm.IsBusy
            iconSource: "data_find"
            size: 32
            onClicked: section.orders.ProcessGetOrdersCommand()
        }
        CaptionLabel {
            StarGrid.column: 1
            StarGrid.columnSpan: 4
            StarGrid.row: 1
            text: section.orders.SelectedOrderShip
            visible: section.orders.SelectedOrderShip !== ""
        }
        CaptionLabel {
            StarGrid.row: 2
            text: "Ref:"
        }
        EntryField {
            StarGrid.column: 1
            StarGrid.columnSpan: 2
            StarGrid.row: 2
            automationId: "txtReferenceNo"
            keptLength: 6
            numericKeyboard: true
            placeholder: "Reference Number"
            text: section.vm.ReferenceNo
            onEdited: section.vm.ReferenceNo = text
        }
        GetOrderPopup { vm: section.orders }
    }
}
