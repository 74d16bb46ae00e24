pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// Asks what is to become of a finished report, and tells whoever opened it. It stays until " Ok ".
///
/// Its view model has ShowPalletLinesInfoTitle, IsBusy, PopupViewMinWidth and PopupViewMinHeight.
PopupFrame {
    id: popup

    enum Destination { SaveToFile, SaveAndEmail, Print }

    property var vm: undefined

    signal chosen(destination: int)

    busy: vm?.IsBusy
    popupHeight: vm?.PopupViewMinHeight
    popupWidth: vm?.PopupViewMinWidth || 320
    staysOpen: true
    title: vm?.ShowPalletLinesInfoTitle

    footer: AppButton {
        automationId: "cmdCancel"
        look: Theme.secondaryButtonStyle
        text: " Ok "
        onClicked: popup.close()
    }

    StackBox {
        spacing: 10

        Repeater {
            model: ["Save to file", "Save and Email", "Print"]

            delegate: AppButton {
                required property int index
                required property string modelData

                look: Theme.primaryButtonStyle
                text: modelData
                onClicked: popup.chosen(index)
            }
        }
    }
}
