import Quorvel.Design

/// Fills what a PartnerField has left, and asks for digits.
EntryField {
    StackBox.expand: true
    StackBox.preferredWidth: 50
    numericKeyboard: true
}
