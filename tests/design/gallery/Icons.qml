import QtQuick
import Quorvel.Design

Rectangle {
    color: Theme.page

    GridView {
        anchors.fill: parent
        anchors.margins: 8
        cellHeight: 50
        cellWidth: 50
        interactive: false
        model: IconResourceDictionary.GetAllIconKeys()

        delegate: JexIcon {
            required property string modelData
            iconSource: modelData
            size: 40
        }
    }
}
