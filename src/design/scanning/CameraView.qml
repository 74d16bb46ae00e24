import QtMultimedia
import QtQuick
import Quorvel.Design
import Quorvel.Device

/// What the camera sees, full screen, with a title above and buttons below. The camera runs only while this is in use.
Rectangle {
    id: view

    property string title: ""
    /// Shown in place of the picture when there is none.
    property string failure: "Unable to start Camera"
    property alias imageCapture: session.imageCapture
    property alias buttons: buttonRow.data
    readonly property alias videoSink: preview.videoSink
    readonly property bool works: devices.videoInputs.length > 0 && camera.error === Camera.NoError

    signal cancelled

    color: "black"

    MediaDevices {
        id: devices
    }

    CaptureSession {
        id: session

        videoOutput: CameraFrames {
            target: preview.videoSink
        }

        camera: Camera {
            id: camera

            active: view.visible && view.enabled && devices.videoInputs.length > 0
        }
    }

    VideoOutput {
        id: preview

        anchors.fill: parent
        fillMode: VideoOutput.PreserveAspectCrop
    }

    CaptionLabel {
        anchors.left: parent.left
        anchors.right: parent.right
        backgroundColor: "#80000000"
        height: 56
        horizontalAlignment: Text.AlignHCenter
        look: Theme.titleLabelStyle
        text: view.title
    }

    CaptionLabel {
        anchors.fill: parent
        anchors.margins: Theme.padding
        horizontalAlignment: Text.AlignHCenter
        look: Theme.titleLabelStyle
        text: view.failure
        visible: !view.works
    }

    Row {
        anchors.bottom: parent.bottom
        anchors.bottomMargin: 2 * Theme.padding
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: Theme.padding

        Row {
            id: buttonRow

            spacing: Theme.padding
            visible: view.works
        }
        AppButton {
            look: Theme.secondButtonStyle
            text: "Cancel"
            width: 140

            onClicked: view.cancelled()
        }
        AppButton {
            look: Theme.secondButtonStyle
            text: "Flash"
            visible: view.works && camera.isTorchModeSupported(Camera.TorchOn)
            width: 140

            onClicked: camera.torchMode = camera.torchMode === Camera.TorchOn ? Camera.TorchOff : Camera.TorchOn
        }
    }
}
