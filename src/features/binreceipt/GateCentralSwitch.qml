import QtQuick
import Quorvel.Design

/// For the title bar: whether dockets are entered at the gate or downloaded.
StackBox {
    id: root

    required property string caption
    required property bool isCentral

    signal switched(isCentral: bool)

    orientation: Qt.Horizontal
    spacing: 4 // a handheld has just room for the busy wheel beside it

    CaptionLabel {
        lines: 1
        text: root.caption
        textColor: Theme.primaryTextColor
    }
    RoundBox {
        StackBox.align: Qt.AlignVCenter
        color: Theme.page
        padding: [2, 0]
        radius: 20

        ToggleSwitch {
            automationId: "switchOnSite"
            checked: root.isCentral
            onEdited: root.switched(checked)
        }
    }
}
