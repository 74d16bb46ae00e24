import Quorvel.Design

/// A coloured box with round corners.
RoundBox {
    radius: 2
}
