import QtQuick

/// The head of a calendar: a month back, the title that leads to the years, a month on.
Item {
    id: root

    property var navigatorTitle
    property bool yearViewVisible: false

    signal navigateBack
    signal navigateForward
    signal titleTapped

    implicitWidth: 300
    implicitHeight: 48

    component Target: Rectangle {
        id: target
        signal tapped
        height: parent?.height ?? 0
        radius: Theme.radius
        color: finger.pressed ? Theme.inputFill : "transparent"
        activeFocusOnTab: true
        Keys.onSpacePressed: tapped()
        FocusRing {}
        TapHandler {
            id: finger
            onTapped: target.tapped()
        }
    }

    Target {
        objectName: "ico_navigate_prev"
        width: 56
        onTapped: root.navigateBack()
        JexIcon {
            anchors.centerIn: parent
            size: 18
            iconSource: "arrow_left"
            color: Theme.mutedInk
        }
    }
    Target {
        objectName: "lbl_title"
        anchors.centerIn: parent
        width: title.width + 24
        onTapped: root.titleTapped()
        Row {
            id: title
            anchors.centerIn: parent
            spacing: 8
            PlainText {
                text: root.navigatorTitle ?? ""
                color: Theme.ink
                font.pixelSize: Theme.microSize
            }
            JexIcon {
                anchors.verticalCenter: parent.verticalCenter
                size: 14
                iconSource: root.yearViewVisible ? "arrow_up" : "arrow_down"
                color: Theme.mutedInk
            }
        }
    }
    Target {
        objectName: "ico_navigate_next"
        anchors.right: parent.right
        width: 56
        onTapped: root.navigateForward()
        JexIcon {
            anchors.centerIn: parent
            size: 18
            iconSource: "arrow_right"
            color: Theme.mutedInk
        }
    }
}
