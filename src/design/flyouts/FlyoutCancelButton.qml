import Quorvel.Design

/// Leaves a flyout as it was: a text without a box around it.
AppButton {
    look: ButtonStyle {
        border: "transparent"
        fill: "transparent"
        pressedFill: "#30818e97"
        text: "#5a646c"
    }
    text: "Cancel"
    textColor: palette.windowText
}
