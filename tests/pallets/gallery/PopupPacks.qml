import QtQuick
import Quorvel.Design
import Quorvel.Pallets

StackBox {
    color: Theme.page

    ShowToChooseSequencePacksPopup {
        open: true
        vm: ({
            PopupViewMinWidth: 450, PopupViewMinHeight: 450, ShowSequencePacksPopupTitle: "Packs for Sequence: 17.",
            SequencePacks: [
                { PalletNumber: "48213377", Sequence: 17, PackNumber: "900148213377", Packrun: "P104-2" },
                { PalletNumber: "48213402", Sequence: 17, PackNumber: "900148213402", Packrun: "P107-1" }
            ]
        })
    }
}
