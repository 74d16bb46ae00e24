import Quorvel.Design

/// A figure that is read from a distance.
InfoTile {
    padding: [4, 6]
    valueColor: "black"
    valueHeight: 38
    valueSize: 26
}
