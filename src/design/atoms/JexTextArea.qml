import Quorvel.Design

/// Several lines of text at the design system's size.
TextArea {
    fontSize: 16
    leastHeight: 144
}
