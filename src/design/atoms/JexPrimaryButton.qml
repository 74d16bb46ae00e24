import QtQuick

/// The green button: what the operator most likely wants.
AppButton {
    id: button

    look: ButtonStyle {
        fill: Theme.dark ? "white" : Theme.accent
        text: Theme.dark ? Theme.accent : "white"
        border: Theme.dark ? "white" : "#818e97"
        disabledFill: Theme.dark ? Theme.secondaryDisabledBackColor : "#67bd7d"
        disabledText: Theme.dark ? Theme.secondaryDisabledTextColor : "white"
        disabledBorder: Theme.dark ? Theme.secondaryDisabledBorderColor : "#818e97"
        pressedFill: Theme.dark ? "#d2d5dc" : "#2a8040"
        radius: 4
        height: 48
    }
}
