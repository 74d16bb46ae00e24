import Quorvel.Design

/// A date without a label, on the ground of the page.
DateField {
    implicitHeight: 55
    isBare: true
}
