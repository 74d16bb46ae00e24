import QtQuick
import Quorvel.Design
import Quorvel.Features.Cubing

/// The order with its market, and the reference.
SectionPanel {
    id: section

    required property CubingViewModel vm

    title: "Option"

    FormGrid {
        columns: "auto,3*,2*,auto"

        CaptionLabel { text: "Order" }
        EntryField {
            automationId: "txtOrderNo"
            text: section.vm.Orders.OrderNo
            onCompleted: text => section.vm.OrderNo_CompletedCommand(text)
            onEdited: section.vm.Orders.OrderNo = text
        }
        EntryField {
            automationId: "txtMarket"
            readOnly: true
            text: section.vm.Orders.SelectedOrder?.Market ?? ""
        }
        IconButton {
            StarGrid.align: Qt.AlignCenter
            automationId: "imgFind"
            iconSource: "search"
            size: 32
            onClicked: section.vm.Order_BrowsedCommand()
        }
        CaptionLabel { text: "Reference" }
        EntryField {
            automationId: "txtReference"
            keptLength: 6
            numericKeyboard: true
            text: section.vm.Reference
            onEdited: section.vm.Reference = text
        }
    }
}
