import QtQuick
import Quorvel.Design
import Quorvel.Pallets

StackBox {
    color: Theme.page

    ScrollColumn {
        StackBox.expand: true
        padding: 10

        SetLocation_PalletDetailsControl {
            context: ({
                LastLocation: "CS4-12-03-2", OrderNumber: "SO1048213", LoPriority: "B2", MaturityIndicator: "M1",
                DryMatter: "17.4", StoringCharacteristic: "L", OkUntilISO: "26-28", CCStatus: "P", CCStatusISO: "26-19",
                RepackStatus: "RK2", RKStatusISO: "26-21", LoadStatus: "Not loaded", OKChinaISO: "26-24",
                CustomerLabel: "Supermarket own label", PackIndicator: "STD", ReworkReasons: "Soft fruit, over-mature",
                MarketHolds: "CN, JP, KR", InternalHolds: undefined, BlockedHolds: ""
            })
        }
    }
}
