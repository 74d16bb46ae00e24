import Quorvel.Design

/// A frame in one of the looks of the theme; what stands in it fills it. Give its layout the look's `margins`.
RoundBox {
    property BoxStyle look: Theme.defaultFrameStyle

    borderColor: look.borderColor
    borderWidth: look.borderWidth
    color: Theme.dark ? "#3d3d3d" : "white"
    height: look.height || undefined
    width: look.width || undefined
    padding: look.padding
    radius: look.radius
    shadow: look.shadow
}
