import QtQuick
import Quorvel.Design
import Quorvel.Rework

StackBox {
    color: Theme.page

    ShowPacksPopup {
        open: true
        vm: ({
            PackPopUpTitle: "Loss Pack list", PackPopUpPackCount: "Total Packs = 2",
            CurrentPacksForPopup: [
                { Sequence: 1, PackNumber: "14000001000001", Packrun: "10011", IsDeleted: false },
                { Sequence: 7, PackNumber: "14000001000007", Packrun: "10011", IsDeleted: true }
            ]
        })
    }
}
