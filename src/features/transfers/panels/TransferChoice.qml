import Quorvel.Design

/// A site or a supplier, in a TransferLine.
ComboSelect {
    StackBox.expand: true
    displayMember: "CodeWithDesc"
}
