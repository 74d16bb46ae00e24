import QtQuick
import QtQuick.Controls.Basic
import QtQuick.Templates as T
import Quorvel.Design

/// A card over the veiled page to choose from: a sheet at the foot of a phone's screen, elsewhere in the middle.
/// It closes by its own buttons and by the back key, which cancels.
Popup {
    id: root

    property real cardWidth: 300
    readonly property bool isSheet: Platform.isPhone || (parent?.width ?? 480) < 400

    /// Closed without a choice.
    signal cancelled

    function cancel() {
        close();
        cancelled();
    }

    parent: T.Overlay.overlay
    modal: true
    focus: true
    closePolicy: Popup.NoAutoClose
    padding: 12
    width: isSheet ? parent.width : Math.min(cardWidth, parent.width - 24)
    x: Math.round((parent.width - width) / 2)
    y: isSheet ? parent.height - height : Math.round((parent.height - height) / 2)

    background: Rectangle {
        color: Theme.dark ? Theme.jex_colour_soil : "white"
        border.color: "#d2d5dc"
        radius: 8
    }
    T.Overlay.modal: Rectangle {
        color: "#33000000"
    }

    Shortcut {
        enabled: root.opened
        sequences: ["Esc", "Back"]
        onActivated: root.cancel()
    }
}
