import QtQuick
import Quorvel.Design
import Quorvel.Features.Cubing

/// The order with its market, and the reference.
SectionPanel {
    id: section

    required property CubingViewModel vm

    title: "Option"

    StarGrid {
        columns: "auto,3*,2*,auto"

        CaptionLabel { text: "Order" }
        EntryField {
            StarGrid.column: 1
            automationId: "txtOrderNo"
            text: section.vm.Orders.OrderNo
            onCompleted: text => section.vm.OrderNo_CompletedCommand(text)
            onEdited: section.vm.Orders.OrderNo = text
        }
        EntryField {
            StarGrid.column: 2
            automationId: "txtMarket"
            readOnly: true
            text: section.vm.Orders.SelectedOrder?.Market ?? ""
        }
        IconButton {
            StarGrid.align: Qt.AlignCenter
            StarGrid.column: 3
            automationId: "imgFind"
            iconSource: "search"
            size: 32
            onClicked: section.vm.Order_BrowsedCommand()
        }
        CaptionLabel { StarGrid.row: 1; text: "Reference" }
        EntryField {
            StarGrid.column: 1
            StarGrid.row: 1
            automationId: "txtReference"
            maximumLength: 6
            numericKeyboard: true
            text: section.vm.Reference
            onEdited: section.vm.Reference = text
        }
    }
}
