import QtQuick
import Quorvel.Design

Rectangle {
    color: Theme.page

    SignaturePopup {
        open: true
        signature.strokes: [[Qt.point(40, 120), Qt.point(70, 40), Qt.point(90, 150), Qt.point(120, 90), Qt.point(300, 60)]]
        title: "Driver Signature"
    }
}
