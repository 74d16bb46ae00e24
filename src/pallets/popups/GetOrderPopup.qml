pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// Chooses one of the open orders, of all markets or of one. The view model says when it is open and what becomes of
/// the choice:
///
///     PROPERTY(bool, IsOrderPopupOpen)
///     LIST(QString, CurrentMarkets)
///     Q_PROPERTY(QString SelectedOrderMarketFilter …)  // narrows the orders down; empty for all markets
///     LIST(wire::CurrentOrderModel, CurrentOrdersFiltered)
///     PROPERTY(QVariant, SelectedOrder)
///     Q_INVOKABLE void ProcessOrderPopupAcceptCommand();  // also without a selected order
///     Q_INVOKABLE void ProcessOrderPopupDeclineCommand();
ViewModelPopup {
    id: popup

    footer: [
        AppButton {
            automationId: "btnOrderCancel"
            look: Theme.secondaryButtonStyle
            text: "Cancel"
            onClicked: popup.vm.ProcessOrderPopupDeclineCommand()
        },
        AppButton {
            automationId: "btnOrderSelect"
            text: "Select"
            onClicked: {
                popup.shown.dropHiddenOrder();
                popup.vm.ProcessOrderPopupAcceptCommand();
            }
        }
    ]
    open: !!vm?.IsOrderPopupOpen
    staysOpen: false
    title: "Available Orders"
    onEdited: vm.IsOrderPopupOpen = open

    StackBox {
        /// An order that the market's filter has taken out of sight is no choice any more.
        function dropHiddenOrder(): void {
            if (grid.placeOf(popup.vm.SelectedOrder) < 0)
                popup.vm.SelectedOrder = null;
        }

        StackBox {
            orientation: Qt.Horizontal

            CaptionLabel {
                text: "Market:"
            }
            ComboSelect {
                StackBox.expand: true
                automationId: "cboMarket"
                items: popup.vm?.CurrentMarkets
                selectedItem: popup.vm?.SelectedOrderMarketFilter
                onEdited: popup.vm.SelectedOrderMarketFilter = selectedItem ?? ""
            }
            IconButton {
                automationId: "imgDeleteMarket"
                enabled: popup.vm?.IsNotBusy ?? true
                iconSource: "clear_filter"
                size: 30
                onClicked: popup.vm.SelectedOrderMarketFilter = ""
            }
        }
        DataGrid {
            id: grid

            StackBox.expand: true
            objectName: "orders"
            rows: popup.vm?.CurrentOrdersFiltered
            selectedItem: popup.vm?.SelectedOrder
            selectionMode: DataGrid.Single
            onSelected: popup.vm.SelectedOrder = selectedItem

            GridColumn { field: "Order"; header: "OrderNo"; width: 100 }
            GridColumn { field: "Market"; header: "Market"; sizer: GridColumn.Auto }
            GridColumn { field: "Ship"; header: "Ship Name"; sizer: GridColumn.Fill }
        }
    }
}
