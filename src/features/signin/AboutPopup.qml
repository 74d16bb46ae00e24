import QtQuick
import Quorvel.Design
import Quorvel.Features.Signin

/// Which versions work together here, for whoever can't sign in and calls support.
PopupFrame {
    id: popup

    required property LoginViewModel vm

    component Version: StackBox {
        id: version

        required property string caption
        required property string value

        spacing: 2

        CaptionLabel {
            text: version.caption
        }
        JexLabel {
            text: version.value
        }
    }

    open: vm.CanShowPopup
    popupHeight: 350
    popupWidth: 250
    title: "About"
    footer: JexButton {
        objectName: "btnClose"
        text: "Close"
        onClicked: popup.vm.About_Command(false)
    }
    onEdited: vm.CanShowPopup = open

    Version { caption: "App Version No:"; value: popup.vm.VersionNumber }
    Version { caption: "Quorvel Api Version No:"; value: popup.vm.QZApiVersionNo }
    Version { caption: "Backend service Version No:"; value: popup.vm.BackendUrlVersionNo }
    Version { caption: "System:"; value: popup.vm.SelectedSystem }
}
