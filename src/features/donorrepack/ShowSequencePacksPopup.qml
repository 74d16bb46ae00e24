import QtQuick
import Quorvel.Pallets
import Quorvel.Features.Donorrepack

/// The chooser for a sequence that fits several packs, tied to a donor repack: pack number and packrun only.
ShowToChooseSequencePacksPopup {
    required property DonorRepackViewModel repack

    open: repack.Packs.IsChooserOpen
    popupHeight: repack.PopupViewMinHeight
    popupWidth: repack.Orders.PopupViewMinWidth
    showsSequence: false
    vm: repack.Packs
    onEdited: repack.Packs.IsChooserOpen = open
}
