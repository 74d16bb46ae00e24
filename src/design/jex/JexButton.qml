import QtQuick
import Quorvel.Design

/// One of the four kinds of button, as a value that can change.
Item {
    id: root

    property int buttonType: ControlType.JexButtonType.Primary
    property var text: undefined
    property var imageSource: undefined
    property var command: undefined
    property var commandParameter: undefined
    property var canExecute: undefined

    signal clicked

    implicitHeight: Math.max(48, Theme.touchHeight)
    implicitWidth: 328

    Loader {
        anchors.fill: parent
        source: ["JexPrimaryButton.qml", "JexSecondaryButton.qml", "JexDeleteButton.qml", "JexTertiaryButton.qml"][root.buttonType] ?? ""

        onLoaded: {
            item.text = Qt.binding(() => root.text);
            item.iconSource = Qt.binding(() => root.imageSource);
            item.command = Qt.binding(() => root.command);
            item.commandParameter = Qt.binding(() => root.commandParameter);
            item.canExecute = Qt.binding(() => root.canExecute);
            item.clicked.connect(root.clicked);
        }
    }
}
