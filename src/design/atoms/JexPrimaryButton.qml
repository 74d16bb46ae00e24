import QtQuick

/// The green button: what the operator most likely wants.
AppButton {
    id: button

    look: ButtonStyle {
        fill: Theme.dark ? "white" : Theme.accent
        text: Theme.dark ? Theme.accent : "white"
        border: Theme.dark ? "white" : "#818e97"
        disabledFill: Theme.dark ? "white" : "#67bd7d"
        disabledText: Theme.dark ? "#b6bdc1" : "white"
        pressedFill: Theme.dark ? "white" : "#2a8040"
        radius: 4
        height: 48
    }
}
