import QtQuick
import Quorvel.Design

/// A filled or an outlined button with round corners.
AppButton {
    property int buttonType: ControlType.JexRoundedButtonType.Primary

    readonly property bool isOutlined: buttonType === ControlType.JexRoundedButtonType.PrimaryOutline

    look: isOutlined ? Theme.primary_outline_light : Theme.primary_light
}
