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

        Flickable {
            StackBox.expand: true
            contentHeight: 5000
        }
    }
    IconButton {
        StackBox.align: Qt.AlignHCenter
        automationId: "refresh"
        iconSource: "refresh"
        size: 100
        visible: false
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
