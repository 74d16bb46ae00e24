import Quorvel.Design

/// A card with round corners and a soft shadow.
RoundBox {
    borderColor: Theme.line
    borderWidth: 1
    color: Theme.dark ? "#3d3d3d" : "white"
    padding: 8
    radius: 8
    shadow: true
}
