import QtQuick
import Quorvel.Design

/// A heading of one of six kinds.
CaptionLabel {
    property int headingType: ControlType.JexHeadingType.Header

    readonly property var kinds: ["page_title", "header", "sub_heading", "sub_heading_2", "text", "sub_text"]
    readonly property string kind: kinds[headingType] ?? "text"

    derivedPrefix: "lbl_" + (["pagetitle", "header", "subheading", "subheading2", "text", "subtext"][headingType]
                             ?? headingType) + "_"
    look: Theme.style(kind + (Theme.dark ? "_dark" : "_light"))
}
