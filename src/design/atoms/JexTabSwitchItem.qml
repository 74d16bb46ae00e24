import QtQuick

/// One side of a switch between two choices. Who placed it decides whether a tap makes it the active one.
Rectangle {
    id: item

    property bool isActive: false

    signal tapped

    color: Theme.dark ? "black" : isActive ? "#818e97" : "#f2f1f7"
    implicitHeight: 48
    implicitWidth: 160

    TapHandler {
        onTapped: item.tapped()
    }
}
