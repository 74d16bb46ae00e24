import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Internationalrework

SectionPanel {
    id: root

    required property InternationalPalletViewModel vm

    title: AppResources.OPTIONS

    StarGrid {
        columns: "30*,70*"
        rows: "auto,auto"

        CaptionLabel { text: AppResources.Reference }
        EntryField {
            StarGrid.column: 1
            automationId: "txtReference"
            maximumLength: 6
            numericKeyboard: true
            text: root.vm.Reference
            onEdited: root.vm.Reference = text
        }
        CaptionLabel { StarGrid.row: 1; text: AppResources.LMarket }
        ComboSelect {
            StarGrid.column: 1
            StarGrid.row: 1
            automationId: "cmbMarket"
            displayMember: "Code"
            items: root.vm.MarketHolds
            selectedItem: root.vm.SelectedMarketHold
            watermark: AppResources.SelectMarket
            onEdited: root.vm.SelectedMarketHold = selectedItem
        }
    }
}
