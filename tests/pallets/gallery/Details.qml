import QtQuick
import Quorvel.Design
import Quorvel.Pallets

StackBox {
    id: root

    property var pallet: ({
        Material: "KGB1HW33ML6", Brand: "ZES", Variety: "GA", VarietyBackColor: Qt.color("gold"), FruitClass: "1",
        GrowMethod: "CK", FruitSize: "33", FruitSizeBackColor: Qt.color("navy"), FruitSizeTextColor: Qt.color("white"),
        PackType: "ML6", LabellingIndicator: "L1", PackStatusImage: "valid.png", PalletFullnessImage: "full.png",
        Site: "TPK", CoolstoreProviderName: "Te Puke Coolstores Limited", Packs: 174, Fruit: 5742, FruitWeights: 0,
        IsPallet: true, IsMultiGrowerBin: false, AllocatedStatus: "Allocated", LoadedStatus: "Not loaded",
        OrderNumber: "SO1048213", EnvelopeNumber: "88120", DestinationMarketAccess: "China, by sea"
    })
    property var bin: ({
        Site: "KKT", CoolstoreProviderName: "Katikati", FruitWeights: 312.5, IsPallet: false, IsMultiGrowerBin: true
    })

    color: Theme.page

    ScrollColumn {
        StackBox.expand: true
        padding: 10

        OrderDetailsMiniControl { StackBox.align: Qt.AlignRight; context: root.pallet }
        MaterialControl { context: root.pallet }
        SiteControl { context: root.pallet }
        SiteControl { context: root.bin }
        PalletDetailControl { packs: 174; fruit: 5742; totalFruit: 5742.5; fruitPerPack: 33 }
        OrderDetailsControl { context: root.pallet }
        MaterialControl {}
    }
}
