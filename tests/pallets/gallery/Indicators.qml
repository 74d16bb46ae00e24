import QtQuick
import Quorvel.Design
import Quorvel.Pallets

/// A held pallet of the enquiry.
StackBox {
    color: Theme.page

    ScrollColumn {
        StackBox.expand: true

        IndicatorControl {
            StackBox.margins: Theme.defaultFrameStyle.margins
            showHolds: false
            context: ({
                MarketHolds: "CN, JP, KR", BlockedHolds: "", InternalHolds: "QA: waits for the laboratory",
                Location: "CS4-12-03-2", LastLocationTimeDate: "14/05/2026", LastLocationTimeTime: "07:42 AM",
                ReworkReasons: "Soft fruit, over-mature", LOPriority: "B2", DryMatter: "17.4",
                StoringCharacteristic: "L", MaturityIndicator: "M1", RepackStatus: "RK2", RKStatusISO: "26-21",
                CustLabel: "NONE", ConditionCheckStatus: "P", CCStatusISO: "26-19", PackIndicator: "CLASS1",
                Marketer: "ZES", OKChinaISO: "26-24", PackIso: "26-15", OKUntilIso: "26-28", PackMake: "ML6"
            })
        }
    }
}
