import QtQuick
import Quorvel.Design
import Quorvel.Device

CameraView {
    id: root

    required property CameraBarcodeScanControl page

    failure: "Unable to start Camera for Scanning"
    title: page.Title

    onCancelled: page.Cancel()

    BarcodeReader {
        heldLabel: root.page.HeldLabel
        videoSink: root.videoSink

        onDecoded: text => root.page.Handle_OnScanResult(text)
    }

    Rectangle {
        id: finder

        anchors.centerIn: parent
        border.color: "white"
        border.width: 3
        color: "transparent"
        height: width * 0.6
        radius: Theme.radius
        visible: root.works
        width: Math.min(parent.width, parent.height) * 0.8
    }

    CaptionLabel {
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.top: finder.bottom
        anchors.topMargin: Theme.padding
        look: Theme.smallLabelStyle
        text: root.page.Hint
        visible: root.works
    }
}
