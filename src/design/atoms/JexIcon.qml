import QtQuick
import Quorvel.Design

/// A picture of the client's own set, by its key or name, or any other picture by its address.
Item {
    id: icon

    /// "icon_scan_48px_colour", "Assets/camera.png", an icon source, or nothing.
    property var iconSource: undefined
    /// Draws all of it in shades of one colour.
    property var color: undefined
    property int size: 25
    property alias fillMode: image.fillMode
    property string automationId: ""
    property string derivedPrefix: "ico_"
    property string derivedId: ""

    readonly property string name: iconSource ? iconSource.SvgSource ?? String(iconSource) : ""

    implicitHeight: size
    implicitWidth: size
    objectName: automationId || derivedId

    onNameChanged: derivedId = derivedId || Theme.automationId(derivedPrefix, name.split(".")[0].replace(/icon/g, ""))

    Image {
        id: image

        anchors.fill: parent
        fillMode: Image.PreserveAspectFit
        source: icon.name ? IconResourceDictionary.picture(icon.iconSource, icon.color, Theme.dark ? Theme.ink : undefined)
                          : ""
        sourceSize.height: Math.ceil(height)
        sourceSize.width: Math.ceil(width)
    }
}
