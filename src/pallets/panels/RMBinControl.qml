import QtQuick
import Quorvel.Design

/// A field bin in the room map's strip: what it holds, where it was last, and what is wrong with the room on the map,
/// which counts more where there isn't room for both.
StackBox {
    id: panel

    property var context: undefined
    readonly property bool hasMessage: !!context?.IsHasLocationMessage
    readonly property bool showsPlace: !hasMessage || width >= 700

    component Rule: Rectangle {
        StarGrid.rowSpan: 2
        color: "gray"
        implicitWidth: 1
    }

    orientation: Qt.Horizontal
    spacing: 16

    StarGrid {
        columnSpacing: 10
        columns: "auto,auto,1,auto,auto,1,auto,auto"
        rows: "auto,auto"

        CaptionLabel { text: "Kpin:" }
        CaptionLabel { StarGrid.column: 1; look: Theme.defaultBoldLabelStyle; text: panel.context?.Kpin }
        CaptionLabel { StarGrid.row: 1; text: "Bin Lot:" }
        CaptionLabel {
            StarGrid.column: 1
            StarGrid.row: 1
            look: Theme.defaultBoldLabelStyle
            text: panel.context?.BinLot
        }
        Rule { StarGrid.column: 2 }
        CaptionLabel { StarGrid.column: 3; text: "Produce:" }
        CaptionLabel { StarGrid.column: 4; look: Theme.defaultBoldLabelStyle; text: panel.context?.ProduceCode }
        CaptionLabel { StarGrid.column: 3; StarGrid.row: 1; text: "Variety:" }
        CaptionLabel {
            StarGrid.column: 4
            StarGrid.row: 1
            look: Theme.defaultBoldLabelStyle
            text: panel.context?.VarietyCode
        }
        Rule { StarGrid.column: 5; visible: panel.showsPlace }
        CaptionLabel {
            StarGrid.column: 6
            StarGrid.rowSpan: 2
            text: "Last known Location:"
            visible: panel.showsPlace
        }
        CaptionLabel {
            StarGrid.column: 7
            StarGrid.rowSpan: 2
            text: panel.context?.LastLocation
            visible: panel.showsPlace
        }
    }
    StackBox {
        StackBox.expand: true
        objectName: "LocationMessage"
        orientation: Qt.Horizontal
        visible: panel.hasMessage

        JexIcon {
            automationId: "ImgMessage"
            iconSource: "Assets/alert.png"
            size: 35
        }
        CaptionLabel {
            StackBox.expand: true
            lines: 2
            text: panel.context?.LocationMessage
        }
    }
}
