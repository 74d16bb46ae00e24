import QtMultimedia
import QtQuick
import Quorvel.Design
import Quorvel.Device

Rectangle {
    id: root

    required property CameraBarcodeScanControl page
    readonly property bool works: devices.videoInputs.length > 0 && camera.error === Camera.NoError

    color: "black"

    MediaDevices {
        id: devices
    }

    CaptureSession {
        videoOutput: preview

        camera: Camera {
            id: camera

            active: root.visible && root.enabled && devices.videoInputs.length > 0
        }
    }

    VideoOutput {
        id: preview

        anchors.fill: parent
        fillMode: VideoOutput.PreserveAspectCrop
    }

    BarcodeReader {
        videoSink: preview.videoSink

        onDecoded: text => root.page.Handle_OnScanResult(text)
    }

    CaptionLabel {
        anchors.left: parent.left
        anchors.right: parent.right
        backgroundColor: "#80000000"
        height: 56
        horizontalAlignment: Text.AlignHCenter
        look: Theme.titleLabelStyle
        text: root.page.Title
    }

    Rectangle {
        id: finder

        anchors.centerIn: parent
        border.color: root.works ? "white" : "transparent"
        border.width: 3
        color: "transparent"
        height: width * 0.6
        radius: Theme.radius
        width: Math.min(parent.width, parent.height) * 0.8

        CaptionLabel {
            anchors.fill: parent
            anchors.margins: Theme.padding
            horizontalAlignment: Text.AlignHCenter
            look: Theme.titleLabelStyle
            text: root.works ? "" : "Unable to start Camera for Scanning"
        }
    }

    CaptionLabel {
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.top: finder.bottom
        anchors.topMargin: Theme.padding
        look: Theme.smallLabelStyle
        text: root.works ? root.page.Hint : ""
    }

    Row {
        anchors.bottom: parent.bottom
        anchors.bottomMargin: 2 * Theme.padding
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: Theme.padding

        AppButton {
            look: Theme.secondButtonStyle
            text: "Cancel"
            width: 140

            onClicked: root.page.Cancel()
        }
        AppButton {
            look: Theme.secondButtonStyle
            text: "Flash"
            visible: root.works && camera.isTorchModeSupported(Camera.TorchOn)
            width: 140

            onClicked: camera.torchMode = camera.torchMode === Camera.TorchOn ? Camera.TorchOff : Camera.TorchOn
        }
    }
}
