import QtQuick
import Quorvel.Core
import Quorvel.Design

StackBox {
    property Page page

    color: Theme.page

    PageTitleBar {
        busy: true
        hasStatus: false
        title: "Pallet Enquiry"
    }
    SectionPanel {
        StackBox.expand: true
        title: "PALLET DETAILS"
    }
    PopupFrame {
        id: holds

        objectName: "holds"
        popupHeight: 700
        staysOpen: true
        title: "Holds"
        footer: AppButton {
            text: "Close"
            onClicked: holds.close()
        }
    }
}
