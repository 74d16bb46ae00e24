import Quorvel.Design

/// The thin line around an input: green while it has the focus, red while its value is wrong, else not there.
StackBox {
    property int containerState: ControlState.JexInputContainerState.Default
    property int containerType: ControlType.JexInputContainerType.Standard

    color: {
        switch (containerState) {
        case ControlState.JexInputContainerState.Focus:
            return Theme.accent;
        case ControlState.JexInputContainerState.Error:
            return Theme.danger;
        default:
            return "transparent";
        }
    }
    padding: 1
    spacing: 0
}
