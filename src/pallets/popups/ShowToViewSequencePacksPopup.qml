pragma ComponentBehavior: Bound
import Quorvel.Design

/// A list of packs to look at. Takes ShowSequencePacksPopupTitle and what SequencePackGrid does.
ViewModelPopup {
    id: popup

    footer: AppButton {
        automationId: "cmdClose"
        text: "Close"
        onClicked: popup.close()
    }
    title: vm?.ShowSequencePacksPopupTitle
    onBackPressed: close()

    SequencePackGrid {
        vm: popup.vm
    }
}
