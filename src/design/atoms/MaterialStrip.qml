import QtQuick
import Quorvel.Design

/// The band that says which material a pallet or bin carries: one text, or the cells that are placed in it.
RoundBox {
    id: strip

    property var text: undefined
    default property alias cells: row.data

    borderColor: "#afa766"
    borderWidth: 1
    color: "#f9f4ce"
    padding: [10, 0]
    radius: 6

    CaptionLabel {
        horizontalAlignment: Text.AlignHCenter
        look: Theme.defaultBoldLabelStyle
        text: strip.text
        visible: Theme.isShown(strip.text)
        RoundBox.minimumHeight: 36
    }
    StackBox {
        id: row

        RoundBox.minimumHeight: 36
        orientation: Qt.Horizontal
    }
}
