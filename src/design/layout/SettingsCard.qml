import Quorvel.Design

/// A group of settings under its title.
SectionPanel {
    bodyColor: Theme.dark ? "#3d3d3d" : "white"
    bodySpacing: 0
    headerColor: "#99b4d1"
}
