import QtQuick
import Quorvel.Core
import Quorvel.Design

/// A page, and a popup over it, that are each one large button. The page also has a choice, and a margin for a thumb.
Item {
    id: root

    property Page page
    property bool hasPopup: false
    property int taps: 0
    property int popupTaps: 0

    AppButton {
        anchors.fill: parent
        anchors.leftMargin: 10
        onClicked: root.taps++
    }
    ComboSelect {
        items: ["HARB", "HILL"]
        objectName: "site"
    }
    HintFrame {
        hint: "Coolstore"
        objectName: "coolstore"
        y: 200

        ComboSelect {
            isEditable: false
            items: ["HARB", "HILL"]
            objectName: "coolstoreChoice"
        }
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
