import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Enquiry
import Quorvel.Pallets
import Quorvel.Settings

/// The pallet as a whole.
ScrollColumn {
    id: tab

    required property EnquiryViewModel vm
    readonly property string palletNumber: vm.Pallet.PalletNumber

    objectName: "palletTab"
    padding: 10
    onPalletNumberChanged: toTop()

    StackBox {
        orientation: Qt.Horizontal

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
    MaterialControl {
        context: tab.vm.Pallet
        objectName: "ctrlMaterial"
    }
    SiteControl {
        context: tab.vm.Pallet
        objectName: "ctrlSite"
    }
    IndicatorControl {
        context: tab.vm.Pallet
        objectName: "ctrlIndicator"
        showEPHolds: Settings.PalletEnquiryLandscapeView
        showHolds: !showEPHolds
    }
    OrderDetailsControl {
        context: tab.vm.Pallet
        objectName: "ctrlOrderDetails"
    }
}
