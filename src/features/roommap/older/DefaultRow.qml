import Quorvel.Design

/// Stands where no row is drawn.
CaptionLabel {
    text: "No row is selected"
    textColor: Theme.mutedInk
}
