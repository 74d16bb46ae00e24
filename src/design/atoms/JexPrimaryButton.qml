/// The green button: what the operator most likely wants.
AppButton {
    id: button

    look: ButtonStyle {
        fill: Theme.accent
        text: "white"
        border: "#818e97"
        disabledFill: Theme.dark ? Theme.secondaryDisabledBackColor : "#67bd7d"
        disabledText: Theme.dark ? Theme.secondaryDisabledTextColor : "white"
        disabledBorder: Theme.dark ? Theme.secondaryDisabledBorderColor : "#818e97"
        pressedFill: "#2a8040"
        radius: 4
        height: 48
    }
}
