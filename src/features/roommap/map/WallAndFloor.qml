import QtQuick
import Quorvel.Design

/// A row from the side: what is placed in it stands on the floor, beside the wall.
StarGrid {
    id: frame

    property bool isWallOnTheLeft: true
    /// In place of the floor's name.
    property string warning: ""
    default property alias content: inside.data

    component Strip: Rectangle {
        property alias text: caption.text
        property alias turn: caption.rotation

        border.color: "black"
        color: "lightgray"
        radius: 3

        CaptionLabel { id: caption; anchors.centerIn: parent; bold: true; textColor: "black" }
    }

    columns: isWallOnTheLeft ? "36,*" : "*,36"
    rows: "*,30"
    spacing: 3

    Strip { StarGrid.column: frame.isWallOnTheLeft ? 0 : 1; text: "Wall"; turn: 270 }
    RoundBox { id: inside; StarGrid.column: frame.isWallOnTheLeft ? 1 : 0 }
    Strip { StarGrid.column: frame.isWallOnTheLeft ? 1 : 0; StarGrid.row: 1; color: frame.warning ? "orange" : "lightgray"; text: frame.warning || "Floor" }
}
