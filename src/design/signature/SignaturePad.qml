import QtQuick
import Quorvel.Design

/// A field to sign in. What it begins with is bound; what the operator makes of it is taken over stroke by stroke:
///
///     signature: root.vm.CurrentSignatureStrokes
///     onEdited: root.vm.CurrentSignatureStrokes = signature
Rectangle {
    id: pad

    property alias signature: ink.signature
    property int clears: 0

    signal edited

    border.color: Theme.line
    border.width: 1
    color: "white"
    implicitHeight: 240
    implicitWidth: 600
    radius: Theme.radius

    Rectangle {
        color: "silver"
        height: 1
        width: parent.width - 4 * Theme.padding
        x: 2 * Theme.padding
        y: parent.height * 0.75
    }

    SignatureInk {
        id: ink

        anchors.fill: parent
        anchors.margins: 1
        objectName: "ink"

        onEdited: pad.edited()
    }

    SecondTapGuard { shows: pad.clears } // or it would leave a dot; not on `isBlank`, as strokes follow each other fast
    CaptionLabel {
        anchors.right: parent.right
        height: Theme.touchHeight
        horizontalAlignment: Text.AlignHCenter
        text: "Clear"
        textColor: Theme.accent
        underline: true
        visible: !ink.isBlank
        width: 80

        TapHandler {
            onTapped: {
                ink.clear();
                ++pad.clears;
            }
        }
    }
}
