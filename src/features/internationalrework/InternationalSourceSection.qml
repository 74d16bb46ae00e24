import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Internationalrework

/// The pallet that is worked on. What is placed in it stands below its material.
SectionPanel {
    id: root

    required property InternationalPalletViewModel vm

    title: AppResources.PALLET_DETAILS

    InternationalPalletEntry {
        entryId: "txtPallet"
        holdsId: "btnSourceHold"
        material: root.vm.SourceMaterial
        number: root.vm.PalletNumber
        onCompleted: text => root.vm.PalletNumber_CompletedCommand(text)
        onEdited: root.vm.PalletNumber = number
        onHoldsClicked: root.vm.SourcePallet_HoldCommand()
    }
}
