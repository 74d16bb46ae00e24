/// The outlined button: another way to go on.
AppButton {
    id: button

    look: ButtonStyle {
        fill: Theme.dark ? "black" : "white"
        text: Theme.dark ? "white" : "#343434"
        border: Theme.dark ? "white" : "#818e97"
        disabledFill: Theme.dark ? Theme.secondaryDisabledBackColor : "white"
        disabledText: Theme.dark ? Theme.secondaryDisabledTextColor : "#d2d5dc"
        disabledBorder: Theme.dark ? Theme.secondaryDisabledBorderColor : "#818e97"
        pressedFill: Theme.dark ? "#5a646c" : "#f2f1f7"
        radius: 4
        height: 48
    }
}
