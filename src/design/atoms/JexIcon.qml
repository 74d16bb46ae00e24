import QtQuick
import Quorvel.Design

/// A picture of the client's own set, by its key or name, or any other picture by its address. It keeps its size and
/// stands in the middle of the place that it is given.
Item {
    id: icon

    /// "icon_scan_48px_colour", "Assets/camera.png", an icon source, or nothing.
    property var iconSource: undefined
    /// Draws all of it in shades of one colour.
    property var color: undefined
    /// The lines of a picture in its own colours; the page's, unless it stands on a ground that doesn't follow the theme.
    property var ink: Theme.dark ? Theme.ink : undefined
    property int size: 25
    /// For pictures that aren't square.
    property int pictureWidth: size
    property string automationId: ""
    property string derivedPrefix: "ico_"
    property string derivedId: ""

    readonly property string name: iconSource ? iconSource.SvgSource ?? String(iconSource) : ""

    implicitHeight: size
    implicitWidth: pictureWidth
    objectName: automationId || derivedId

    onNameChanged: derivedId = derivedId || Theme.automationId(derivedPrefix, name.replace(/^.*\/|\..*$|icon/g, ""))

    Image {
        anchors.centerIn: parent
        fillMode: Image.PreserveAspectFit
        height: icon.size
        source: icon.name ? IconResourceDictionary.picture(icon.iconSource, icon.color, icon.ink) : ""
        sourceSize.height: icon.size
        sourceSize.width: icon.pictureWidth
        width: icon.pictureWidth
    }
}
