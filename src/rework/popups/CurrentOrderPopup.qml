pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// Chooses one of the open orders; a typed market narrows them down. Its `vm` is an OrderBrowser.
ReworkPopup {
    id: popup

    buttonText: "Select"
    open: !!vm?.CanShowPopup
    title: "Current Order"
    onButtonClicked: vm.Order_ClosedCommand()
    onEdited: vm.CanShowPopup = open

    StackBox {
        StackBox {
            orientation: Qt.Horizontal

            CaptionLabel { text: "Market" }
            EntryField {
                StackBox.preferredWidth: 100
                automationId: "txtMarket"
                text: popup.vm?.MarketFilter
                upperCase: true
                onCompleted: popup.vm.CurrentOrder_MarketFilteredCommand()
                onEdited: popup.vm.MarketFilter = text
            }
        }
        DataGrid {
            StackBox.expand: true
            objectName: "dgOrders"
            rows: popup.vm?.OrderCollection
            selectedItem: popup.vm?.SelectedOrder
            selectionMode: DataGrid.Single
            onSelected: popup.vm.SelectedOrder = selectedItem

            GridColumn { field: "OrderNo"; header: "OrderNo"; width: 100 }
            GridColumn { field: "Market"; header: "Market"; width: 80 }
            GridColumn { field: "Ship"; header: "Ship Name"; sizer: GridColumn.Fill }
        }
    }
}
