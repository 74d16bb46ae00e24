import QtQuick
import Quorvel.Design
import Quorvel.Pallets

StackBox {
    color: Theme.page

    ShowRowInfoPopup {
        open: true
        vm: ({
            PopupViewMinWidth: 300, PopupViewMinHeight: 550, ShowRowInfoTitle: "Row 12 Inventory",
            RowInventory: [
                {
                    IsPallet: true, ItemName: "48213377", BrandCode: "ZES", VarietyCode: "GA", FruitClassCode: "1",
                    VarietyBackColor: Qt.color("gold"), GrowingMethodCode: "CK", FruitSizeCode: "33", PackType: "ML6",
                    FruitSizeBackColor: Qt.color("navy"), FruitSizeTextColor: Qt.color("white")
                },
                { IsPallet: false, ItemName: "B0020417", Kpin: "4821", BinLot: "20417", ProduceCode: "KW", VarietyCode: "HW" }
            ]
        })
    }
}
