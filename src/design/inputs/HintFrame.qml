import QtQuick

/// An outlined box with a caption over the one input in it. A tap anywhere in the box reaches the input.
FocusScope {
    id: root

    property var hint
    /// White, for title bars.
    property bool isOnBar: false
    default property alias content: place.data
    readonly property Item input: place.children[0] ?? null
    readonly property color ink: isOnBar ? "white" : input?.activeFocus ? Theme.accent : Theme.mutedInk

    implicitWidth: Theme.entryMinimumWidth
    implicitHeight: 50
    onInputChanged: {
        if (!input)
            return;
        input.isBare = true;
        if (input instanceof EntryField)
            input.isOnBar = Qt.binding(() => isOnBar);
        input.width = Qt.binding(() => place.width);
        input.height = Qt.binding(() => place.height);
    }

    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: root.isOnBar ? "transparent" : Theme.page
        border.color: root.isOnBar || root.input?.activeFocus ? root.ink : Theme.inputBorder
        border.width: root.input?.activeFocus ? 2 : 1
    }
    TapHandler {
        onTapped: {
            root.input?.forceActiveFocus();
            (root.input as ComboSelect)?.open();
        }
    }
    PlainText {
        x: Theme.padding
        y: 5
        width: place.width
        text: root.hint ?? ""
        color: root.ink
        elide: Text.ElideRight
        font.pixelSize: Theme.captionSize
    }
    Item {
        id: place
        anchors.fill: parent
        anchors.leftMargin: Theme.padding
        anchors.rightMargin: Theme.padding
        anchors.topMargin: 20
        anchors.bottomMargin: 4
    }
}
