import QtQuick

/// The box behind whatever takes input: its border tells where the focus is and what is wrong.
Rectangle {
    property bool active: false
    property var isWrong
    property bool isBare: false
    /// Stands on the colour of a title bar.
    property bool isOnBar: false
    /// A colour that tells the state of the value; undefined for none.
    property var tint
    /// What can be read on it.
    readonly property color ink: !isTinted ? (isOnBar ? Theme.primaryTextColor : Theme.ink) : Theme.luminance(color) > 0.25 ? "black" : "white"
    readonly property color hintInk: isTinted || isOnBar ? Qt.alpha(ink, 0.7) : Theme.mutedInk
    readonly property bool isTinted: !!tint && color.a > 0

    color: isBare && !tint ? "transparent" : tint ?? (enabled ? Theme.inputFill : Theme.inputDisabledFill)
    radius: isBare ? 0 : 4
    border.width: isBare ? 0 : active || isWrong ? 2 : 1
    border.color: isWrong ? Theme.danger : active ? Theme.accent : Theme.line
}
