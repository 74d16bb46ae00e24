import QtQuick
import Quorvel.Design
import Quorvel.Rework

StackBox {
    color: Theme.page

    PackSelectionPopup {
        vm: ({
            CanShowPackSelectionPopup: true,
            PackCollection: [
                { Packrun: "10011", PackNumber: "14000001000002", PalletNumber: "14000001" },
                { Packrun: "10021", PackNumber: "14000002000002", PalletNumber: "14000002" }
            ]
        })
    }
}
