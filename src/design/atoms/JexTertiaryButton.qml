/// The grey button, for what is seldom needed.
AppButton {
    id: button

    look: ButtonStyle {
        fill: Theme.dark ? "white" : "#818e97"
        // White on white could not be read.
        text: Theme.dark ? "#343434" : "white"
        border: "#818e97"
        disabledFill: Theme.dark ? Theme.secondaryDisabledBackColor : "#95a2ab"
        disabledText: Theme.dark ? Theme.secondaryDisabledTextColor : "white"
        disabledBorder: Theme.dark ? Theme.secondaryDisabledBorderColor : "#818e97"
        pressedFill: "#95a2ab"
        radius: 4
        height: 48
    }
}
