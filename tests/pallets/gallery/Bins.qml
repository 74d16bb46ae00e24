import QtQuick
import Quorvel.Design
import Quorvel.Pallets

StackBox {
    id: root

    property var item: ({
        Material: "KGB1HW33ML6", Brand: "ZES", Variety: "HW", VarietyBackColor: Qt.color("darkgreen"), FruitClass: "1",
        GrowMethod: "CK", FruitSize: "33", FruitSizeBackColor: Qt.color("orange"), FruitSizeTextColor: Qt.color("black"),
        PackType: "ML6", LabellingIndicator: "L1"
    })

    color: Theme.page

    ScrollColumn {
        StackBox.expand: true
        padding: 10

        RMBinControl {
            context: ({
                Kpin: "4821", BinLot: "20417", ProduceCode: "KW", VarietyCode: "GA", LastLocation: "CS4-12-03-2",
                IsHasLocationMessage: true, LocationMessage: "This bin belongs to another site"
            })
        }
        RMMaterialMnemonicControl { context: root.item }
        RMMultiGrowerBinMnemonicControl { context: root.item }
        BinControl {
            context: ({
                LastLocation: "CS4-12-03-2", DocketNumber: "D0048213", BinLotCode: 20417, VarietyCode: "GA",
                PalletTypeCode: "WOOD", StorageMethodCode: "CA"
            })
        }
        PresizeBinControl {
            context: ({
                NssLabelTypeDescription: "Class 1 export", RejectCategoryDescription: "Blemish over tolerance",
                LastLocation: "CS2-01-07-4"
            })
        }
    }
}
