import Quorvel.Design

/// A frame that shows a light edge at its top when it has a shadow.
RoundBox {
    property bool hasShadow: true

    borderColor: Theme.dark ? "white" : "#f2f1f7"
    borderWidth: hasShadow ? [0, 1, 0, 0] : 0
    color: Theme.dark ? "black" : "#f2f1f7"
}
