import QtQuick
import Quorvel.Design

/// An icon among the `extras` of a section, which works only while that is active.
IconButton {
    required property SectionPanel section

    color: section.headerInk
    enabled: section.isActive
}
