import QtQuick
import Quorvel.Design

/// Content with a button to add something over its lower right corner.
Item {
    id: root

    default property alias content: place.data
    property bool isActive: false
    /// Where the button stands in the free room, from 0 (left, top) to 1 (right, bottom).
    property point actionButtonPlace: Qt.point(0.97, 0.97)

    signal buttonClicked

    implicitWidth: place.childrenRect.width
    implicitHeight: place.childrenRect.height

    Item {
        id: place
        anchors.fill: parent
    }
    JexButton {
        objectName: "btn_floating_action"
        x: Math.round((root.width - width) * root.actionButtonPlace.x)
        y: Math.round((root.height - height) * root.actionButtonPlace.y)
        width: 48
        height: 48
        visible: root.isActive
        imageSource: "plus"
        onClicked: root.buttonClicked()
    }
}
