pragma ComponentBehavior: Bound

import QtQuick
import Quorvel.Design
import Quorvel.Features.Loading
import Quorvel.Pallets

/// How many pallet bases of each pack category go on the truck, and of which kind.
StackBox {
    id: section

    required property PalletLoadPreLoadViewModel vm
    readonly property string columns: vm.CustomerPalletBaseColumnVisible ? "*,2*,70" : "*,0,70"

    CaptionLabel { look: Theme.defaultBoldLabelStyle; text: "Pack Category Totals" }
    CaptionLabel {
        fontSize: Theme.captionSize
        text: "These should be the count of pallet bases for the Pack Category NOT pack counts."
        textColor: Theme.mutedInk
    }
    StarGrid {
        color: Theme.inputFill
        columns: section.columns
        padding: [5, 3]

        CaptionLabel { look: Theme.captionBoldLabelStyle; text: "Pack Category" }
        CaptionLabel {
            StarGrid.column: 1
            look: Theme.captionBoldLabelStyle
            text: "Customer Pallet Base"
            visible: section.vm.CustomerPalletBaseColumnVisible
        }
        CaptionLabel { StarGrid.column: 2; look: Theme.captionBoldLabelStyle; text: "Total" }
    }
    Repeater {
        model: section.vm.PackCategoryTotals

        StarGrid {
            id: line

            required property PackCategoryTotal modelData

            columns: section.columns
            padding: [5, 0]

            CaptionLabel { text: line.modelData.PackCategory }
            ComboSelect {
                StarGrid.column: 1
                automationId: "cboBase" + line.modelData.PackCategory
                displayMember: "CodeEx"
                items: line.modelData.CustomerPalletBaseOptions
                selectedItem: line.modelData.SelectedCustomerPalletBase
                visible: line.modelData.CustomerPalletBaseColumnVisible

                onEdited: line.modelData.SelectedCustomerPalletBase = selectedItem
            }
            NumberField {
                StarGrid.column: 2
                automationId: "txtTotal" + line.modelData.PackCategory
                number: line.modelData.Total

                onEdited: line.modelData.Total = number
            }
        }
    }
}
