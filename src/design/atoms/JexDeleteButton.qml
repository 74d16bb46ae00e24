/// The red button, for what can't be taken back.
AppButton {
    id: button

    look: ButtonStyle {
        fill: Theme.danger
        text: "white"
        border: "#818e97"
        disabledFill: Theme.dark ? Theme.secondaryDisabledBackColor : "#e48d8e"
        disabledText: Theme.dark ? Theme.secondaryDisabledTextColor : "white"
        disabledBorder: Theme.dark ? Theme.secondaryDisabledBorderColor : "#818e97"
        radius: 4
        height: 48
    }
}
