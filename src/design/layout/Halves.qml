import QtQuick
import Quorvel.Design

/// Two parts of a page or a panel, one above the other. A handheld on its side has width to spare and no height: there
/// they stand beside each other, equally wide unless `equal` is off.
///
///     Halves {
///         SectionPanel { title: "Scan Packs" }
///         SectionPanel { StackBox.expand: true; title: "Move Packs" }
///     }
StackBox {
    readonly property bool isLying: Window.height < Theme.lowHeight && width >= 700

    StackBox.expand: true
    equal: isLying
    orientation: isLying ? Qt.Horizontal : Qt.Vertical
}
