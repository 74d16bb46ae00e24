import Quorvel.Design

/// A strip at the foot of a page, with a soft edge upwards.
RoundBox {
    borderColor: Theme.line
    borderWidth: [0, 1, 0, 0]
    color: Theme.dark ? "#3d3d3d" : "white"
    padding: 8
    shadow: true
}
