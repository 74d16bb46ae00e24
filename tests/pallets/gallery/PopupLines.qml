import QtQuick
import Quorvel.Design
import Quorvel.Pallets

StackBox {
    color: Theme.page

    ShowPalletLinesInfo {
        open: true
        vm: ({
            PopupViewMinWidth: 450, PopupViewMinHeight: 600, ShowPalletLinesInfoTitle: "Pallet 48213377 info.",
            PalletLinesInfo: [
                {
                    Packrun: "P104-2", Packs: 120, Fruit: 3960, CCStatus: "P", RepackStatus: "RK2", ExpiryISO: "26-28",
                    BlockHold: "", InternalHolds: "QA: waits for the laboratory", MarketHolds: "CN, JP, KR"
                },
                { Packrun: "P107-1", Packs: 54, Fruit: 1782, CCStatus: "F", RepackStatus: "", ExpiryISO: "26-25" }
            ]
        })
    }
}
