import QtQuick
import Quorvel.Design

/// A group of settings under its title.
SectionPanel {
    bodyColor: Theme.dark ? "#3d3d3d" : "white"
    default property alias rows: column.data

    headerColor: "#99b4d1"
    titleColor: "white"

    StackBox {
        id: column

        spacing: 0
    }
}
