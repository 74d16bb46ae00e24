import Quorvel.Design

/// A date without a label, on the ground of the page.
DateField {
    format: "d MMMM, yyyy"
    implicitHeight: 55
    isBare: true
}
