pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// The face of a labelled input that is tapped rather than typed into: its text and a picture at the end.
Item {
    id: root

    property var text
    property var iconSource
    property int iconSize: 20
    property bool hasClearButton: false
    property alias labelId: label.automationId
    property alias iconId: icon.automationId

    signal tapped
    signal cleared

    anchors.fill: parent

    JexLabel {
        id: label
        anchors.fill: parent
        anchors.leftMargin: 14
        anchors.rightMargin: clearMark.visible ? 78 : 44
        text: root.text
        lines: 1
        textColor: Theme.ink
    }
    JexIcon {
        id: icon
        anchors.right: parent.right
        anchors.rightMargin: 12
        anchors.verticalCenter: parent.verticalCenter
        size: root.iconSize
        iconSource: root.iconSource
        color: Theme.mutedInk
    }
    MouseArea {
        anchors.fill: parent
        onClicked: root.tapped()
    }
    OnDemand {
        id: clearMark
        when: root.hasClearButton
        anchors.right: parent.right
        anchors.rightMargin: 38
        height: parent.height
        visible: when

        ClearMark { onClicked: root.cleared() }
    }
}
