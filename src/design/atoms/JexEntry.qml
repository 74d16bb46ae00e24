import Quorvel.Design

/// The line that the design system's inputs are typed into. Only what is typed raises `edited`; a text that the layout
/// gives it, such as a formatted number, does not.
EntryField {
    fontSize: 16
    implicitHeight: 48
    sidePadding: 16
    statusColor: readOnly ? Theme.inputDisabledFill : undefined
}
