import QtQuick
import Quorvel.Design

Rectangle {
    color: Theme.page
    palette.windowText: Theme.ink

    Binding {
        property: "dark"
        target: Theme
        value: true
    }
    Column {
        anchors.fill: parent

        Loader {
            height: 300
            source: "Grids.qml"
            width: parent.width
        }
        Loader {
            height: parent.height - 300
            source: "Lists.qml"
            width: parent.width
        }
    }
}
