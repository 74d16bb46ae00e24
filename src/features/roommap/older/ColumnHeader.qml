import QtQuick
import Quorvel.Design

/// The caption of a column of locations.
CaptionLabel {
    backgroundColor: "oldlace"
    bold: true
    border.color: "darkgray"
    fontSize: Theme.mediumSize
    horizontalAlignment: Text.AlignHCenter
    radius: 6
    sidePadding: 6
    text: "ColumnX"
    textColor: "black"
}
