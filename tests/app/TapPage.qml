import QtQuick
import Quorvel.Core
import Quorvel.Design

/// A page, and a popup over it, that are each one large button.
Item {
    id: root

    property Page page
    property bool hasPopup: false
    property int taps: 0
    property int popupTaps: 0

    AppButton {
        anchors.fill: parent
        onClicked: root.taps++
    }
    PopupFrame {
        headerHeight: 0
        open: root.hasPopup
        popupHeight: 800
        staysOpen: true

        AppButton {
            StackBox.expand: true
            onClicked: root.popupTaps++
        }
    }
}
