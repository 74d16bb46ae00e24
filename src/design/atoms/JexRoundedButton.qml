import QtQuick
import Quorvel.Design

/// A filled or an outlined button with round corners.
AppButton {
    property int buttonType: ControlType.JexRoundedButtonType.Primary

    look: buttonType === ControlType.JexRoundedButtonType.PrimaryOutline ? Theme.primary_outline_light : Theme.primary_light
}
