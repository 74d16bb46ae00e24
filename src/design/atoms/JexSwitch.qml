import Quorvel.Design

/// The design system's switch.
ToggleSwitch {
    id: root

    property alias isToggled: root.checked
}
