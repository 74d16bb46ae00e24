import QtQuick

/// The outlined button: another way to go on.
AppButton {
    id: button

    look: ButtonStyle {
        fill: Theme.dark ? "black" : "white"
        text: Theme.dark ? "white" : "#343434"
        border: Theme.dark ? "white" : "#818e97"
        disabledText: Theme.dark ? "#818e97" : "#d2d5dc"
        pressedFill: Theme.dark ? "black" : "#f2f1f7"
        radius: 4
        height: 48
    }
}
