import Quorvel.Design

/// Fills what a PartnerField has left, and shows descriptions.
ComboSelect {
    StackBox.expand: true
    StackBox.preferredWidth: 50
    displayMember: "Description"
}
