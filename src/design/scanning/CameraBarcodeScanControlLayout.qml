import QtQuick
import QtMultimedia
import Quorvel.Design
import Quorvel.Device

Rectangle {
    id: root

    required property CameraBarcodeScanControl page
    readonly property bool hasCamera: devices.videoInputs.length > 0 && camera.error === Camera.NoError

    color: "black"

    MediaDevices {
        id: devices
    }

    CaptureSession {
        camera: Camera {
            id: camera

            active: root.visible && root.enabled
        }
        videoOutput: preview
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
}
