import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Internationalrework

SectionPanel {
    id: root

    required property InternationalPalletViewModel vm

    title: AppResources.OPTIONS

    FormGrid {
        columns: "30*,70*"
        rows: "auto,auto"

        CaptionLabel { text: AppResources.Reference }
        EntryField {
            automationId: "txtReference"
            maximumLength: 6
            numericKeyboard: true
            text: root.vm.Reference
            onEdited: root.vm.Reference = text
        }
        CaptionLabel { text: AppResources.LMarket }
        ComboSelect {
            automationId: "cmbMarket"
            displayMember: "Code"
            items: root.vm.MarketHolds
            selectedItem: root.vm.SelectedMarketHold
            watermark: AppResources.SelectMarket
            onEdited: root.vm.SelectedMarketHold = selectedItem
        }
    }
}
