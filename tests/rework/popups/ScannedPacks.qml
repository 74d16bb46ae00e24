import QtQuick
import Quorvel.Design
import Quorvel.Rework

StackBox {
    color: Theme.page

    ScannedPackPopup {
        vm: ({
            CanShowScannedPackPopup: true,
            PackScannedCollection: [
                { SeqNo: 1, PackNumber: "14000001000001", Packrun: "10011", SourcePalletNumber: "14000001" },
                { SeqNo: 12, PackNumber: "14000001000012", Packrun: "10021", SourcePalletNumber: "14000001" }
            ]
        })
    }
}
