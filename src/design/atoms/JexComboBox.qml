import Quorvel.Design

/// The design system's combo box.
ComboSelect {}
