import QtQuick
import Quorvel.Design

Rectangle {
    color: Theme.page

    PopupFrame {
        title: "Blocked, internal holds"
        open: true
        busy: true
        hasCloseButton: true
        popupWidth: 700
        popupHeight: 480
        footer: [
            AppButton { text: "Cancel"; look: Theme.secondaryButtonStyle },
            AppButton { text: "Save" }
        ]

        CaptionLabel {
            text: "Choose what keeps this pallet from leaving the coolstore."
        }
        DataGrid {
            StackBox.expand: true
            rows: [{ Code: "QA", Reason: "Waits for the laboratory", On: true }, { Code: "MRL", Reason: "Residue", On: false }]

            GridColumn { header: "Hold"; field: "Code"; width: 70 }
            GridColumn { header: "Reason"; field: "Reason"; sizer: GridColumn.Fill }
            GridColumn { header: "On"; field: "On"; kind: GridColumn.Switch; editable: true; width: 60 }
        }
    }
}
