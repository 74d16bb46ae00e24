import QtQuick
import Quorvel.Design
import Quorvel.Pallets

/// A popup with one button that a tap beside it or its cross closes too.
ViewModelPopup {
    id: popup

    property alias buttonText: button.text

    signal buttonClicked

    footer: AppButton {
        id: button

        automationId: "btnClosePopup"
        text: "Close"
        onClicked: popup.buttonClicked()
    }
    hasCloseButton: true
    popupHeight: vm?.PopupHeightRequest ?? 500
    popupWidth: vm?.PopupWidthRequest ?? 700
    staysOpen: false
}
