import Quorvel.Design

/// Stands over some of the rows of a card.
CaptionLabel {
    StackBox.minimumHeight: 36
    look: Theme.defaultBoldLabelStyle
    sidePadding: 3
}
