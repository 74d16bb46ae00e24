import QtQuick
import Quorvel.Design

Rectangle {
    color: Theme.page

    Column {
        x: 10
        y: 10
        spacing: 4

        Repeater {
            model: ["caption", "body", "default", "micro", "small", "subtitle", "medium", "title", "large", "header"]

            Text {
                required property string modelData
                color: Theme.ink
                font.family: Theme.family
                font.pixelSize: Theme[modelData + "Size"]
                text: modelData + " " + font.pixelSize
            }
        }
    }
}
