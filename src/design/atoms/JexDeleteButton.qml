import QtQuick

/// The red button, for what can't be taken back.
AppButton {
    id: button

    look: ButtonStyle {
        fill: Theme.dark ? "white" : Theme.danger
        text: Theme.dark ? Theme.danger : "white"
        border: Theme.dark ? "white" : "#818e97"
        disabledFill: Theme.dark ? "white" : "#e48d8e"
        disabledText: Theme.dark ? "#b6bdc1" : "white"
        radius: 4
        height: 48
    }
}
