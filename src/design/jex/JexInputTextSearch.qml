import QtQuick
import Quorvel.Design

/// A labelled line of text with a button that searches for it. Return and the button tell which input it was by `tag`.
JexInputText {
    id: root

    property var tag
    property alias isSearchImageVisible: root.actionButtonVisible
    property alias imageButtonBackColour: root.actionButtonBackground

    signal textCompleted(tag: var)
    signal imageTapped(tag: var)

    function finish() {
        textCompleted(tag);
    }

    actionButtonBackground: Theme.dark ? Theme.jex_colour_soil : Theme.jex_colour_white
    actionButtonId: "imgSearchId"
    actionButtonVisible: true
    actionButtonTappedCommand: () => root.imageTapped(root.tag)
}
