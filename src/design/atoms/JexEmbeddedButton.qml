import QtQuick
import Quorvel.Design

/// A square button inside another control.
AppButton {
    property int embeddedType: ControlType.JexEmbeddedButtonType.Entry

    look: ButtonStyle {
        fill: Theme.inputFill
        text: Theme.inputInk
        border: "transparent"
        disabledFill: Theme.inputDisabledFill
        borderWidth: 0
        radius: 0
        height: 48
    }
}
