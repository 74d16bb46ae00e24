import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Enquiry

/// The pallet as a whole.
ScrollColumn {
    id: tab

    required property EnquiryViewModel vm

    padding: 10

    StackBox {
        orientation: Qt.Horizontal
        padding: 10

        CaptionLabel {
            text: AppResources.Pallet_Enquiry
        }
        CaptionLabel {
            StackBox.expand: true
            automationId: "lblPalletNumber"
            look: Theme.enquiryPalletNumberStyle
            text: tab.vm.Pallet.PalletNumber
        }
    }
}
