import QtQuick
import Quorvel.Design
import Quorvel.Pallets

StackBox {
    id: root

    property var orders: [
        { Order: "SO1048213", Market: "CN", Ship: "Southern Star" },
        { Order: "SO1048220", Market: "CN", Ship: "Kowhai" },
        { Order: "SO1048301", Market: "JP", Ship: "Baltic Pearl" }
    ]

    color: Theme.page

    GetOrderPopup {
        vm: ({
            IsOrderPopupOpen: true, IsBusy: true, PopupViewMinWidth: 450, PopupViewMinHeight: 600,
            CurrentMarkets: ["CN", "JP"], SelectedOrderMarketFilter: "", CurrentOrdersFiltered: root.orders,
            SelectedOrder: root.orders[1]
        })
    }
}
