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
    Row {
        anchors.fill: parent

        Loader {
            height: parent.height
            source: "AtomsStates.qml"
            width: Math.min(480, parent.width)
        }
        Loader {
            active: parent.width > 960
            height: parent.height
            source: "JexInputs.qml"
            width: parent.width - 480
        }
    }
}
