import QtMultimedia
import QtQuick
import Quorvel.Design

CameraView {
    id: root

    required property PhotoCamera page

    title: shutter.errorString

    onCancelled: page.Cancel()

    imageCapture: ImageCapture {
        id: shutter

        onImageSaved: (id, path) => root.page.Taken(path)
    }
    buttons: AppButton {
        enabled: shutter.readyForCapture
        text: "Take Photo"
        width: 140

        onClicked: shutter.captureToFile(root.page.Target)
    }
}
