import QtQuick
import Quorvel.Design
import Quorvel.Pallets

StackBox {
    color: Theme.page

    ShowPalletLocationPopup {
        open: true
        vm: ({
            PopupViewMinWidth: 700, PopupViewMinHeight: 480, ShowPalletLocationTitle: "Device last 10 locations",
            PalletLocationHistory: [
                { ItemNumber: "48213377", SiteCode: "TPK", LocationAsString: "CS4-12-03-2", Username: "mere" },
                { ItemNumber: "B0020417", SiteCode: "TPK", LocationAsString: "CS1---", Username: "tom" }
            ]
        })
    }
}
