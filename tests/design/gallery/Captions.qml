import QtQuick
import Quorvel.Design

Rectangle {
    Caption {
        text: "Caption"
    }
}
