import QtQuick
import Quorvel.Design

StackBox {
    id: root
    color: Theme.page
    padding: 10

    component Patch: Rectangle {
        implicitHeight: 30
        implicitWidth: 40
        color: "honeydew"
        border.color: Theme.accent
    }
    component Note: Text {
        font.family: Theme.family
        font.pixelSize: Theme.bodySize
        wrapMode: Text.Wrap
    }

    Note { text: "Shares 20*, 50*, 30* stay exact though a long text spans them" }
    StarGrid {
        columns: "20*,50*,30*"

        Note {
            StarGrid.columnSpan: 2
            text: "A text that spans two columns and is much longer than they would be without it, so it wraps"
        }
        Patch { StarGrid.row: 1 }
        Patch { StarGrid.row: 1; StarGrid.column: 1 }
        Patch { StarGrid.row: 1; StarGrid.column: 2 }
    }
    Note { text: "auto, *, 100; the second lies over the first" }
    StarGrid {
        columns: "auto,*,100"

        Note { text: "Pallet number" }
        Patch { StarGrid.column: 1; StarGrid.columnSpan: 2 }
        Patch { StarGrid.column: 2; StarGrid.align: Qt.AlignCenter; color: "gold" }
    }
    StackBox {
        orientation: Qt.Horizontal

        Patch { }
        Note { text: "a title that gives way"; StackBox.expand: true; elide: Text.ElideRight; wrapMode: Text.NoWrap }
        Patch { visible: false }
        Patch { }
        Patch { }
    }
    StarGrid {
        columns: "*,*,*"
        spacing: 16

        RoundBox {
            radius: [6, 6, 0, 0]
            borderWidth: 1
            borderColor: "lightgray"
            color: "honeydew"
            padding: 8

            Note { text: "6,6,0,0" }
        }
        RoundBox {
            StarGrid.column: 1
            radius: 5
            shadow: true
            color: "white"
            padding: 10

            Note { text: "shadow" }
        }
        RoundBox {
            StarGrid.column: 2
            radius: 30
            borderWidth: [1, 4, 1, 1]
            borderColor: Theme.accent
            padding: [10, 5]

            Note { text: "pill" }
        }
    }
    Patch { StackBox.expand: true }
    Patch { }
}
