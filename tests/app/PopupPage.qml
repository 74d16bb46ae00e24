import QtQuick
import Quorvel.Core
import Quorvel.Design

Item {
    property Page page

    EntryField {
        focus: true
        objectName: "entry"
    }
    PopupFrame {
        open: true
        staysOpen: true
        title: "Holds"
        footer: AppButton {
            objectName: "save"
            text: "Save"
        }
    }
}
