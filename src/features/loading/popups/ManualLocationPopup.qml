import QtQuick
import Quorvel.Design
import Quorvel.Features.Loading

/// The place for the next pallets, where there is no label to scan.
PopupFrame {
    id: popup

    required property PreloadLocation location

    open: location.ShowManualLocationPopup
    popupWidth: 420
    title: "Manual Location"

    footer: [
        AppButton {
            automationId: "btnCancel"
            look: Theme.secondButtonStyle
            text: "Cancel"

            onClicked: popup.location.OnPopupLocationDecline()
        },
        AppButton {
            automationId: "btnSelect"
            look: Theme.standardButtonStyle
            text: "Select"

            onClicked: popup.location.OnPopupLocationAcept()
        }
    ]

    onEdited: location.ShowManualLocationPopup = open

    FormGrid {
        CaptionLabel { text: "Room" }
        ComboSelect {
            automationId: "cboRoom"
            displayMember: "Description"
            isEditable: false
            items: popup.location.oRooms
            selectedItem: popup.location.SelectedORoom

            onEdited: popup.location.SelectedORoom = selectedItem
        }
        CaptionLabel { text: "Row" }
        ComboSelect {
            automationId: "cboRow"
            displayMember: "RowCode"
            items: popup.location.oRows
            selectedItem: popup.location.SelectedORow

            onEdited: popup.location.SelectedORow = selectedItem
        }
        CaptionLabel { text: "Level" }
        ComboSelect {
            automationId: "cboLevel"
            items: popup.location.oLevels
            selectedItem: popup.location.SelectedLevel

            onEdited: popup.location.SelectedLevel = selectedItem ?? ""
        }
        CaptionLabel { text: "Column" }
        NumberField {
            automationId: "txtSelectedLocColumn"
            number: popup.location.SelectedLocColumn

            onEdited: popup.location.SelectedLocColumn = number
        }
    }
}
